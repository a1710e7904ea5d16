#pragma once

#include "engine/basics/ref.h"
#include "engine/maths/vectors.h"
#include "game/characters/clothes/clothes_type.h"
#include "layers.h"

#include <string_view>
#include <vector>

namespace engine {
class Material;
class SceneObject;
class Sprite;
class Texture;
} // namespace engine

namespace game {

class CharacterClothes;
class CharacterScelet;
class DataClothes;

// Copies an outfit between its DataClothes and a character's skeleton.
struct ClothesMethods {
    // Shows one slot of `p` on the character. Changes only its look: see CharacterClothes for what it is said to wear.
    static void ApplyClothes(CharacterClothes& c, const DataClothes& p, ClothesType type, bool allowPantsUp);
    static void ApplyClothes(const CharacterScelet& scelet, const DataClothes& p, ClothesType type, bool allowPantsUp);

    // The rest is for authoring outfits.

    // Copies the transforms of the skeleton's sprites into `p`.
    static void PassTransformsValuesToData(const CharacterScelet& scelet, DataClothes& p);
    // Builds the unfolded form of a garment, below the child "SuitParts" of `targetGo`, from a skeleton that wears it.
    static void BuildFromPose(const DataClothes& data, SceneObject& targetGo, const CharacterScelet& scelet,
                              const std::vector<ClothesType>& types);
    // Returns the corners of the sprite in its texture, from 0 to 1.
    static void GetSpriteMinMaxUvs(const Sprite& sprite, Vector2& min, Vector2& max);
    // Clears a garment's sprite and shows the bare limb behind it.
    static void UnHideTransform(SceneObject& destination, SceneObject* backTransform);
    static void SetupTexture(Material& material, Texture* texture, std::string_view materialTextureName);

    static inline Ref<Material> m_BreastMaterial; // the skin that was dressed last
};

} // namespace game
