#include "library/reactive/value_state.h"

namespace library {

bool RxBase::CompareAndSet(const ValueType& type, Boxed& oldValue, const void* newValue) {
    if (type.comparer(oldValue.get(), newValue)) return false;
    oldValue = type.box(newValue);
    return true;
}

void ValueState::Subscribe(ITracker& tracker, Handler onEvent, ISubscription& subscription) {
    auto kept = shared_from_this();
    value(); // update before subscribing to the source
    auto record = AddSubscriber(tracker, std::move(onEvent), subscription);
    if (record->haveUnsubscribed) return;
    Boxed now = value();
    record->onEvent(now.get());
}

void ValueState::SubscribeWithoutEmit(ITracker& tracker, Handler onEvent, ISubscription& subscription) {
    AddSubscriber(tracker, std::move(onEvent), subscription);
}

DerivedState::DerivedState(Boxed initialValue, Recompute recompute, Source source, ValueType type)
    : ValueState(std::move(source))
    , m_Type(std::move(type))
    , m_Recompute(std::move(recompute))
    , m_LastKnownValue(std::move(initialValue)) {}

std::shared_ptr<ValueState> DerivedState::Make(Boxed initialValue, Recompute recompute, Source source, ValueType type) {
    return std::make_shared<DerivedState>(std::move(initialValue), std::move(recompute), std::move(source),
                                          std::move(type));
}

void DerivedState::OnValuePull() {
    if (subscriberCount() > 0 || HasNewSubscribers()) return; // they would miss a change found here
    Boxed now = m_Recompute();
    if (!now) return;
    ClearQueuedEvents(); // the queued events are older
    UpdateLastKnownValueAndRxVersion(now.get());
}

bool DerivedState::UpdateLastKnownValueAndRxVersion(const void* value) {
    bool changed = RxBase::CompareAndSet(m_Type, m_LastKnownValue, value);
    if (changed) ++m_Version;
    return changed;
}

void DerivedState::SubmitWhenNotIterating(const void* event) {
    if (UpdateLastKnownValueAndRxVersion(event)) ValueState::SubmitWhenNotIterating(event);
}

namespace {

class RxRefState : public SettableState {
public:
    RxRefState(Boxed value, ValueType type)
        : m_Type(std::move(type))
        , m_Value(std::move(value)) {}
    const Boxed& value() override { return m_Value; }
    RxVersion version() override { return m_Version; }
    // Updates the value and the version before any subscriber is notified, even if the event is queued.
    void value(const void* now) override {
        if (!RxBase::CompareAndSet(m_Type, m_Value, now)) return;
        ++m_Version;
        Boxed event = m_Value; // `now` belongs to the writer, and a subscriber may change it
        Submit(event.get(), m_Type.box);
    }

private:
    ValueType m_Type;
    Boxed m_Value;
    RxVersion m_Version;
};

class RxValStaticState : public ValueState {
public:
    explicit RxValStaticState(Boxed value)
        : m_Value(std::move(value)) {}
    const Boxed& value() override { return m_Value; }
    RxVersion version() override { return {}; }
    void Subscribe(ITracker&, Handler onEvent, ISubscription& subscription) override {
        subscription = Subscription::Empty;
        onEvent(m_Value.get());
    }
    void SubscribeWithoutEmit(ITracker&, Handler, ISubscription& subscription) override {
        subscription = Subscription::Empty;
    }

private:
    Boxed m_Value;
};

} // namespace

std::shared_ptr<SettableState> MakeSettable(Boxed value, ValueType type) {
    return std::make_shared<RxRefState>(std::move(value), std::move(type));
}

std::shared_ptr<ValueState> MakeConstant(Boxed value) { return std::make_shared<RxValStaticState>(std::move(value)); }

} // namespace library
