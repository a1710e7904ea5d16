#pragma once

#include "library/values/disposable.h"

#include <vector>

namespace library {

// A handle that ends a subscription or runs any other clean-up. Copies share their state; a default-constructed handle
// has nothing to end.
class ISubscription {
public:
    // The implementation behind the handle.
    class Body : public IDisposable, public std::enable_shared_from_this<Body> {
    public:
        virtual bool isSubscribed() const = 0;
        bool Unsubscribe();
        void Dispose() override { Unsubscribe(); }

    protected:
        // Returns whether there was anything to end. If it throws, the subscription stays active.
        virtual bool End() = 0;

    private:
        bool m_IsEnding = false;
    };

    ISubscription() = default;
    explicit ISubscription(std::shared_ptr<Body> body)
        : m_Body(std::move(body)) {}

    bool isSubscribed() const { return m_Body && m_Body->isSubscribed(); }
    // Returns true if this call ended an active subscription; a re-entrant call returns false.
    bool Unsubscribe() const { return m_Body && m_Body->Unsubscribe(); }
    void Dispose() const { Unsubscribe(); }

    operator Disposable() const { return m_Body ? m_Body : EmptyDisposable::_; }
    bool operator==(const ISubscription&) const = default;

private:
    std::shared_ptr<Body> m_Body;
};

class Subscription : public ISubscription {
public:
    // Calls the action once, on unsubscribing. With a null action there is nothing to end.
    explicit Subscription(Action<> onUnsubscribe);

    static const ISubscription Empty;
};
inline const ISubscription Subscription::Empty;

inline namespace SubscriptionExts {

// Returns a handle that ends `sub` and then calls the action once, even if `sub` had already ended.
[[nodiscard]] ISubscription AndThen(ISubscription sub, Action<> action);

// Combines handles into one, which is subscribed while any of them is and ends them in argument order.
[[nodiscard]] ISubscription Join(ISubscription sub1, ISubscription sub2);
[[nodiscard]] ISubscription JoinEnum(ISubscription sub, std::vector<ISubscription> others);
[[nodiscard]] ISubscription JoinSubscriptions(std::vector<ISubscription> subscriptions);
template <std::same_as<ISubscription>... Others>
[[nodiscard]] ISubscription Join(ISubscription sub, Others... other) {
    return JoinEnum(std::move(sub), {std::move(other)...});
}

} // namespace SubscriptionExts

} // namespace library
