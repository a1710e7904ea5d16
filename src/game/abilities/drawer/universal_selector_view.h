#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

class UniversalSelectorBase;
class UniversalSelectorEntityBase;

// One horizontal strip of a drawer. It scrolls with inertia, and asks an item to eject itself on a long press or a
// vertical pull. Lengths are world units; at window position 0 the strip's start shows.
class UniversalSelectorView : public AdvancedSceneBehaviour {
public:
    void FirstFrameStep() override;

    virtual void ActionDown(Vector3 position, int finger);
    virtual void ActionStay(Vector3 position);
    virtual void ActionUp(Vector3 /*position*/) { m_PossibleEntity = nullptr; }
    virtual void Reset() { m_PossibleEntity = nullptr; }
    virtual float GetScreenWidth() const;
    virtual void SetParent(UniversalSelectorBase& parent);
    virtual float GetAllEntitiesWidth() const;
    virtual void PassWindowPosition(float x);
    // Springs back from beyond the strip's end.
    virtual void ProcessAutoMove();
    // Called each frame by the drawer, while this is its active view.
    virtual void Process();
    virtual void CheckUp();
    virtual void CheckTime();
    // Scrolls to the position. With `drag`, it stops at the strip's end.
    virtual void WindowDisplace(float position, bool drag);
    virtual void RefreshEntitiesPositions(bool fast);
    virtual void MoveEntitiesToPositions();

    // Scrolls by one step of the finger, given with its sign reversed.
    void Drag(Vector2 step);
    void FixedProcess();
    void SetVisible(bool v) { m_ViewTransform->SetActive(v); }
    void ResetWindowPosition();
    int SortEntities() { return 0; } // the items keep the order of their objects
    void EjectEntity(UniversalSelectorEntityBase& item, int finger);
    void Fields(FieldList&) override;

protected:
    Ref<SceneObject> m_DragTransform; // moved along x to scroll
    bool m_CentrizeIfWidthShorter = false;
    Ref<SceneObject> m_ViewTransform; // active only while this view is
    Ref<UniversalSelectorBase> m_Parent;
    Refs<UniversalSelectorEntityBase> m_Entities;
    Vector3 m_InitialWindowPosition; // of m_DragTransform, at window position 0
    float m_WindowPosition = 0;
    bool m_Dirty = true; // the items are laid out every frame while set
    float m_LastDisplace = 0;
    bool m_Displacing = false;                         // has scrolled since the last Process
    float m_DownTime = 0;                              // seconds
    Vector2 m_DragSum;                                 // of the absolute steps since the finger came down
    Ref<UniversalSelectorEntityBase> m_PossibleEntity; // under the finger when it came down
    int m_LastIndex = 0;                               // that finger
};

} // namespace game
