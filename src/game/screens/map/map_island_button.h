#pragma once

#include "engine/basics/enum_names.h"
#include "game/screens/map/map_click_collider.h"

namespace game {

enum class MapIslandButtonAdvancedCommand : int32_t { Shop, FreePlay, Play };
ENUM_NAMES(MapIslandButtonAdvancedCommand, Shop, FreePlay, Play)

// A place on the map. Controls on its object or its descendants forward their commands to it.
class MapIslandButtonBase : public MapClickCollider {
public:
    using MapClickCollider::Do;
    virtual void Do(MapIslandButtonAdvancedCommand /*command*/) {}
    virtual void SetZoom(float /*zoom*/) {}
    void Fields(FieldList&) override;

protected:
    int32_t m_ProjectIndex = 0; // identifies the place
};

// A control of such a place. It can grow as the camera zooms out, so that it stays easy to touch.
class MapIslandButtonAdvancedSlave final : public MapClickCollider {
public:
    void CreationStep() override;
    void Press() override;
    void Do() override;
    void SetZoom(float zoom);
    void Fields(FieldList&) override;

private:
    MapIslandButtonAdvancedCommand m_Command = MapIslandButtonAdvancedCommand::Shop;
    Ref<SceneObject> m_AutoScaleTransform;
    Vector3 m_InitialLocalScale;
};

// A floor of the hospital: its play command enters that floor.
class MapFloorButton final : public MapIslandButtonBase {
public:
    using MapIslandButtonBase::Do;
    void Do(MapIslandButtonAdvancedCommand command) override;
};

} // namespace game
