#include "engine/drawing/unused_pictures.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/drawing/tiled_sprite_renderer.h"
#include "engine/objects/world.h"

namespace engine {
namespace {

template <class T>
void AddTexturesOf(std::unordered_set<const Texture*>& used) {
    World::ForEach<T>(true, [&used](T& renderer) {
        if (renderer.m_Sprite) used.insert(renderer.m_Sprite->GetTexture());
    });
}

} // namespace

// Ignores particles, meshes and the interface: their pictures are few, small and quick to rasterise again.
void ReleaseUnusedPictures() {
    std::unordered_set<const Texture*> used;
    AddTexturesOf<SpriteRenderer>(used);
    AddTexturesOf<TiledSpriteRenderer>(used);
    Texture::ReleaseAllBut(used);
}

} // namespace engine
