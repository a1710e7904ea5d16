/*
 * Paints the screen into an off-screen target of the same size and reads back its pixels.
 */
#include "engine/drawing/take_picture.h"

#include "engine/basics/errors.h"
#include "engine/basics/scoped_value.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/file_texture.h"
#include "engine/drawing/gpu.h"
#include "engine/window/screen.h"

namespace engine {

Image TakePicture() {
    if (!Gpu::Ready()) throw InvalidOperationError("can't take a screenshot without a window");
    GpuTarget screen(Screen::Width(), Screen::Height());
    // Makes textures wait for the raster of the right scale instead of showing another one
    // meanwhile.
    ScopedValue exact(FileTexture::s_Exact, true);
    Drawing::PaintScreen(&screen);
    screen.Finish();
    return screen.Read();
}

} // namespace engine
