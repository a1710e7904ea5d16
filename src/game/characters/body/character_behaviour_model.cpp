#include "game/characters/body/character_behaviour_model.h"

#include "game/characters/body/character_animator.h"
#include "game/characters/body/character_drag_animation_behaviour.h"
#include "game/characters/body/character_dragger.h"
#include "game/world/objects/object_pick_drop.h"
#include "library/core/motion/tween_entities.h"

namespace game {

namespace {
constexpr float DangleBlendSpeed = 5; // weight per second
constexpr float StraightenSeconds = 0.1f;
} // namespace

CharacterBehaviourModel::CharacterBehaviourModel() {
    Add("InputDown", Creates<InputCharacterDraggingPlacementModel>());
    Add("Snap", Creates<CharacterSnapPlacementModel>());
    Add("IdleGround", Creates<CharacterIdleStandingPlacementModel>());
}

void InputCharacterDraggingPlacementModel::Construct() {
    InputObjForGUIDraggingPlacementModel::Construct();
    SetDangling(true);
}

void InputCharacterDraggingPlacementModel::Destruct() {
    InputObjForGUIDraggingPlacementModel::Destruct();
    SetDangling(false);
}

void InputCharacterDraggingPlacementModel::SetDangling(bool dangling) {
    Run<CharacterAnimator>([dangling](CharacterAnimator& animator) {
        animator.SetLayerWeight(CharacterAnimatorLayer::Dragging, dangling ? 1 : 0, DangleBlendSpeed);
        animator.SetLayerWeight(CharacterAnimatorLayer::Legs, dangling ? 0 : 1, DangleBlendSpeed);
    });
}

void InputCharacterDraggingPlacementModel::Displace(Vector2 displace) {
    InputObjForGUIDraggingPlacementModel::Displace(displace);
    Run<CharacterDragger>([displace](CharacterDragger& dragger) { dragger.Displace(displace); });
}

void CharacterIdleStandingPlacementModel::Construct() {
    StandardIdlePlacementModel::Construct();
    Vector3 rotation;
    Run<ObjectPickDrop>([&rotation](ObjectPickDrop& pickDrop) { rotation = pickDrop.GetIdleRotation(); });
    TweenAdaptive::Begin(GetTransform())
        .Stop()
        .New<LocalScaleTA>()
        .Set(Vector3::One(), StraightenSeconds)
        .Next()
        .New<LocalRotationTA>()
        .Set(rotation, StraightenSeconds)
        .Next()
        .FinishMethod(WhenTweensFinish())
        .Go();
    RefreshActionAnimation();
}

void CharacterIdleStandingPlacementModel::RefreshActionAnimation() {
    CharacterDragAnimationBehaviour::ShowIdlePose(GetTransform());
}

COMPONENTS(CharacterBehaviourModel)

} // namespace game
