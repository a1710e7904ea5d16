#include "game/screens/map/decoration/map_cloud.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/data_class.h"
#include "library/core/geometry/vectors.h"
#include "library/core/random.h"

namespace game {

FIELDS(MapCloudSettings, DataAsset, flyDuration, minSize, maxSize, flyRangeMin, flyRangeMax)
FIELDS(MapCloud, Component, _settings)

void MapCloud::CreationStep() {
    Resize();
    float travelled = Host().LocalPosition().x + std::abs(_settings->FlyRangeMin());
    timer = _settings->FlyDuration() * travelled / (2 * std::abs(_settings->FlyRangeMax()));
}

void MapCloud::Resize() {
    Host().SetLocalScale(Vector3::One() * Misc::Random(_settings->MinSize(), _settings->MaxSize()));
}

void MapCloud::FrameStep() {
    timer += Time::Delta();
    if (timer >= _settings->FlyDuration()) {
        timer = 0;
        Resize();
    }
    float part = Clamp01(timer / _settings->FlyDuration());
    Vectors::SetLocalPositionX(Host(), Lerp(_settings->FlyRangeMin(), _settings->FlyRangeMax(), part));
}

COMPONENTS(MapCloud)
RECORDS(MapCloudSettings)

} // namespace game
