/*
 * Finds the large textures that objects use, then prepares or releases them. Both public functions
 * collect through AddAllLargeTextures, which searches once per component type. One covers a single
 * root, the other the roots of all scenes.
 */
#include "library/core/large_pictures.h"

#include "engine/drawing/file_texture.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/drawing/tiled_sprite_renderer.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/objects/world.h"

namespace library {
namespace {

using Textures = std::vector<const Texture*>;

template <class T>
void AddLargeTextures(const SceneObject& root, In in, Textures& textures) {
    root.ForEach<T>(in, [&textures](T& component) {
        // The sprite or its texture may be null; such components are skipped.
        const Texture* texture = component.m_Sprite ? component.m_Sprite->GetTexture() : nullptr;
        // A texture used by several components is listed several times.
        if (texture && texture->IsLarge()) textures.push_back(texture);
    });
}

// Ignores particles and meshes, whose pictures are small.
void AddAllLargeTextures(const SceneObject& root, In in, Textures& textures) {
    AddLargeTextures<SpriteRenderer>(root, in, textures);
    AddLargeTextures<TiledSpriteRenderer>(root, in, textures);
    AddLargeTextures<SpriteGraphic>(root, in, textures);
}

} // namespace

void PrepareLargePictures(const SceneObject& root) {
    Textures textures;
    // Not ActiveBelow, because `root` is still hidden.
    AddAllLargeTextures(root, In::Below, textures);
    for (const Texture* texture : textures) texture->Prepare();
}

void ReleaseHiddenLargePictures() {
    Textures shown;
    // The list must be complete before the release, or a picture still shown in another scene
    // would be freed.
    for (const Scene* scene : World::Scenes())
        for (const SceneObject* root : scene->Roots()) AddAllLargeTextures(*root, In::ActiveBelow, shown);
    FileTexture::ReleaseLargeExcept(shown);
}

} // namespace library
