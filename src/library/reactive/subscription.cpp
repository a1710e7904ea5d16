/*
 * Implements the bodies behind subscription handles: one runs an action, one adds an action to
 * another handle, and one groups several handles. Ending any of them goes through
 * `Body::Unsubscribe`, which blocks re-entry and then calls the body's `End`. A body drops what it
 * held once its `End` succeeds, so a repeated call finds nothing left to end.
 */
#include "library/reactive/subscription.h"

#include "engine/basics/scoped_value.h"

namespace library {

bool ISubscription::Body::Unsubscribe() {
    if (m_IsEnding) return false;
    // Declared before `ending` so that it is destroyed after it: the body that holds `m_IsEnding`
    // must outlive the scoped value.
    auto kept = shared_from_this(); // ending may release the last owner
    ScopedValue ending(m_IsEnding, true);
    return End();
}

namespace {

class ActionSubscription : public ISubscription::Body {
public:
    explicit ActionSubscription(Action<> onUnsubscribe)
        : m_OnUnsubscribe(std::move(onUnsubscribe)) {}
    bool isSubscribed() const override { return bool(m_OnUnsubscribe); }

private:
    bool End() override {
        if (!m_OnUnsubscribe) return false;
        m_OnUnsubscribe();
        // Cleared only after the action returns. If the action throws, `isSubscribed` stays true
        // and a later call runs it again.
        m_OnUnsubscribe = nullptr;
        return true;
    }
    Action<> m_OnUnsubscribe;
};

class AndThenSubscription : public ISubscription::Body {
public:
    AndThenSubscription(ISubscription backing, Action<> action)
        : m_Backing(std::move(backing))
        , m_Action(std::move(action)) {}
    bool isSubscribed() const override { return m_Backing.isSubscribed(); }

private:
    bool End() override {
        bool ended = m_Backing.Unsubscribe();
        // Runs even if `m_Backing` had already ended; the result still reports only whether the
        // backing was ended by this call.
        if (m_Action) m_Action();
        m_Backing = {};
        m_Action = nullptr;
        return ended;
    }
    ISubscription m_Backing;
    Action<> m_Action;
};

class JoinedSubscription : public ISubscription::Body {
public:
    explicit JoinedSubscription(std::vector<ISubscription> backings)
        : m_Backings(std::move(backings)) {}
    bool isSubscribed() const override { return std::ranges::any_of(m_Backings, &ISubscription::isSubscribed); }

private:
    bool End() override {
        bool ended = false;
        // `|=` doesn't short-circuit, so later handles are ended even after one has returned true.
        for (const ISubscription& backing : m_Backings) ended |= backing.Unsubscribe();
        m_Backings.clear();
        return ended;
    }
    std::vector<ISubscription> m_Backings;
};

} // namespace

Subscription::Subscription(Action<> onUnsubscribe)
    : ISubscription(onUnsubscribe ? std::make_shared<ActionSubscription>(std::move(onUnsubscribe)) : nullptr) {}

inline namespace SubscriptionExts {

ISubscription AndThen(ISubscription sub, Action<> action) {
    return ISubscription(std::make_shared<AndThenSubscription>(std::move(sub), std::move(action)));
}

ISubscription Join(ISubscription sub1, ISubscription sub2) { return JoinSubscriptions({sub1, sub2}); }

ISubscription JoinEnum(ISubscription sub, std::vector<ISubscription> others) {
    // Goes in front to keep argument order: `JoinEnum(a, {b, c})` ends a, b, c.
    others.insert(others.begin(), std::move(sub));
    return JoinSubscriptions(std::move(others));
}

ISubscription JoinSubscriptions(std::vector<ISubscription> subscriptions) {
    if (subscriptions.empty()) return Subscription::Empty;
    return ISubscription(std::make_shared<JoinedSubscription>(std::move(subscriptions)));
}

} // namespace SubscriptionExts

} // namespace library
