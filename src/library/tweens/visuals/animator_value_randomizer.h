#pragma once

#include "engine/motion/animator_controller.h"
#include "layers.h"

#include <string>
#include <vector>

namespace library {

// A behaviour for an animator state: on each entry, sets a parameter to the next of the numbers from 0 to `maxValue`,
// shuffled for each round. Idle animations thus take turns, and none is skipped for long.
class AnimatorValueRandomizer final : public StateBehaviour {
public:
    std::string parameterName;
    int32_t maxValue = 1;

    void SetRandomValue(Animator& animator);

    void EnterStep(Animator& animator, int layer) override;
    void Fields(FieldList& list) override;

private:
    std::vector<int32_t> _randomElementsArray;
    size_t _currentIndex = 0;
};

} // namespace library
