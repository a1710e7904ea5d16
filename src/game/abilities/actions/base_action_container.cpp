#include "game/abilities/actions/base_action_container.h"

#include "engine/basics/errors.h"
#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(BaseActionContainer, Component, target, eventKey, action)

IActionProvider* BaseActionContainer::Target() const {
    if (!target) return nullptr;
    if (auto* provider = dynamic_cast<IActionProvider*>(target.Get())) return provider;
    throw InvalidOperationError(target->Description() + " has no events to wire calls to");
}

void BaseActionContainer::Subscribe() {
    if (isSubscribed) return;
    IActionProvider* provider = Target();
    if (!provider) throw NullReferenceError("no target for the calls of " + Description());
    token = provider->SubscribeTo(eventKey, Action<>(this, &BaseActionContainer::RunAction));
    isSubscribed = true;
}

void BaseActionContainer::Unsubscribe() {
    if (!isSubscribed) return;
    if (IActionProvider* provider = Target()) provider->UnsubscribeWithToken(token);
    isSubscribed = false;
    token = 0;
}

COMPONENTS(BaseActionContainer)

} // namespace game
