#include "library/reactive/deriving.h"

namespace library {

ISubscription SubscribeUntracked(const IRxObservable2<>& source, StreamState::Handler handler) {
    ISubscription subscription;
    source.State().Subscribe(NoOpDisposableTracker::instance, std::move(handler), subscription);
    return subscription;
}

ISubscription SubscribeUntrackedWithoutEmit(const IRxVersioned& source, StreamState::Handler handler) {
    ISubscription subscription;
    source.State().SubscribeWithoutEmit(NoOpDisposableTracker::instance, std::move(handler), subscription);
    return subscription;
}

void RecordSeenVersion(const IRxVersioned& source, RxVersion& lastSeenVersion) {
    lastSeenVersion = source.State().HasQueuedEvents() ? RxVersion() : source.version();
}

StreamState::Handler ForwardTo(StreamState& derived, BoxFunction box) {
    return [to = Ref<StreamState>(&derived), box](const void* event) {
        if (StreamState* stream = to.Get()) stream->Submit(event, box);
    };
}

} // namespace library
