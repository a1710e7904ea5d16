#include "game/screens/map/decoration/map_water.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "game/screens/map/map_camera_controll.h"
#include "library/core/log.h"
#include "library/core/random.h"
#include "library/core/random_picks.h"

namespace game {

namespace {
constexpr float MinFlyingHeight = 0.01f;
}

FIELDS(MapShip, AdvancedSceneBehaviour, m_ShipTopWater, m_ShipTopAir)
FIELDS(MapUpDown, Component, m_Amplitude, m_Speed, m_Position)
FIELDS(MapIce, Component, m_Distance, m_Speed, m_Transform)
OPERATIONS(MapIce, Component, Childing)
FIELDS(MapSea, Component, m_Water, m_Land)
FIELDS(MapWaterStripes, Component, stripesSprite, spriteRenderer)

void MapShip::SetPosition(Vector3 position, float height) {
    bool onWater = height < MinFlyingHeight;
    if (float step = position.x - GetPosition().x; onWater && step != 0) {
        Vector3 scale = Host().LocalScale();
        Host().SetLocalScale({std::copysign(scale.x, step), scale.y, scale.z});
    }
    Host().SetPosition(position);
    m_ShipTopWater->SetActive(onWater);
    m_ShipTopAir->SetActive(!onWater);
}

void MapUpDown::CreationStep() { m_Time = Misc::Random(0.0f, 30.0f); }

void MapUpDown::FrameStep() {
    m_Time += Time::Delta() * m_Speed;
    Host().SetLocalPosition({m_Position.x, m_Amplitude * std::sin(m_Time), m_Position.z});
}

void MapIce::FirstFrameStep() { m_Time = Misc::Random(0.0f, 50.0f); }

void MapIce::FrameStep() {
    m_Time += Time::Delta() * m_Speed;
    m_Transform->SetLocalPosition(Vector3(0.1f * std::sin(m_Time), 0.5f * std::sin(1.2f * m_Time), 0) * m_Distance);
}

void MapIce::Childing() {
    auto* own = Get<SpriteRenderer>();
    m_Transform = &World::Create("Child", &Host());
    m_Transform->Add<SpriteRenderer>().m_Sprite = own ? own->m_Sprite : nullptr;
}

// After the camera and the island have moved.
void MapSea::LateFrameStep() {
    Rect view = MapCameraControll::Instance->GetCamera()->WorldView();
    auto onLand = [this](Vector2 corner) { return m_Land.Contains(Host().LocalPoint(corner).XY()); };
    m_Water->SetEnabled(!onLand(view.Min()) || !onLand(view.Max()));
}

void MapWaterStripes::CreationStep() {
    if (stripesSprite.empty()) return Log::Warning(Description() + " has no sprites");
    spriteRenderer->m_Sprite = RandomItem(stripesSprite);
}

COMPONENTS(MapShip, MapUpDown, MapIce, MapSea, MapWaterStripes)

} // namespace game
