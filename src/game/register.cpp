#include "game/register.h"

#include "engine/objects/component_class.h"
#include "game/actions/animation_properties_exporter.h"
#include "game/actions/audio_on_press.h"
#include "game/actions/audio_while_dragging.h"
#include "game/actions/base_action_container.h"
#include "game/actions/object_food.h"
#include "game/actions/play_from_animation.h"
#include "game/buttons/game_buttons.h"
#include "game/buttons/game_buttons_animator.h"
#include "game/buttons/gui_physics_body_dock.h"
#include "game/buttons/physics_button_rect.h"
#include "game/camera/camera_controll.h"
#include "game/camera/camera_floorer.h"
#include "game/camera/camera_parent_selector_mover.h"
#include "game/camera/camera_point_mover.h"
#include "game/camera/camera_user_mover.h"
#include "game/depth/zet_arranger_manager.h"
#include "game/drag/drag_objects_registrator.h"
#include "game/drag/drag_objects_sorting_manager.h"
#include "game/effects/particle_manager.h"
#include "game/elevator/elevator.h"
#include "game/elevator/elevators_registrator.h"
#include "game/frame/advanced_time_manager.h"
#include "game/frame/app.h"
#include "game/frame/destination_manager.h"
#include "game/frame/floors_manager.h"
#include "game/input/input_manager.h"
#include "game/intro/intro.h"
#include "game/landing/gravity_manager.h"
#include "game/map/gui_collider_sprites_based_dock.h"
#include "game/map/map.h"
#include "game/map/map_buttons.h"
#include "game/map/map_camera_controll.h"
#include "game/map/map_controls.h"
#include "game/map/map_island_button.h"
#include "game/materials/dynamic_materials_manager.h"
#include "game/objects/behaviour_model_base.h"
#include "game/objects/dynamic_object.h"
#include "game/objects/object_bottom.h"
#include "game/objects/object_flip.h"
#include "game/objects/object_pick_drop.h"
#include "game/objects/object_scaler.h"
#include "game/paths/pathfinding.h"
#include "game/physics/camera_physics_body.h"
#include "game/physics/physics_buttons.h"
#include "game/physics/physics_manager.h"
#include "game/physics/selection_bodies.h"
#include "game/registry/object_registries.h"
#include "game/registry/project_misc.h"
#include "game/resources/large_data_prefabs_manager.h"
#include "game/resources/prefabs_manager.h"
#include "game/save/registry_manager.h"
#include "game/save/share_files.h"
#include "game/snap/data_snapper_holder.h"
#include "game/snap/snapper.h"
#include "game/snap/snapper_holder.h"
#include "game/sounds/floor_ambience.h"
#include "game/sounds/project_sound_manager.h"
#include "game/states/application_start_manager.h"
#include "game/states/world_manager.h"
#include "game/tools/furnishing.h"
#include "library/tweens/visuals/object_sheduled_destructor.h"

namespace game {

void RegisterGame() {
    RegisterStateRecords();
    RegisterData<BehaviourModelBaseMicroSaveData>();
    RegisterData<DataSnapperHolder>();
    RegisterData<DataSnapperHolderAnimation>();

    // frame
    Register<App, ApplicationStartManager, OnApplicationStartClearSaves, Preloader, AdvancedTimeManager,
             DestinationManager, FloorsManager, InputManager, WorldManager, RegistryManager, PrefabsManager,
             LargeDataPrefabsManager, ParticleManager, ParticleResourcesRedirection, ProjectSoundManager, FloorAmbience,
             DynamicMaterialsManager, DynamicMaterialsManagerType, ProjectShareSaveManager, ProjectShareEntity>();
    Register<RegisterManager, DynamicObjectsRegistrator, StaticObjectsRegistrator, AllObjectsRegistrator,
             DragObjectsRegistrator, ElevatorsRegistrator>();
    Register<PhysicsManager, PhysicsSingleCircle, PhysicsCapsule, PhysicsPolygon, CameraPhysicsBody, PhysicsButton,
             PhysicsButtonCapsule, PhysicsButtonCollider, PhysicsSelectionBody, PhysicsSelectionMultiPointsBody>();

    // objects
    Register<DynamicObject, StaticObject, StandardDynamicBehaviourModel, StandardStaticBehaviourModel,
             StandardClickDragDynamicBehaviourModel, ObjectPickDrop, ObjectBottom, ObjectFlip, ObjectScaler, Snapper,
             SnapperHolder, StaticSnapperSave>();
    Register<DynamicPosition, StaticPosition, PositionHub, ZetArrangerManager, PrePostRenderPassForZetArrangerManager,
             DragObjectsSortingManager>();
    Register<GravityManager, GravityParentRedirect, GravityPassToRedirect, GravityOffshore,
             GravityOffshoreToRandomLine>();

    Register<BaseActionContainer, AudioOnDown, AudioOnUp, AudioLoopOnDown, AudioWhileDragging, AudioPlayFromAnimation,
             ParticlePlayFromAnimation, ObjectFood, AnimationPropertiesExporter>();

    // camera and map
    Register<CameraControll, CameraFloorer, CameraFloorerEntity, CameraUserMover, CameraPointMover,
             CameraPointMoverWithAudio, CameraParentSelectorMover, Elevator, Pathfinding, PathfindingEntity>();
    Register<PhysicsButtons, PhysicsButtonRect, GuiPhysicsBodyBasedTweenDock, GameButtonsAnimator, FloorUpButton,
             FloorDownButton, FloorButtonDoubleImages, MapButton>();
    Register<Intro, Map, MapBackground, MapButtons, ChooseFloorButton, MapCameraControll, ZoomButton, MapBack,
             MapZoomComponent, MapAudioMaster, MapDestroyOnPlay, MapClickCollider, MapIslandButtonBase,
             MapIslandButtonAdvancedSlave, MapFloorButton, GuiColliderSpritesBasedDock>();

    ObjectSheduledDestructor::Destroy = [](SceneObject& object) { ProjectMisc::SafeDestroyObject(&object); };
    RegisterFurnishing();
}

} // namespace game
