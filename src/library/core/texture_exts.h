#pragma once

#include "engine/basics/ref.h"
#include "layers.h"

namespace engine {
class Renderer;
class Texture;
} // namespace engine

namespace library {

inline namespace SpriteRendererExts {

void ChangeAlpha(Renderer& renderer, float alpha);

} // namespace SpriteRendererExts

inline namespace TextureExts {

// Crops the border that matches the lower left pixel, leaving a margin of about ten pixels, and returns a new texture
// that the caller must destroy. Returns `tex` itself if it is null, there is nothing to crop, or the margin doesn't
// fit. Samples only every tenth pixel.
Ref<Texture> ClipTransparentPixels(const Ref<Texture>& tex);

} // namespace TextureExts

} // namespace library
