#pragma once

#include "engine/objects/component.h"
#include "layers.h"

// These hold their object in a state each frame, whatever its parents do.
namespace library {

class KeepRotationAsIdentity : public Component {
public:
    void FrameStep() override;
};

// A world scale of 1.
class KeepScaleIdentity : public Component {
public:
    void FrameStep() override;
};

// Never seen mirrored: for a text below what flips.
class KeepScalePositive : public Component {
public:
    void FrameStep() override;
};

} // namespace library
