#pragma once

#include "engine/objects/component.h"
#include "layers.h"

// Components that restore a property of their object in each frame, whatever its parents do.
namespace library {

class KeepRotationAsIdentity : public Component {
public:
    void FrameStep() override;
};

// Keeps a world scale of 1.
class KeepScaleIdentity : public Component {
public:
    void FrameStep() override;
};

// Keeps its object unmirrored: for a text under a parent that flips.
class KeepScalePositive : public Component {
public:
    void FrameStep() override;
};

} // namespace library
