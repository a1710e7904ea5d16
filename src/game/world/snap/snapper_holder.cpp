#include "game/world/snap/snapper_holder.h"

#include "engine/objects/component_class.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_base.h"
#include "game/world/objects/object_flip.h"
#include "game/world/placement/gravity_placement_model.h"
#include "game/world/registry/object_registries.h"
#include "game/world/registry/project_misc.h"
#include "game/world/snap/data_snapper_holder.h"
#include "game/world/snap/passengers.h"
#include "game/world/snap/snapper.h"
#include "library/core/log.h"
#include "library/core/random_picks.h"
#include "library/core/transform_exts.h"

#include <algorithm>

namespace game {

FIELDS(SnapperHolder, InteractableObjectWithParameters, m_SnapTransforms, m_SnapToClosest, m_SnapTransformName,
       m_ConcurentSnapperHolders, m_Flip, OnSnapped)
FIELDS(StaticSnapperSave, InteractableObject, m_Snapper)

// ---- contents

DataSnapperHolder* SnapperHolder::Parameters() const { return GetConvertedParameters<DataSnapperHolder>(); }

std::vector<Snapper*> SnapperHolder::GetSnappedSnappers() const {
    std::vector<Snapper*> snapped;
    for (Ref<SceneObject> spot : m_SnapTransforms) {
        Snapper* found = nullptr;
        if (!spot) Log::Debug(GetClass().name + " " + Host().Name());
        for (size_t i = 0; spot && !found && i < spot->Children().size(); i++) found = spot->Child(i)->Get<Snapper>();
        snapped.push_back(found);
    }
    return snapped;
}

Snapper* SnapperHolder::GetAnySnappedSnapper() const {
    for (Snapper* snapper : GetSnappedSnappers())
        if (snapper) return snapper;
    return nullptr;
}

int SnapperHolder::GetSnappedCount() const {
    auto snapped = GetSnappedSnappers();
    return static_cast<int>(snapped.size() - static_cast<size_t>(std::ranges::count(snapped, nullptr)));
}

SceneObject* SnapperHolder::GetSnapTransform(int index) const {
    return index >= 0 && index < static_cast<int>(m_SnapTransforms.size())
               ? m_SnapTransforms[static_cast<size_t>(index)].Get()
               : nullptr;
}

void SnapperHolder::MoveChildTransforms(SceneObject& destination, SceneObject& source) {
    float depth = destination.LocalPosition().z;
    Misc::TransformCopy pose;
    pose.TakeCopy(source);
    pose.GiveCopy(destination);
    for (Ref<SceneObject> child : Misc::GetChildTransforms(&source)) child->SetParent(&destination);
    Vector3 place = destination.LocalPosition();
    destination.SetLocalPosition({place.x, place.y, depth});
}

// ---- accepted objects

bool SnapperHolder::CanSnap(Snapper& snapper) {
    if (!snapper.CanBeSnapped(*this) || snapper.GetSnapperHolder()) return false;
    if (!CanSnapOnlyObjectTest(snapper) || GetFreeSpotIndex(nullptr) == -1) return false;
    ObjectBase *own = GetParentObject(), *other = snapper.GetParentObject();
    if (!own || !other) {
        Log::Debug(Description() + " " + Host().Name());
        return false;
    }
    if (own->Host().IsBelow(other->Host())) return false; // a basket can't go into itself
    if (!TakesPassengers() && HasPassengers(other->Host())) return false;
    for (Ref<SnapperHolder> concurrent : m_ConcurentSnapperHolders)
        if (concurrent && concurrent->GetAnySnappedSnapper()) return false;
    bool shared = false;
    Run<SnapperHolder>([&](SnapperHolder& holder) { shared |= &holder != this && holder.GetAnySnappedSnapper(); });
    return !shared;
}

bool SnapperHolder::CanSnapOnlyObjectTest(Snapper& snapper) const {
    DataSnapperHolder* data = Parameters();
    if (!data) return false;
    auto holds = [](const std::vector<std::string>& list, const std::string& text) {
        return std::ranges::find(list, text) != list.end();
    };
    const SceneObject& object = snapper.Host();
    return holds(data->m_SnapTags, object.m_Tag) || holds(data->m_SnapNames, ProjectMisc::TruncateId(object.Name()));
}

int SnapperHolder::GetFreeSpotIndex(Snapper* snapper) {
    std::vector<Snapper*> snapped = GetSnappedSnappers();
    std::vector<int> free;
    for (size_t i = 0; i < snapped.size(); i++)
        if (!snapped[i] && m_SnapTransforms[i]) free.push_back(static_cast<int>(i));
    if (free.empty()) return -1;
    if (!m_SnapToClosest || !snapper) return RandomItem(free);
    Vector2 here = snapper->Host().Position().XY();
    return *std::ranges::min_element(free, {},
                                     [&](int i) { return Distance(here, GetSnapTransform(i)->Position().XY()); });
}

// ---- snapping

void SnapperHolder::Snap(Snapper& snapper) {
    int i = GetFreeSpotIndex(&snapper);
    SceneObject* spot = GetSnapTransform(i);
    if (!spot) {
        std::string text = "SnapperHolder. Snap index " + std::to_string(i);
        Log::Debug(text + " " + Host().Name() + " " + snapper.Host().Name());
        Log::Exception(std::make_exception_ptr(Exception("HIDDEN. " + text)));
        return;
    }
    snapper.OnSnapped(*this, *spot, true);
    SnapSilent(snapper);
    OnSnapped();
    Snapped();
}

void SnapperHolder::FastSnap(Snapper& snapper) {
    int i = GetFreeSpotIndex(&snapper);
    SceneObject* spot = GetSnapTransform(i);
    if (!spot) return Snap(snapper); // which reports the error
    snapper.OnFastSnapped(*this, *spot, false);
    SnapSilent(snapper);
    snapper.RunChilds<BehaviourModelBase>([](BehaviourModelBase& model) { model.InstantFinalization(); });
}

void SnapperHolder::SnapSilent(Snapper& snapper) {
    if (m_Flip != SnapperHolderFlip::NoAction)
        snapper.Run<ObjectFlip>([this](ObjectFlip& flip) { flip.SetFlip(m_Flip == SnapperHolderFlip::Flip); });
    SnappedCount.value(GetSnappedCount());
}

void SnapperHolder::PostLoad() {
    std::vector<Snapper*> snapped = GetSnappedSnappers();
    for (size_t i = snapped.size(); i-- > 0;) {
        if (!snapped[i]) continue;
        snapped[i]->OnSnappedSilent(*this);
        SnapSilent(*snapped[i]);
        snapped[i]->PostLoad();
    }
}

// ---- releasing

void SnapperHolder::Release(Snapper& snapper) {
    snapper.OnReleased(*this);
    ObjectLeft();
}

void SnapperHolder::ObjectLeft() {
    if (int count = GetSnappedCount(); count != SnappedCount.value()) SnappedCount.value(count);
}

void SnapperHolder::ForcedRelease(Snapper& snapper) {
    Drop(snapper, std::make_shared<StandardForcedUnmountPlacementModelParams>(snapper.Host().Position()));
}

void SnapperHolder::ReleaseForced() {
    for (Snapper* snapper : GetSnappedSnappers())
        if (snapper) ReleaseForced(*snapper);
}

void SnapperHolder::ReleaseForced(Snapper& snapper) { Drop(snapper, nullptr); }

void SnapperHolder::Drop(Snapper& snapper, PlacementParamsPtr parameters) {
    Release(snapper);
    snapper.Run<BehaviourModelBase>([&parameters](BehaviourModelBase& model) {
        model.UnLockForced();
        model.CreatePlacementModel("PostDrag", "", parameters);
    });
    ObjectLeft(); // only now
}

// ---- effects

void SnapperHolder::PlayEffects(Snapper& snapper) {
    PlayDefaultSound(snapper.Host());
    PlayDefaultParticles(snapper.Host());
}

std::shared_ptr<AudioElement> SnapperHolder::PlayDefaultSound(SceneObject&) {
    return Parameters() ? Parameters()->m_AudioPlayer.Play(&Host()) : nullptr;
}

SceneObject* SnapperHolder::PlayDefaultParticles(SceneObject& snapper) {
    Vector3 inFront = snapper.Position() - Vector3(0, 0, 1);
    return Parameters() ? Parameters()->m_EffectPlayer.Play(nullptr, inFront) : nullptr;
}

// ---- saving

StatePtr StaticSnapperSave::GetState() {
    auto state = std::make_shared<StringMicroSaveData>();
    SnapperHolder* holder = m_Snapper ? m_Snapper->GetSnapperHolder() : nullptr;
    auto* root = holder ? dynamic_cast<StaticObject*>(holder->GetParentObject()) : nullptr;
    if (root) state->ValueS = root->GetId();
    return state;
}

bool StaticSnapperSave::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const StringMicroSaveData*>(&data);
    if (!state) return false;
    auto* registry = RegisterManager::Module<StaticObjectsRegistrator>();
    if (state->ValueS.empty() || !registry || !m_Snapper) return true;
    if (Ref<StaticObject> object = registry->GetObjectByKey(state->ValueS))
        object->RunChilds<SnapperHolder>([this](SnapperHolder& holder) {
            if (holder.CanSnap(*m_Snapper)) holder.FastSnap(*m_Snapper);
        });
    return true;
}

COMPONENTS(SnapperHolder, StaticSnapperSave)

} // namespace game
