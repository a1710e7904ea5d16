#include "library/reactive/to_rx_val.h"

#include "library/reactive/deriving.h"

namespace library::to_rx_val {

std::shared_ptr<ValueState> Fold(const IRxObservable2<>& o, Boxed initial, Mapper mapper, ValueType type) {
    // Keeps its own running value: an event may arrive while the previous event's result is still queued.
    auto subscribeToSource = [o, mapper, box = type.box](StreamState& derived) {
        Boxed soFar = static_cast<DerivedState&>(derived).LastKnownValue();
        return SubscribeUntracked(o, [mapper, soFar, setValue = ForwardTo(derived, box)](const void* event) mutable {
            Boxed now = mapper(event, Boxed(soFar).get());
            soFar = now;
            setValue(now.get());
        });
    };
    auto never = [] { return nullptr; };
    return DerivedState::Make(std::move(initial), never, subscribeToSource, std::move(type));
}

} // namespace library::to_rx_val
