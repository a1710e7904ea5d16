#pragma once

#include "engine/basics/ordered.h"
#include "library/reactive/caller_data.h"
#include "library/reactive/subscription.h"
#include "library/values/equality.h"

namespace library {

// Owns subscriptions and other disposables. Every subscriber passes one in; disposing it ends them all. An
// implementation must also be an `Object`: subscriptions refer to it by `Ref`, and untrack themselves if they end
// first.
class ITracker {
public:
    virtual ~ITracker() = default;
    virtual void Track(const Disposable& disposable) = 0;
    // Removes the item without disposing it.
    virtual void Untrack(const Disposable& a) = 0;
};

struct TrackedDisposable {
    Disposable disposable;

    bool operator==(const TrackedDisposable&) const = default;
    int32_t GetHashCode() const { return HashOf(disposable); }
    std::string ToString() const { return "TrackedDisposable"; }
};

class IInspectableTracker : public ITracker {
public:
    virtual int trackedCount() const = 0;
    virtual std::vector<TrackedDisposable> trackedDisposables() const = 0;
};

class IDisposableTracker : public IInspectableTracker, public IDisposable {};

// The standard tracker; reusable after `Dispose`. The owner must call `Dispose`: if the tracker is destroyed with items
// in it, it logs that and disposes nothing.
class DisposableTracker : public Object, public IDisposableTracker {
public:
    explicit DisposableTracker(CallerData caller = CallerData::Here());
    ~DisposableTracker() override;

    void SetCallerInfo(CallerData caller) { m_Caller = caller; }
    const CallerData& CallerInfo() const { return m_Caller; }

    // During `Dispose`, a new item is disposed immediately, and nothing can be untracked.
    void Track(const Disposable& disposable) override;
    void Untrack(const Disposable& a) override;
    // Disposes every item once, in the order of `OrderedSet`, even if some throw.
    void Dispose() override;
    int trackedCount() const override { return static_cast<int>(m_Items.Size()); }
    std::vector<TrackedDisposable> trackedDisposables() const override;

private:
    void DisposeItem(const Disposable& item) const;

    OrderedSet<Disposable> m_Items;
    CallerData m_Caller;
    bool m_IsDisposing = false;
};

// A single-use tracker: an item tracked after `Dispose` is disposed immediately, and an error is logged.
class DisposableOneUseTracker : public Object, public IDisposableTracker {
public:
    void Track(const Disposable& disposable) override;
    void Untrack(const Disposable& a) override;
    void Dispose() override;
    int trackedCount() const override { return m_Tracker.trackedCount(); }
    std::vector<TrackedDisposable> trackedDisposables() const override { return m_Tracker.trackedDisposables(); }

private:
    void ReportLate(std::string_view what, const Disposable& disposable) const;

    DisposableTracker m_Tracker;
    bool m_IsDisposed = false;
};

// Tracks nothing: for subscriptions that are ended manually. The subscriber must keep the handle.
class NoOpDisposableTracker final : public IDisposableTracker {
public:
    static NoOpDisposableTracker instance;

    void Track(const Disposable&) override {}
    void Untrack(const Disposable&) override {}
    void Dispose() override {}
    int trackedCount() const override { return 0; }
    std::vector<TrackedDisposable> trackedDisposables() const override { return {}; }
};
inline NoOpDisposableTracker NoOpDisposableTracker::instance;

// The handle of a subscription that no tracker keeps.
class [[nodiscard("no tracker keeps this subscription: keep its handle until you end it")]] OwnSubscription;
class OwnSubscription : public ISubscription {
public:
    OwnSubscription(ISubscription subscription)
        : ISubscription(std::move(subscription)) {}
};
// The return type of subscribing with a tracker of this type.
template <std::derived_from<ITracker> T>
using SubscriptionUnder = std::conditional_t<std::same_as<T, NoOpDisposableTracker>, OwnSubscription, ISubscription>;

inline namespace TrackerExts {

// Runs the action once, when the tracker is disposed.
void Track(ITracker& tracker, Action<> action);
// Destroys the object, if it is still alive, when the tracker is disposed.
void Track(ITracker& tracker, const Ref<Object>& obj);

} // namespace TrackerExts

} // namespace library
