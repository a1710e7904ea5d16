#include "game/characters/clothes/clothes_item.h"

#include "game/characters/body/character_scelet.h"
#include "game/characters/clothes/character_clothes.h"
#include "game/characters/clothes/clothes_methods.h"
#include "game/characters/clothes/data_clothes.h"
#include "game/characters/face/character_emotions.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/physics/physics_body.h"
#include "game/world/registry/project_misc.h"

namespace game {

namespace {
constexpr float SmileDelaySeconds = 0.3f;
}

FIELDS(ClothesBase, InteractableObject, m_Types, m_SuitParts, m_PackedObject, m_EffectPlayer, m_AudioPlayer)
FIELDS(ClothesMaster, ClothesBase, m_Data, m_Slaves)
FIELDS(ClothesSlave, ClothesBase, m_Master)

void ClothesBase::CreationStep() {
    DressMannequins();
    SetPacked(true);
}

const ClothesMaster* ClothesBase::FindMaster() const {
    const ClothesMaster* master = GetMaster() ? GetMaster()->Get<ClothesMaster>() : nullptr;
    return master && master->GetData() ? master : nullptr;
}

void ClothesBase::DressMannequins() {
    const ClothesMaster* master = FindMaster();
    if (!master) return;
    const DataClothes& pose = *master->GetData();
    ForEach<CharacterScelet>(In::Below, [&](CharacterScelet& mannequin) {
        for (ClothesType type : m_Types) ClothesMethods::ApplyClothes(mannequin, pose, type, pose.m_AllowPantsUp);
    });
}

void ClothesBase::ShowForms(bool packed, bool worn) {
    if (m_PackedObject) m_PackedObject->SetActive(packed);
    if (m_SuitParts) m_SuitParts->SetActive(worn);
}

void ClothesBase::SetPacked(bool packed) {
    m_Packed = packed;
    const std::string key = std::to_string(HashCode());
    EnableAllPhysics(false, key);
    RunChilds<PhysicsBody>([&key](PhysicsBody& body) { body.EnableBy(true, key); });
}

void ClothesBase::EnableAllPhysics(bool e, const std::string& owner) {
    ShowForms(true, true);
    RunChilds<PhysicsBody>([&](PhysicsBody& body) { body.EnableBy(e, owner); });
    ShowForms(m_Packed, !m_Packed);
}

void ClothesBase::ActionDown(Vector3 mousePosition, int index) {
    SetPacked(false);
    InteractableObject::ActionDown(mousePosition, index);
}

void ClothesBase::ActionUp(Vector3 mousePosition) {
    SetPacked(true);
    InteractableObject::ActionUp(mousePosition);
}

void ClothesBase::ColliderInteractsOnActionUp(PhysicsBody& p, bool pInitiator) {
    if (pInitiator || m_ClothesUsed) return;
    auto* wearer = p.GetRoot().Get<CharacterClothes>();
    if (!wearer) return;
    auto dress = [item = Ref(this), target = Ref(wearer)] { item->ApplyClothes(*target); };
    AddInteraction(*this, *wearer, dress, wearer->Host().Position().z);
}

void ClothesBase::ApplyClothes(CharacterClothes& characterClothes) {
    if (characterClothes.ApplyClothes(*this, m_Types)) PostApplyClothes(characterClothes);
}

void ClothesBase::PostApplyClothes(CharacterClothes& characterClothes) {
    m_ClothesUsed = true;
    characterClothes.Run<CharacterAnimationSetEmotions>(
        [](CharacterAnimationSetEmotions& face) { face.PlayEmotion(ExpressionType::Positive, SmileDelaySeconds); });
    Run<BehaviourModelBase>([](BehaviourModelBase& model) { model.CreatePlacementModel("", ""); });
    ProjectMisc::SafeDestroyObject(&Host());
}

SceneObject* ClothesMaster::GetBaseSlave(ClothesType t) const {
    const std::vector<ClothesType>& types = GetTypes();
    for (size_t i = 0; i < std::min(types.size(), m_Slaves.size()); i++)
        if (types[i] == t) return m_Slaves[i].Get();
    return nullptr;
}

COMPONENTS(ClothesMaster, ClothesSlave)

} // namespace game
