#include "library/reactive/subscription.h"

namespace library {

bool ISubscription::Body::Unsubscribe() {
    if (m_IsEnding) return false;
    auto kept = shared_from_this(); // its end may release its last owner
    RaisedFlag ending(m_IsEnding);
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
    JoinedSubscription(ISubscription backing1, ISubscription backing2, std::vector<ISubscription> backingOthers)
        : m_Backing1(std::move(backing1))
        , m_Backing2(std::move(backing2))
        , m_BackingOthers(std::move(backingOthers)) {}
    bool isSubscribed() const override {
        return m_Backing1.isSubscribed() || m_Backing2.isSubscribed() ||
               std::ranges::any_of(m_BackingOthers, &ISubscription::isSubscribed);
    }

private:
    bool End() override {
        bool ended = m_Backing1.Unsubscribe();
        ended |= m_Backing2.Unsubscribe();
        for (const ISubscription& other : m_BackingOthers) ended |= other.Unsubscribe();
        m_Backing1 = m_Backing2 = {};
        m_BackingOthers.clear();
        return ended;
    }
    ISubscription m_Backing1, m_Backing2; // joining two needs no list
    std::vector<ISubscription> m_BackingOthers;
};

} // namespace

Subscription::Subscription(Action<> onUnsubscribe)
    : ISubscription(onUnsubscribe ? std::make_shared<ActionSubscription>(std::move(onUnsubscribe)) : nullptr) {}

inline namespace SubscriptionExts {

ISubscription AndThen(ISubscription sub, Action<> action) {
    return ISubscription(std::make_shared<AndThenSubscription>(std::move(sub), std::move(action)));
}

ISubscription Join(ISubscription sub1, ISubscription sub2) {
    return ISubscription(
        std::make_shared<JoinedSubscription>(std::move(sub1), std::move(sub2), std::vector<ISubscription>()));
}

ISubscription JoinEnum(ISubscription sub, std::vector<ISubscription> others) {
    return ISubscription(std::make_shared<JoinedSubscription>(std::move(sub), ISubscription(), std::move(others)));
}

ISubscription JoinSubscriptions(std::vector<ISubscription> subscriptions) {
    if (subscriptions.empty()) return Subscription::Empty;
    return ISubscription(
        std::make_shared<JoinedSubscription>(ISubscription(), ISubscription(), std::move(subscriptions)));
}

} // namespace SubscriptionExts

} // namespace library
