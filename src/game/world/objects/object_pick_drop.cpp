#include "game/world/objects/object_pick_drop.h"

#include "engine/basics/errors.h"
#include "engine/objects/component_class.h"

namespace game {

FIELDS(ObjectPickDrop, AdvancedSceneBehaviour, m_PickAudioPlayer, m_DropAudioPlayer, m_PickOffset,
       m_MustLockPickPosition, m_IdleRotation, m_DragRotation)

void ObjectPickDrop::RememberPickPlace() {
    m_PickParent = Host().Parent();
    m_PickPlace = Host().Position().XY();
}

int64_t ObjectPickDrop::SubscribeTo(const std::string& eventKey, Action<> action) {
    if (!action) return 0;
    if (eventKey != ON_PICK_EVENT && eventKey != ON_DROP_EVENT)
        throw KeyNotFoundError("there is no event \"" + eventKey + "\"");
    static int64_t last = 0;
    m_Subscriptions.push_back({++last, eventKey, action});
    return last;
}

void ObjectPickDrop::UnsubscribeWithToken(int64_t token) {
    std::erase_if(m_Subscriptions, [token](const Subscription& one) { return one.token == token; });
}

void ObjectPickDrop::Raise(ActionTag event) {
    for (const Subscription& one : std::vector<Subscription>(m_Subscriptions))
        if (one.eventKey == event) one.action();
}

void ObjectPickDrop::OnPick() {
    Raise(ON_PICK_EVENT);
    AnswerOnce();
}

void ObjectPickDrop::OnDrop() {
    Raise(ON_DROP_EVENT);
    m_DropAudioPlayer.Play(&Host());
}

COMPONENTS(ObjectPickDrop)

} // namespace game
