#pragma once

#include "engine/drawing/sprite.h"
#include "layers.h"

#include <filesystem>
#include <memory>

namespace services {

// Returns the downloaded picture in a file, or null. Logs a file that exists but isn't a picture.
std::shared_ptr<Texture> LoadStoredPicture(const std::filesystem::path& path);

// Returns a sprite of the whole texture, which it keeps alive.
std::shared_ptr<Sprite> WholeSprite(std::shared_ptr<Texture> texture);

} // namespace services
