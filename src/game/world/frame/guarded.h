#pragma once

#include "library/core/log.h"

namespace game {

// For steps of many components in a row, of which none may cost the others theirs: an error is logged and ends here.
template <class F>
void Guarded(F&& step) {
    try {
        step();
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

} // namespace game
