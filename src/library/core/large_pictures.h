#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

// Large pictures (see Texture::IsLarge) take too much memory to be preloaded, so they come and go with their screens.
namespace library {

// Starts rasterising the large pictures below `root`, which is hidden now and may be shown next.
void PrepareLargePictures(const SceneObject& root);

// Frees the GPU memory of the large pictures that no active object shows.
void ReleaseHiddenLargePictures();

} // namespace library
