#pragma once

#include "library/values/disposable.h"

#include <vector>

namespace library {

// Keeps a flag raised for the length of a scope.
class RaisedFlag {
public:
    explicit RaisedFlag(bool& flag)
        : m_Flag(flag) {
        m_Flag = true;
    }
    ~RaisedFlag() { m_Flag = false; }
    RaisedFlag(const RaisedFlag&) = delete;
    RaisedFlag& operator=(const RaisedFlag&) = delete;

private:
    bool& m_Flag;
};

// The one handle through which something that runs is ended: a subscription, or any clean-up. Copies are the same
// handle; a new one has nothing to end.
class ISubscription {
public:
    // The part that does the work.
    class Body : public IDisposable, public std::enable_shared_from_this<Body> {
    public:
        virtual bool isSubscribed() const = 0;
        bool Unsubscribe();
        void Dispose() override { Unsubscribe(); }

    protected:
        // Whether there was something to end. An error leaves it live.
        virtual bool End() = 0;

    private:
        bool m_IsEnding = false;
    };

    ISubscription() = default;
    explicit ISubscription(std::shared_ptr<Body> body)
        : m_Body(std::move(body)) {}

    bool isSubscribed() const { return m_Body && m_Body->isSubscribed(); }
    // True when this call ended something live; false also when called from inside its own ending.
    bool Unsubscribe() const { return m_Body && m_Body->Unsubscribe(); }
    void Dispose() const { Unsubscribe(); }

    operator Disposable() const { return m_Body ? m_Body : EmptyDisposable::_; }
    bool operator==(const ISubscription&) const = default;

private:
    std::shared_ptr<Body> m_Body;
};

class Subscription : public ISubscription {
public:
    // Runs the action once, when it is ended. Without one there is nothing to end.
    explicit Subscription(Action<> onUnsubscribe);

    static const ISubscription Empty;
};
inline const ISubscription Subscription::Empty;

inline namespace SubscriptionExts {

// Ends `sub`, then runs the action: once, also when `sub` had ended before.
[[nodiscard]] ISubscription AndThen(ISubscription sub, Action<> action);

// Several handles as one. It is subscribed while any of them is, and ends all of them in this order.
[[nodiscard]] ISubscription Join(ISubscription sub1, ISubscription sub2);
[[nodiscard]] ISubscription JoinEnum(ISubscription sub, std::vector<ISubscription> others);
[[nodiscard]] ISubscription JoinSubscriptions(std::vector<ISubscription> subscriptions);
template <std::same_as<ISubscription>... Others>
[[nodiscard]] ISubscription Join(ISubscription sub, Others... other) {
    return JoinEnum(std::move(sub), {std::move(other)...});
}

} // namespace SubscriptionExts

} // namespace library
