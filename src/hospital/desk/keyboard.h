#pragma once

#include "game/abilities/actions/audio_on_press.h"

namespace hospital {

// Each touch puts another picture on the computer's screen.
class Keyboard final : public AudioOnDown {
public:
    void FirstFrameStep() override { ShowCurrent(); }
    void ActionDown(Vector3 mousePosition, int index) override;
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override { return std::make_shared<IntMicroSaveData>(m_CurrentItem); }
    void Fields(FieldList&) override;

private:
    void ShowCurrent() const;

    Ref<SceneObject> m_ScreenFillsRoot; // its children are the pictures
    int32_t m_CurrentItem = -1;         // out of range: the screen is empty
};

} // namespace hospital
