#pragma once

#include "game/world/drag/dragging_placement_model.h"

namespace game {

class ObjectToGUIBase;

enum class InGuiStatus : int32_t { InGuiArea, InGame, Unknown };

// The drag of movable objects. One with an ObjectToGUIBase joins the open selection bar while the finger is over it.
class InputObjForGUIDraggingPlacementModel : public StandardDraggingPlacementModel {
public:
    void Construct() override;
    void InputActionDown(Vector2 worldPos, int index) override;
    void InputActionStay(Vector2 worldPos) override;
    void InputActionUp(Vector2 worldPos) override;
    void InstantFinalization() override;
    void RefreshActionAnimation() override {}
    void MoveCamera(Vector2 worldPos) override;
    virtual void MoveToGui();
    virtual void MoveToGame();

protected:
    void StayCheckGui(Vector2 worldPos);
    void ReleaseCheckGui();
    // Returns null if the object can't go into the bar, or there is no bar.
    ObjectToGUIBase* GetGuiComponent() const;

    bool m_InGui = false; // the bar lists the object

private:
    void ChangeLook(Vector3 scale, bool hasBodies);

    InGuiStatus m_InGuiArea = InGuiStatus::Unknown; // where the finger was at the last check
};

// Distinguishes a tap from a drag: a tapped object goes back to its holder, or drops where it is.
class InputClickDragPlacementModel : public InputObjForGUIDraggingPlacementModel {
public:
    void InputActionDown(Vector2 worldPos, int index) override;
    void InputActionStay(Vector2 worldPos) override;
    void InputActionUp(Vector2 worldPos) override;
    virtual void Click(Vector3 /*worldPos*/) {}
    virtual void DragStart(Vector3 worldPos);
    virtual void DragStop(Vector3 /*worldPos*/) {}
    virtual void Drag(Vector3 worldPos);

private:
    double m_Time = 0; // when the finger came down, in game time
};

} // namespace game
