/*
 * Paints the screen into a GPU target of the same size, finishes it and reads the pixels back;
 * this needs a ready GPU.
 */
#include "engine/drawing/picture.h"

#include "engine/basics/errors.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/gpu.h"
#include "engine/drawing/screen.h"

namespace engine {

Image TakePicture() {
    if (!Gpu::Ready()) throw InvalidOperationError("there is no picture without a window");
    GpuTarget screen(Screen::Width(), Screen::Height());
    Drawing::PaintScreen(&screen);
    screen.Finish();
    return screen.Read();
}

} // namespace engine
