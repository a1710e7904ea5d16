#include "game/characters/eating/mouth_eater.h"

#include "engine/basics/time.h"
#include "engine/objects/operations.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/face/character_emotions.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "game/characters/health/pill_box.h"
#include "game/characters/mounts/character_trigger.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/physics/physics_body.h"
#include "game/world/placement/leaving_placement_models.h"
#include "library/core/log.h"
#include "services/analytics/analytics.h"

#include <algorithm>

namespace game {

namespace {

constexpr float CloseAfterSeconds = 0.5f; // after the food has left
constexpr float ChewBusySeconds = 2;
constexpr float SmileSeconds = 3;
constexpr float CrumbsLingerSeconds = 1;
constexpr float CrumbsInFront = 0.5f; // units of depth
constexpr float SwallowedScale = 0.05f;

using enum CharacterEmotionsLoop;

} // namespace

const std::vector<FoodType>* EatingDic::Find(std::string_view mouth) {
    static const std::vector<FoodType> everything{FoodType::Vegetable, FoodType::Fruit, FoodType::Candy,
                                                  FoodType::Medicine};
    return mouth == "CharacterEater" ? &everything : nullptr;
}

FIELDS(MouthEater, InteractableObject, m_EatParticle, m_EatParticleOffset, m_FoodOutside, m_DynamicObject,
       isHappyAfterEat)
OPERATIONS(MouthEater, InteractableObject, DelayedOpen, DelayedNegative, SetAsMagicMouth)

template <class F>
void MouthEater::RunOnFaces(F&& f) const {
    Misc::Run<CharacterEmotionsBase>(GetParentObject(), f);
}

void MouthEater::FirstFrameStep() {
    if (const auto* liked = EatingDic::Find(Host().Name()))
        m_FoodLiked = *liked;
    else
        Log::Debug("Mouth not found " + Host().Name());
}

void MouthEater::SetAsMagicMouth() {
    if (const auto* liked = EatingDic::Find("MagicEater")) m_FoodLiked = *liked;
}

bool MouthEater::CanEat(SceneObject& go) {
    ObjectBase* character = GetParentObject();
    return go.m_Tag == "Food" && go.Get<ObjectFood>() && !(character && IsFlagOn<EatAsSnappedProperty>(*character));
}

bool MouthEater::IsFoodLiked(const std::vector<FoodType>& types) const {
    return std::ranges::find_first_of(types, m_FoodLiked) != types.end();
}

// Ignores destroyed food, whose exit may never be reported.
bool MouthEater::HasCandidates() const {
    return std::ranges::any_of(m_EatCandidates, [](Ref<SceneObject> food) { return food.Alive(); });
}

bool MouthEater::IsBusy() const { return HasCandidates() || Time::Now() < m_EatStartTime + ChewBusySeconds; }

void MouthEater::DelayedOpen() {
    RunOnFaces([](CharacterEmotionsBase& face) { face.PlayEmotion(ExpressionType::Null, NoLoop); });
}

void MouthEater::DelayedNegative() { MouthEater::DelayedOpen(); }

void MouthEater::ColliderEnters(PhysicsBody& p, PhysicsBody&) {
    SceneObject& food = p.GetRoot();
    auto* dragged = food.Get<DynamicObject>();
    if (!dragged || !dragged->IsPressed() || !CanEat(food)) return;
    bool liked = IsFoodLiked(food.Get<ObjectFood>()->GetFoodTypes());
    m_EatCandidates.RemoveDead();
    if (liked && !m_EatCandidates.Contains(&food)) m_EatCandidates.push_back(&food);
    RunOnFaces([liked](CharacterEmotionsBase& face) {
        face.PlayEmotion(ExpressionType::Open, liked ? LoopOnlyAnimation : NoLoop);
    });
}

void MouthEater::ColliderExits(PhysicsBody& p, PhysicsBody&) {
    SceneObject& food = p.GetRoot();
    if (!m_EatCandidates.Remove(&food) || !CanEat(food) || HasCandidates()) return;
    RunOnFaces([](CharacterEmotionsBase& face) { face.PlayEmotion(ExpressionType::Null, CloseAfterSeconds); });
}

void MouthEater::ColliderInteractsOnActionUp(PhysicsBody& p, bool pInitiator) {
    auto* food = p.GetRoot().Get<ObjectFood>();
    if (!pInitiator || !food) return;
    auto take = [mouth = Ref(this), item = Ref(&food->Host()), liked = IsFoodLiked(food->GetFoodTypes())] {
        if (liked) return mouth->EatFood(*item, 0);
        ObjectBase* character = mouth->GetParentObject();
        DropAtFeet(*item, character ? character->Host() : mouth->Host());
    };
    AddInteraction(*food, *this, take, Host().Position().z);
    if (m_DynamicObject) m_DynamicObject->LogCharacterAction("Eat");
}

void MouthEater::EatFood(SceneObject& go, float delay) {
    auto* food = go.Get<ObjectFood>();
    if (food && go.Get<BehaviourModelBase>()) Swallow(*food, delay);
    Run<MouthEaterResolve>([](MouthEaterResolve& hook) { hook.Resolve(); });
}

void MouthEater::Swallow(ObjectFood& food, float delay) {
    Color color = food.GetColor();
    OnMouthEat.Push(&food);
    if (m_FoodOutside) Chew(color);
    HealWith(food);
    Action<> vanished = [mouth = Ref(this), color] {
        if (mouth && !mouth->m_FoodOutside) mouth->Chew(color);
    };
    auto params = std::make_shared<StandardMoveShrinkDestroyPlacementModelParams>(&Host(), Vector3(), Vector3(),
                                                                                  SwallowedScale, vanished, delay);
    food.Get<BehaviourModelBase>()->CreatePlacementModel("ShrinkDestroy", "", params);
}

void MouthEater::HealWith(const ObjectFood& food) {
    auto* pill = food.Get<PillBox>();
    ObjectBase* character = GetParentObject();
    auto* health = character ? character->Get<CharacterVirusInfectionManager>() : nullptr;
    if (!pill || !health || !std::ranges::count(food.GetFoodTypes(), FoodType::Medicine)) return;
    health->Heal(pill->Type(), true);
    Analytics::instance().LogEvent("C_CharacterHealWithPill");
}

void MouthEater::Chew(Color color) {
    RunOnFaces([&](CharacterEmotionsBase& face) {
        float seconds = face.PlayEmotion(ExpressionType::Eat, NoLoop);
        PlayCrumbs(color, seconds);
        if (isHappyAfterEat) SmileAfterMeal(this, &face, seconds).Forget();
    });
}

// A task, not a routine of the face: the next expression would cancel that. A second helping is more important.
Task<> MouthEater::SmileAfterMeal(Ref<MouthEater> mouth, Ref<CharacterEmotionsBase> face, float chewSeconds) {
    double meal = mouth->m_EatStartTime;
    auto isOver = [&] { return !mouth || !face || mouth->HasCandidates() || mouth->m_EatStartTime != meal; };
    co_await After(chewSeconds);
    if (isOver()) co_return;
    face->PlayEmotion(ExpressionType::Positive, LoopOnlyAnimation);
    co_await After(SmileSeconds);
    // Played once, it has no voice, and so gives way to the background a second later.
    if (!isOver()) face->PlayEmotion(ExpressionType::Neutral_Background, NoLoop);
}

void MouthEater::PlayCrumbs(Color color, float seconds) {
    if (!(seconds > 0)) return Log::Error("Bad eat time");
    m_EatParticle.Play(&Host(), m_EatParticleOffset - Vector3(0, 0, CrumbsInFront));
    m_EatParticle.Durations(seconds, seconds + CrumbsLingerSeconds);
    m_EatParticle.SetColor(color);
    m_EatStartTime = Time::Now();
}

COMPONENTS(MouthEater, MouthEaterResolve)

} // namespace game
