#pragma once

#include "engine/interface/pointer.h"
#include "library/core/advanced_scene_behaviour.h"

namespace game {

// A control on the map: it shrinks under the finger, and triggers when the finger is lifted on its object's collider.
class MapClickCollider : public AdvancedSceneBehaviour, public TakesPress, public TakesHover {
public:
    void CreationStep() override;
    virtual void Do() {}
    virtual void UnPress();
    virtual void Press();
    // Returns whether its finger is over a GUI element, or another finger is using one.
    bool IsBehindEventObject() const;

    void OnDown(const Pointer& pointer) override;
    void OnUp(const Pointer& pointer) override;
    void OnEnter(const Pointer&) override {}
    void OnExit(const Pointer&) override { UnPress(); }
    void FrameStep() override;
    void DisableStep() override { UnPress(); }
    void Fields(FieldList&) override;

protected:
    Ref<SceneObject> m_ScaleTransform;       // may be null
    float m_MinScale = 0.9f, m_MaxScale = 1; // pressed, and at rest
    bool m_Pressed = false;

private:
    void ScaleTo(float scale, float seconds) const;
    int m_Finger = 0; // the finger that came down last
};

} // namespace game
