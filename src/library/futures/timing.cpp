/*
 * Turns coroutine handles and delays into futures, with `FromCoroutine` as the bridge that the
 * other functions go through.
 */
#include "library/futures/timing.h"

namespace library {

Future<bool> Future<>::FromCoroutine(const ICoroutine& handle) {
    return Async<bool>([&](const Promise<bool>& promise) {
        OnComplete(handle, [promise](bool finished) { promise.Complete(finished); });
    });
}
Future<bool> CoroutineExts::ToFuture(const ICoroutine& handle) { return Future<>::FromCoroutine(handle); }
Future<bool> CoroutineExts::ToFuture2(const ICoroutine& handle) { return Future<>::FromCoroutine(handle); }

Future<Unit> ASync::WithDelayFuture(float seconds, Ref<Component> component, TimeScale timeScale) {
    // The delay's action is empty because the coroutine's end completes the future; `DiscardValue`
    // drops whether it finished or was stopped.
    return DiscardValue(ToFuture(WithDelay(
        seconds, [] {}, component, timeScale)));
}

} // namespace library
