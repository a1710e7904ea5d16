#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace game {

// Sets the volume of a floor's ambience, played by its object's source, by how much of the floor is in view: during a
// ride, the floors cross-fade.
class FloorAmbience final : public Component {
public:
    void FrameStep() override;
};

} // namespace game
