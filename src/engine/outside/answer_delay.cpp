/*
 * Waits one frame by default, or the configured number of seconds on the unscaled clock.
 */
#include "engine/outside/answer_delay.h"

#include "engine/basics/settings.h"

namespace engine {

Task<> AfterAnswerDelay() {
    const std::string& seconds = Settings::Text("answer-seconds");
    return seconds.empty() ? AfterFrame() : After(std::stof(seconds), Clock::Unscaled);
}

} // namespace engine
