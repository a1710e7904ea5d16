#pragma once

#include "engine/tasks/task.h"

namespace engine {

// How long the stand-ins for external services take to answer: until the next frame, or as many seconds as
// `--set answer-seconds=` says, like a real service on a slow network.
Task<> AfterAnswerDelay();

} // namespace engine
