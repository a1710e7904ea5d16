#pragma once

#include "engine/objects/component.h"
#include "layers.h"

namespace library {

// Marks a picture as a sample for laying out a template. It is hidden in the game.
class SampleImage final : public Component {
public:
    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    Ref<SampleImage> _dontSetThisForValidatorToFindThis; // so that the check of the content lists forgotten samples
};

} // namespace library
