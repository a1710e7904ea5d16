#include "engine/window/screen.h"

namespace engine {

static constexpr float TabletWidth = 200; // millimetres

static int g_Width = 1280, g_Height = 720;
static float g_PixelsPerMillimetre = 0;

int Screen::Width() { return g_Width; }
int Screen::Height() { return g_Height; }
void Screen::SetSize(int width, int height) { g_Width = width, g_Height = height; }

float Screen::PixelsPerMillimetre() {
    return g_PixelsPerMillimetre > 0 ? g_PixelsPerMillimetre : static_cast<float>(g_Width) / TabletWidth;
}
void Screen::SetPixelsPerMillimetre(float pixels) { g_PixelsPerMillimetre = pixels; }

} // namespace engine
