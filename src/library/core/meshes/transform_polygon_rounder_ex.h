#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace library {

// Doubles the corners of an outline whose points are the children: a new one on a smooth curve between each two.
class TransformPolygonRounderEx : public AdvancedSceneBehaviour {
public:
    void Round();
    void Operations(OperationList& list) override;
};

} // namespace library
