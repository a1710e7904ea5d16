#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace library {

// Rounds the outline formed by the children: inserts a new corner between each two, on a smooth curve.
class TransformPolygonRounderEx : public AdvancedSceneBehaviour {
public:
    void Round();
    void Operations(OperationList& list) override;
};

} // namespace library
