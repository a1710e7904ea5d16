#pragma once

#include "engine/basics/ordered.h"
#include "game/characters/clothes/clothes_type.h"
#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

#include <vector>

namespace engine {
class Material;
class Mesh;
} // namespace engine

namespace game {

class ClothesBase;
class ClothesMaster;
class DynamicObject;

class CharacterClothesMicroSaveDataBase final : public StateMicroSaveData {
public:
    std::vector<int32_t> m_Types;     // ClothesType values
    std::vector<std::string> m_Bases; // parallel: the template key of the piece in that slot
    RECORD(StateMicroSaveData, m_Types, m_Bases)
};

// Remembers the piece that a character wears in each slot, and drops it when another takes its place. There is no
// undressing.
class CharacterClothes final : public InteractableObject, public IDispose {
public:
    // Puts `c` on in these slots, with its effect and sound. Leaves `c` itself alone, so it may be a template. Returns
    // false if `c` has no master with data.
    bool ApplyClothes(ClothesBase& c, const std::vector<ClothesType>& types);
    // Takes ownership of both, and destroys the previous ones.
    void SetSkirtMeshAndMaterial(Ref<Mesh> m, Ref<Material> mat);

    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void Dispose() override;
    void Fields(FieldList&) override;

private:
    void Wear(const ClothesMaster& master, const std::vector<ClothesType>& types);
    void DropPiece(const std::string& key, ClothesType type) const;

    Refs<SceneObject> m_EffectTransforms; // by ClothesType
    Ref<DynamicObject> m_DynamicObject;
    Ref<Mesh> m_SkirtMesh;
    Ref<Material> m_SkirtMaterial;
    OrderedMap<ClothesType, std::string> m_Prefab;
};

} // namespace game
