#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace library {

// Keeps other objects active only while a camera sees the renderer on its own object.
class EnableOnVisible final : public AdvancedSceneBehaviour {
public:
    Refs<SceneObject> m_Object;
    bool m_PreInitialization = false; // keeps them active for the first second, so that they can initialize

    bool IsVisible() const { return m_Visible; }

    void EnableStep() override;
    void BecameVisibleStep() override { Show(true); }
    void BecameInvisibleStep() override { Show(false); }
    void Fields(FieldList& list) override;

private:
    Routine Initialize();
    void Show(bool visible);
    void SetActive(bool active) const;

    bool m_Visible = false;
    bool m_Initialization = false; // during that first second
};

} // namespace library
