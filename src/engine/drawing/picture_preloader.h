#pragma once

#include <string>
#include <vector>

namespace engine {

// Rasterises and uploads all of `content/pictures` but the large ones, a few in each frame from the program's start.
// Any object can then appear, and any clip can swap a sprite, without a wait. It starts again for a new screen size.
class PicturePreloader {
public:
    // Uploads prepared textures and prepares the next ones. Returns false when no work is left.
    bool Step();

private:
    std::vector<std::string> m_Paths; // not prepared yet; the next one is last
    int m_Window = 0;
    float m_ScreenScale = 0;
};

} // namespace engine
