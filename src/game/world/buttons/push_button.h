#pragma once

#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace game {

// A button in world space, in front of the camera. It triggers when the finger is lifted inside it.
class PushUpInsideInteractableBase : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionStay(Vector3 mousePosition) override;
    void ActionUp(Vector3 mousePosition) override;
    void ActionCancel(Vector3 mousePosition) override; // releases the button without triggering it
    bool KeepsFinger() const override { return true; }
    virtual void TouchEnters(Vector3) { m_Inside = true; }
    virtual void TouchExits(Vector3) { m_Inside = false; }
    virtual void Do() {}

    void RefreshInside(Vector3 p);
    bool CalcIsInside(Vector3 p) const;
    void Fields(FieldList&) override;

protected:
    bool m_SingleSystemicTouch = false; // does nothing while another finger is down
    bool m_IgnoreChekingInside = false; // triggers after a long press instead
    bool m_ChangesScreen = false;       // then a child who hammers on it triggers it once
    bool m_Inside = false;
    float m_TimePressed = 0; // seconds
    int m_Finger = 0;        // that pressed it last
};

// Shrinks under the finger.
class PushUpInsideScaleButton : public PushUpInsideInteractableBase {
public:
    PushUpInsideScaleButton();
    void TouchEnters(Vector3 p) override;
    void TouchExits(Vector3 p) override;
    void SwitchGraphics(int g);
    void Fields(FieldList&) override;

private:
    void Scale(float to);
    float m_MaxScale = 1, m_MinScale = 0.85f;
    Ref<SceneObject> m_GraphicsTransform; // its children: the idle picture, the pressed one
    AudioPlayer m_AudioPlayer;
};

// Shows another picture under the finger.
class PushUpInsideDoubleImageButton : public PushUpInsideInteractableBase {
public:
    void TouchEnters(Vector3 p) override;
    void TouchExits(Vector3 p) override;
    void Fields(FieldList&) override;

private:
    void Show(bool pressed);
    Ref<SceneObject> m_IdleTransform, m_PressedTransform;
};

} // namespace game
