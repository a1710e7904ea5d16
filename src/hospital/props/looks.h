#pragma once

#include "engine/objects/scene_object.h"
#include "game/things/placement/idle_placement_model.h"

// For props that have several looks, one child object for each.
namespace hospital {

// Activates the look with this index and deactivates the others: all of them if there is no such index.
void ShowOnly(const Refs<SceneObject>& looks, int index);

// A placement model that calls Behaviour::SetResting with true when it begins and with false when it ends.
template <class Behaviour, class Base = StandardIdlePlacementModel>
class RestingLookPlacementModel final : public Base {
public:
    void Construct() override {
        Base::Construct();
        SetResting(true);
    }
    void Destruct() override {
        Base::Destruct();
        SetResting(false);
    }

private:
    void SetResting(bool resting) const {
        if (auto* behaviour = dynamic_cast<Behaviour*>(this->GetParent().Get())) behaviour->SetResting(resting);
    }
};

} // namespace hospital
