#pragma once

#include "engine/data/data_asset.h"
#include "engine/objects/component.h"
#include "layers.h"

namespace game {

class MapCloudSettings final : public DataAsset {
public:
    float FlyDuration() const { return flyDuration; }
    float MinSize() const { return minSize; }
    float MaxSize() const { return maxSize; }
    float FlyRangeMin() const { return flyRangeMin; }
    float FlyRangeMax() const { return flyRangeMax; }
    void Fields(FieldList&) override;

private:
    float flyDuration = 25; // seconds for one crossing
    float minSize = 0.9f, maxSize = 1.1f;
    float flyRangeMin = -16, flyRangeMax = 16; // local x
};

// Crosses the sky from left to right, beginning where its template has it, and comes back at another size.
class MapCloud final : public Component {
public:
    void CreationStep() override;
    void FrameStep() override;
    void Resize();
    void Fields(FieldList&) override;

private:
    Ref<MapCloudSettings> _settings;
    float timer = 0; // seconds into the crossing
};

} // namespace game
