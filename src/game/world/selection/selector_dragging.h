#pragma once

#include "game/world/objects/behaviour_model_base.h"

namespace game {

class ObjectToGUIBase;

// Takes the touches on the selection bar. Several fingers can use it at once, so each gets a model of its own, which
// lives until that finger is lifted.
class SelectorBehaviourModel final : public BehaviourModelBase {
public:
    std::shared_ptr<PlacementModelBase> CreatePlacementModel(const std::string& type, const std::string& session,
                                                             PlacementParamsPtr parameters) override;
    StatePtr GetState() override { return nullptr; }
};

// A finger on the bar. It scrolls the row, until it rests on an object or pulls one upwards: the finger is then handed
// over to that object's own drag.
class SelectorDraggingPlacementModel final : public PlacementModelBase {
public:
    void InputActionDown(Vector2 worldPos, int index) override;
    void InputActionStay(Vector2 worldPos) override;

    // Returns the object that rests in the open bar at that point, or null.
    static ObjectToGUIBase* GetCharacterUnderMouse(Vector2 p);

private:
    bool IsPull() const;

    Ref<ObjectToGUIBase> m_ObjectUnderMouse; // when the finger came down
    double m_Time = 0;                       // the same moment, in game time
    Vector2 m_Displace;                      // x: total distance sideways; y: the rise
    Vector2 m_StartDragPosition;             // the finger's last point, in the bar's parent
    int m_Index = 0;
};

} // namespace game
