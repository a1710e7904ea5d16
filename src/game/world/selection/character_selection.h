#pragma once

#include "game/world/objects/interactable_object.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/reactive/subject.h"
#include "services/sound/audio_player.h"

#include <string>
#include <vector>

namespace game {

class DynamicCharacterSelectionBackground;
class ObjectToGUIBase;

class CharacterSelectionMicroSaveData final : public StateMicroSaveData {
public:
    int32_t TouchedList = 0;             // the mask of touched rewards
    std::vector<std::string> Characters; // ids, from left to right
    float WindowPosition = 0;            // saved, but a loaded bar always starts at its left end
    RECORD(StateMicroSaveData, TouchedList, Characters, WindowPosition)
};

// A list of reward indexes, as the preferences store it.
struct ListContainer {
    std::vector<int32_t> value;
    RECORD(NoBase, value)
};

struct CharacterSelectionRefactorConstant {
    static constexpr float PrePostWidth = 0.4f; // units before the row's first object, and after its last
};

// The selection bar: a drawer at the bottom of the screen for the characters and things that aren't in the world. They
// are its descendants, so they are inactive while it is closed. Widths and positions are in units at zoom 1.
class CharacterSelection final : public InstanceSceneBehaviour<CharacterSelection, InteractableObject> {
public:
    void TogglePanel();
    void ClosePanel();
    bool IsOpened() const { return m_Opened; }

    // Add the object to the row, or remove it. Both return false if there was nothing to do. The object's placement
    // model is the caller's to change.
    bool MoveObjectToGui(ObjectToGUIBase& o, bool fast);
    bool MoveObjectToGame(ObjectToGUIBase& o, Vector3 mousePosition);
    // Puts an object of the world to rest in its slot at once, without a finger. It is sorted into the row as if it had
    // been released at `from`.
    void Stow(ObjectToGUIBase& o, Vector3 from);
    bool IsObjectInGui(ObjectToGUIBase& o);
    const Refs<ObjectToGUIBase>& GetGUIObjects(); // from left to right
    // Sorts the row and gives each object its slot. With `fast` they jump there, otherwise they glide.
    void RefreshGuiCharacterPositions(bool fast);

    // Scrolls the row to `pos` units from its left end; with `drag`, never beyond its right end.
    void WindowDisplace(float pos, bool drag);
    float GetWindowPosition() const { return m_WindowPosition; }
    void ResetWindowPosition();
    float GetScreenWidth() const;
    float GetObjectsWidth();

    // Call these around work that needs the objects of a closed bar to be active, such as a save or a load.
    void PreAction();
    void PostAction(bool saving);

    // Pushes true while a reward waits that the player hasn't touched.
    const IRxObservable<bool>& notificationToggleEvent() const { return _notificationToggleEvent; }
    void PushItemTouchedEvent() const { _notificationToggleEvent.Push(_touchedMask != _spawnedMask); }
    void UpdateSpawnedRewardsMask(const ListContainer& list);
    void UpdateTouchedRewardsMask(int index);
    int32_t GetTouchedRewardsMask() const { return _touchedMask; }
    static int32_t RewardBit(int index) { return static_cast<int32_t>(1u << (index & 31)); }

    void FirstFrameStep() override;
    void PhysicsStep() override;
    void FrameStep() override;
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionStay(Vector3 mousePosition) override;
    void ActionUp(Vector3 mousePosition) override;
    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void Fields(FieldList&) override;

private:
    void TweenPanel(bool open);
    void TweenPanelInstant(bool open);
    void SetPanelActive(bool active, bool deferred);
    Routine SetActiveLater(bool active);
    void StopMoving();
    void EnableBodies(bool enabled);
    void FollowWindowPosition();
    bool ReorderCharacterQueue();
    void CalcGuiCharacterPositionsToPlacementModel();
    Routine Restore(std::vector<std::string> ids);

    float m_From = -2.2f, m_To = 2; // local y when closed, and when open
    Refs<DynamicCharacterSelectionBackground> m_DynamicRows;
    AudioPlayer m_OpenAudio;
    Subject<bool> _notificationToggleEvent;
    Refs<ObjectToGUIBase> m_ObjectsInGui; // some may be dead
    bool m_Dirty = false;                 // lays the row out in every frame, from an addition until a removal
    bool m_Opened = false;
    bool m_Opening = false;          // the opening tween runs
    Vector3 m_InitialWindowPosition; // local, closed and unscrolled
    float m_WindowPosition = 0;
    float m_LastDisplace = 0;  // units a frame, for the inertia
    bool m_Displacing = false; // scrolled since the last FrameStep
    RoutineHandle m_DeferredActivation;
    int32_t _touchedMask = 0, _spawnedMask = 0;
};

} // namespace game
