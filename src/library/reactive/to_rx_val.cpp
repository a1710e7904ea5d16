#include "library/reactive/to_rx_val.h"

#include "library/reactive/deriving.h"

namespace library::to_rx_val {

std::shared_ptr<ValueState> Fold(const IRxObservable2<>& o, Boxed initial, Mapper mapper, ValueType type) {
    auto subscribeToSource = [o, mapper, box = type.box](StreamState& derived) {
        Ref<DerivedState> rx = static_cast<DerivedState*>(&derived);
        return SubscribeUntracked(o, [rx, mapper, box](const void* event) {
            Boxed soFar = rx->LastKnownValue();
            rx->Submit(mapper(event, soFar.get()).get(), box);
        });
    };
    auto never = [] { return nullptr; };
    return DerivedState::Make(std::move(initial), never, subscribeToSource, std::move(type));
}

} // namespace library::to_rx_val
