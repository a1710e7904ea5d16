#include "library/reactive/changes.h"

#include "engine/tasks/task.h"

namespace library {

inline namespace ObservableOps {

IRxVal<bool> HasPassed(float seconds) {
    RxRef<bool> passed(false);
    After(seconds).OnEnd([passed] { passed.value(true); });
    return passed;
}

} // namespace ObservableOps

} // namespace library
