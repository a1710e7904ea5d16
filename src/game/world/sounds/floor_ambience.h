#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace game {

// Mixes the quiet sound of a floor, which its object's source plays, by how much of the floor is in view: on a ride one
// floor's passes into the next one's.
class FloorAmbience final : public Component {
public:
    void FrameStep() override;
};

} // namespace game
