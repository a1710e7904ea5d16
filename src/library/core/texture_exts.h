#pragma once

#include "engine/objects/ref.h"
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

// A new texture without what around the picture looks like its lower left corner, though with a margin of about ten
// pixels; whoever asked for it ends it. The given one when there is nothing to cut off or the margin has no room, and
// none for none. Looks at every tenth pixel only.
Ref<Texture> ClipTransparentPixels(const Ref<Texture>& tex);

} // namespace TextureExts

} // namespace library
