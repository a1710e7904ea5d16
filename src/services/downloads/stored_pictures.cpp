/*
 * Turns picture files into textures and sprites, answering with null instead of an exception when
 * decoding fails.
 */
#include "services/downloads/stored_pictures.h"

#include "engine/data/files.h"
#include "engine/drawing/image_texture.h"
#include "engine/drawing/untrusted_image.h"
#include "library/core/log.h"

namespace services {

std::shared_ptr<Texture> LoadStoredPicture(const std::filesystem::path& path) {
    std::error_code ignored;
    // With an error code, exists returns false for a path it can't examine instead of throwing, so
    // that case gives null without a log line.
    if (!std::filesystem::exists(path, ignored)) return nullptr;
    try {
        return std::make_shared<ImageTexture>(DecodeUntrustedImage(ReadFile(path).value_or("")));
    } catch (const std::exception&) {
        Exception error("Cant load image " + path.string(), std::current_exception());
        Log::Exception(std::make_exception_ptr(error));
        return nullptr;
    }
}

std::shared_ptr<Sprite> WholeSprite(std::shared_ptr<Texture> texture) {
    // Read before the move below, which may leave `texture` null.
    Rect area{0, 0, texture->Size().x, texture->Size().y};
    return std::make_shared<Sprite>(std::move(texture), area, Vector2(0.5f, 0.5f));
}

} // namespace services
