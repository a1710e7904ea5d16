#include "library/core/register.h"

#include "engine/objects/component_class.h"
#include "library/core/components/application_forwarders.h"
#include "library/core/components/comment_component.h"
#include "library/core/components/gyro_parallaxed.h"
#include "library/core/components/keepers.h"
#include "library/core/components/physics_center_rect.h"
#include "library/core/components/shear_transform.h"
#include "library/core/meshes/color_polygon_ex.h"
#include "library/core/meshes/line_on_transforms_ex.h"
#include "library/core/meshes/transform_polygon_rounder_ex.h"
#include "library/core/motion/opti_list_animation.h"
#include "library/core/motion/opti_moment_factor_animation.h"
#include "library/core/motion/opti_two_state_animation.h"
#include "library/core/motion/random_animation_time_and_speed.h"
#include "library/core/motion/tween_adaptive.h"
#include "library/core/zones/zone_manager.h"

namespace library {

void RegisterCore() {
    Register<CommentComponent, SpriteRendererSortingHelper, ShearTransform, PhysicsCenterRect>();
    Register<KeepRotationAsIdentity, KeepScaleIdentity, KeepScalePositive, GyroParallaxed>();
    Register<OnApplicationFocusForwarder, OnApplicationPauseForwarder, OnApplicationQuitForwarder>();
    Register<Zone, ZoneManager>();
    Register<LineOnTransformsEx, ColorPolygonEx, TransformPolygonRounderEx>();
    Register<TweenAdaptive, RandomAnimationTimeAndSpeed>();
    Register<OptiTwoStateAnimation, OptiMomentFactorAnimation, OptiListAnimation, OptiListAnimationBrefab>();
}

} // namespace library
