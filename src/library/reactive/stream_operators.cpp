#include "library/reactive/stream_operators.h"

#include "library/reactive/deriving.h"

namespace library {

namespace stream_operators {

std::shared_ptr<StreamState> Derive(const IRxObservable2<>& source, Handler handler) {
    return StreamState::Make([source, handler](StreamState& derived) {
        return SubscribeUntracked(source, [to = Ref<StreamState>(&derived), handler](const void* event) {
            if (StreamState* stream = to.Get()) handler(*stream, event);
        });
    });
}

std::shared_ptr<StreamState> Join(Sources sources, BoxFunction box) {
    return StreamState::Make([sources, box](StreamState& derived) {
        std::vector<ISubscription> subscriptions;
        for (const IRxObservable2<>& source : sources())
            subscriptions.push_back(SubscribeUntracked(source, ForwardTo(derived, box)));
        return JoinSubscriptions(std::move(subscriptions));
    });
}

std::shared_ptr<StreamState> FlatMap(const IRxObservable2<>& source, Mapper mapper, BoxFunction box) {
    return StreamState::Make([source, mapper, box](StreamState& derived) {
        auto inner = std::make_shared<FollowedSubscription>();
        auto onEvent = ForwardTo(derived, box);
        auto follow = WeakHandler(inner, [mapper, onEvent](FollowedSubscription& followed, const void* event) {
            followed.Replace([&] { return SubscribeUntracked(mapper(event), onEvent); });
        });
        return AndThen(SubscribeUntracked(source, follow), [inner] { inner->End(); });
    });
}

} // namespace stream_operators

inline namespace ObservableOps {

IRxObservable2<Unit> FilterBool(const IRxObservable2<bool>& o, bool emitWhenTrue) {
    return Derive<Unit>(o, [emitWhenTrue](IObserver<Unit> onEvent, bool a) {
        if (a == emitWhenTrue) onEvent(Unit::_);
    });
}

IRxObservable2<Unit> DiscardValue(const IRxObservable2<>& o) {
    return IRxObservable2<Unit>(
        stream_operators::Derive(o, [](StreamState& derived, const void*) { IObserver<Unit>(derived).Push(Unit::_); }));
}

IRxObservable2<Unit> JoinDiscard(const IRxObservable2<>& o, const IRxObservable2<>& other) {
    return Join(DiscardValue(o), DiscardValue(other));
}

} // namespace ObservableOps

} // namespace library
