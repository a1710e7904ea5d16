/*
 * Completes a promise after a task without a result; if the task throws, `Complete` isn't reached.
 */
#include "library/futures/tasks.h"

namespace library {

Task<> Extensions::CompleteWith(Task<> task, Promise<Unit> promise) {
    co_await task;
    promise.Complete(Unit::_);
}

} // namespace library
