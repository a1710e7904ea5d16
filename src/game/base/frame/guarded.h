#pragma once

#include "library/core/log.h"

namespace game {

// Runs `step`, and catches and logs any exception, so that one failing component doesn't skip those after it.
template <class F>
void Guarded(F&& step) {
    try {
        step();
    } catch (...) {
        Log::Exception(std::current_exception());
    }
}

} // namespace game
