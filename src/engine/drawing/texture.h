#pragma once

#include "engine/drawing/draw_source.h"
#include "engine/drawing/image.h"
#include "engine/objects/asset.h"

namespace engine {

// A picture that sprites and materials show. Those in `content/pictures` are loaded by path, such as "things/ball".
class Texture : public Asset, public DrawSource {
public:
    // Returns its pixels at its native size.
    virtual Image Read() const = 0;
    // Prepares it for use at `stretch` times its usual size in the world, tiled or not, so that drawing it won't wait.
    virtual void Prepare(float /*stretch*/ = 1, bool /*repeats*/ = false) const {}

    // Returns true for a backdrop. PicturePreloader keeps all other pictures on the GPU.
    bool IsLarge() const { return std::max(Width(), Height()) > MaxSmallSide; }

protected:
    using DrawSource::DrawSource;

private:
    static constexpr int MaxSmallSide = 640; // native pixels
};

} // namespace engine
