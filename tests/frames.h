#pragma once

#include "engine/play/frame.h"

namespace engine {

// Runs that many frames at 60 frames a second.
inline void Frames(int count) {
    for (int i = 0; i < count; i++) RunFrame(1 / 60.0);
}

} // namespace engine
