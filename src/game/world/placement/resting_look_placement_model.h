#pragma once

#include "game/world/placement/idle_placement_model.h"

namespace game {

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

} // namespace game
