/*
 * Turns the screen's height into a scale in quarter steps: 800 pixels give 1.25.
 */
#include "engine/drawing/draw_source.h"

#include "engine/window/screen.h"

namespace engine {

float DrawSource::ScreenScale() {
    return std::max(std::ceil(static_cast<float>(Screen::Height()) / UsualScreenHeight * 4) / 4, 0.25f);
}

} // namespace engine
