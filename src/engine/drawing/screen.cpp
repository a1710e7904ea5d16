/*
 * Holds the screen size in pixels, 1280 by 720 until SetSize changes it.
 */
#include "engine/drawing/screen.h"

namespace engine {

static int g_Width = 1280, g_Height = 720;

int Screen::Width() { return g_Width; }
int Screen::Height() { return g_Height; }
void Screen::SetSize(int width, int height) { g_Width = width, g_Height = height; }

} // namespace engine
