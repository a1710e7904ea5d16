#include "game/abilities/holders/unlimited_holder.h"

#include "engine/maths/random.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_bottom.h"
#include "game/world/physics/bodies_below.h"
#include "game/world/selection/character_base.h"
#include "game/world/snap/passengers.h"
#include "game/world/snap/snapper.h"
#include "library/core/motion/tween_entities.h"
#include "library/core/transform_exts.h"

namespace game {

namespace {

constexpr float ScaleSeconds = 0.5f;
constexpr float NarrowWidth = 0.75f; // narrower objects lie anywhere in a spot's width
constexpr float FittedDepthScale = 0.1f;
constexpr float StackStep = 0.001f; // units of depth

} // namespace

FIELDS(UnlimitedSnapperHolder, SnapperHolder, m_VisibleCount, m_Step, m_LocalScaleForClonesZ, m_StackTranform)
FIELDS(WidthUnlimitedSnapperHolder, UnlimitedSnapperHolder, m_Width, m_AcceptableWidth)

void UnlimitedSnapperHolder::CreationStep() {
    for (size_t count = m_SnapTransforms.size(); count > 0 && std::cmp_less(count, m_VisibleCount); count++) {
        SceneObject& last = *m_SnapTransforms[count - 1];
        SceneObject& clone = World::Copy(last, last.Parent());
        clone.SetName(m_SnapTransforms[0]->Name() + "_" + std::to_string(count));
        clone.SetLocalPosition(last.LocalPosition() - Vector3(0, 0, m_Step));
        m_SnapTransforms.push_back(&clone);
    }
    for (Ref<SceneObject> spot : m_SnapTransforms) spot->SetLocalScale({1, 1, m_LocalScaleForClonesZ});
}

void UnlimitedSnapperHolder::PostLoad() {
    for (SceneObject* stacked : m_StackTranform->Children())
        if (auto* snapper = stacked->Get<Snapper>()) snapper->OnSnappedSilent(*this);
    for (Snapper* snapper : GetSnappedSnappers()) {
        if (!snapper) continue;
        snapper->OnSnappedSilent(*this);
        SnapperHolder::SnapSilent(*snapper); // without the overflow
        snapper->PostLoad();
    }
    RestoreQueue();
    EnableBodiesBelow(*m_StackTranform, false, *this);
    // An older version may have let somebody ride in here, and out of sight.
    for (Snapper* snapper : m_StackTranform->All<Snapper>(In::Below))
        if (snapper->GetSnapperHolder() == this && HasPassengers(snapper->Host())) ForcedRelease(*snapper);
}

void UnlimitedSnapperHolder::Settle() {
    FinishScalers();
    RestoreQueue();
    FinishScalers(); // for an object that has come back from the stack
}

void UnlimitedSnapperHolder::SnapSilent(Snapper& snapper) {
    SnapperHolder::SnapSilent(snapper);
    if (GetFreeSpotIndex(nullptr) == -1) MoveToStack();
}

void UnlimitedSnapperHolder::ObjectLeft() {
    SnapperHolder::ObjectLeft();
    RestoreQueue();
}

void UnlimitedSnapperHolder::ForcedRelease(Snapper& snapper) {
    EnableBodiesBelow(snapper.Host(), true, *this);
    m_ScaleIns.Remove(&snapper);
    SnapperHolder::ForcedRelease(snapper);
}

// ---- the queue

void UnlimitedSnapperHolder::RestoreQueue() {
    size_t taken = 0;
    for (Ref<SceneObject> spot : m_SnapTransforms) {
        if (spot->Children().empty()) continue;
        if (Ref<SceneObject> front = m_SnapTransforms[taken++]; front != spot) MoveChildTransforms(*front, *spot);
    }
    for (; taken + 1 < m_SnapTransforms.size() && TopOfStack(); taken++) {
        for (size_t i = taken; i > 0; i--) MoveChildTransforms(*m_SnapTransforms[i], *m_SnapTransforms[i - 1]);
        RestoreObjectFromStack(*TopOfStack(), *m_SnapTransforms[0]);
    }
}

// Returns the nearest: a load changes the order of children, but not their depth.
Snapper* UnlimitedSnapperHolder::TopOfStack() const {
    Snapper* top = nullptr;
    for (SceneObject* stacked : m_StackTranform->Children())
        if (auto* snapper = stacked->Get<Snapper>())
            if (!top || stacked->LocalPosition().z <= top->Host().LocalPosition().z) top = snapper;
    return top;
}

// ---- shrinking and growing

void UnlimitedSnapperHolder::MoveToStack() {
    // If it is still growing, it shrinks from its present size.
    if (Snapper* first = GetSnappedSnappers()[0]; m_ScaleIns.Remove(first)) TweenAdaptive::Begin(first->Host()).Stop();

    SceneObject& container = World::Create("ScaleOut", m_StackTranform.Get());
    MoveChildTransforms(container, *m_SnapTransforms[0]);
    EnableBodiesBelow(*m_StackTranform, false, *this);
    TweenAdaptive::Begin(container)
        .New<LocalPositionTA>()
        .Set({}, ScaleSeconds)
        .Next()
        .New<LocalScaleTA>()
        .Set({}, ScaleSeconds)
        .Next()
        .FinishMethod([holder = Ref(this), container = Ref(&container)] {
            if (!holder) return;
            holder->ScaleOutFinished(*container);
            holder->RestoreQueue(); // an object may have left meanwhile
        })
        .Go();
    m_ScaleOuts.push_back(&container);
    RestoreQueue();
}

void UnlimitedSnapperHolder::ScaleOutFinished(SceneObject& container) {
    Snapper* top = TopOfStack();
    float depth = top ? top->Host().LocalPosition().z - StackStep : 0;
    for (Ref<SceneObject> object : Misc::GetChildTransforms(&container)) {
        // A snap that ended later would bring the object back to full size.
        object->ForEach<BehaviourModelBase>(In::Object, [](BehaviourModelBase& model) { model.InstantFinalization(); });
        object->SetParent(m_StackTranform.Get(), Keep::Local);
        object->SetLocalPosition({0, 0, depth});
        object->SetLocalScale({});
    }
    m_ScaleOuts.Remove(&container);
    TweenAdaptive::Begin(container).Stop();
    World::Destroy(&container);
}

void UnlimitedSnapperHolder::RestoreObjectFromStack(Snapper& snapper, SceneObject& spot) {
    snapper.Host().SetParent(&spot);
    TweenAdaptive::Begin(snapper.Host())
        .Stop()
        .New<LocalRotationTA>()
        .Set(snapper.GetRotationOffset(*this), ScaleSeconds)
        .Next()
        .New<LocalPositionTA>()
        .Set(RestingPosition(snapper), ScaleSeconds)
        .Next()
        .New<LocalScaleTA>()
        .Set(Vector3::One(), ScaleSeconds)
        .Next()
        .FinishMethod([holder = Ref(this), snapper = Ref(&snapper)] {
            if (holder) holder->ScaleInFinished(*snapper);
        })
        .Go();
    m_ScaleIns.push_back(&snapper);
}

void UnlimitedSnapperHolder::ScaleInFinished(Snapper& snapper) {
    m_ScaleIns.Remove(&snapper);
    TweenAdaptive::Begin(snapper.Host()).Stop();
    Seat(snapper);
    EnableBodiesBelow(snapper.Host(), true, *this);
}

// The offset of a marked point can't be measured at scale 0.
Vector3 UnlimitedSnapperHolder::RestingPosition(Snapper& snapper) {
    Vector3 scale = snapper.Host().LocalScale();
    snapper.Host().SetLocalScale(Vector3::One());
    Vector3 offset = snapper.GetPositionOffset(*this);
    snapper.Host().SetLocalScale(scale);
    return offset;
}

void UnlimitedSnapperHolder::Seat(Snapper& snapper) {
    SceneObject& object = snapper.Host();
    object.SetLocalScale(Vector3::One());
    object.SetLocalPosition(snapper.GetPositionOffset(*this));
    object.SetLocalAngles(snapper.GetRotationOffset(*this));
}

void UnlimitedSnapperHolder::FinishScalers() {
    for (Ref<SceneObject> container : std::exchange(m_ScaleOuts, {}))
        if (container) ScaleOutFinished(*container);
    for (Ref<Snapper> snapper : std::exchange(m_ScaleIns, {}))
        if (snapper) ScaleInFinished(*snapper);
}

// ---- fitting

// Saves hold an object's spot, but not how the spot was fitted.
void WidthUnlimitedSnapperHolder::PostLoad() {
    UnlimitedSnapperHolder::PostLoad();
    for (Snapper* snapper : GetSnappedSnappers()) {
        if (!snapper) continue;
        SetHolderPositionAndScale(*snapper);
        Seat(*snapper);
    }
}

bool WidthUnlimitedSnapperHolder::CanSnap(Snapper& snapper) {
    auto* bottom = snapper.Get<ObjectBottom>();
    return bottom && bottom->GetWidth() <= m_AcceptableWidth && SnapperHolder::CanSnap(snapper);
}

void WidthUnlimitedSnapperHolder::SnapSilent(Snapper& snapper) {
    UnlimitedSnapperHolder::SnapSilent(snapper);
    SetHolderPositionAndScale(snapper);
}

void WidthUnlimitedSnapperHolder::RestoreObjectFromStack(Snapper& snapper, SceneObject& spot) {
    UnlimitedSnapperHolder::RestoreObjectFromStack(snapper, spot);
    SetHolderPositionAndScale(snapper);
}

WidthUnlimitedSnapperHolder::Fit WidthUnlimitedSnapperHolder::GetPositionAndScale(const Snapper& snapper) const {
    auto* bottom = snapper.Get<ObjectBottom>();
    float width = bottom ? bottom->GetWidth() : m_Width;
    if (width > m_Width) return {m_Width / width, 0};
    float play = (m_Width - width) / 2;
    if (width < NarrowWidth) return {1, Random::Game().Between(-play, play)};
    // Left, middle or right: always the same place for the same object, and each for as many toys.
    int side = static_cast<int>(snapper.Host().Name().size() % 3) - 1;
    return {1, play * static_cast<float>(side)};
}

void WidthUnlimitedSnapperHolder::SetHolderPositionAndScale(Snapper& snapper) {
    SceneObject& spot = *snapper.Host().Parent();
    if (!m_SnapTransforms.Contains(&spot)) return; // it has gone straight on to the stack
    Fit fit = GetPositionAndScale(snapper);
    Refs<SceneObject> children = Misc::GetChildTransforms(&spot);
    for (Ref<SceneObject> child : children) child->SetParent(spot.Parent());
    spot.SetLocalScale({fit.scale, fit.scale, FittedDepthScale});
    spot.SetLocalPosition({fit.positionX, spot.LocalPosition().y, spot.LocalPosition().z});
    for (Ref<SceneObject> child : children) child->SetParent(&spot);
}

bool UnlimitedAnySnapperHolder::CanSnapOnlyObjectTest(Snapper& snapper) const { return !snapper.Get<CharacterBase>(); }

COMPONENTS(UnlimitedSnapperHolder, WidthUnlimitedSnapperHolder, UnlimitedAnySnapperHolder)

} // namespace game
