#pragma once

#include "engine/motion/animator_controller.h"
#include "layers.h"

#include <string>
#include <vector>

namespace library {

// On a state of an animator: each time it is entered, a parameter gets the next of the numbers from 0 to `maxValue`, in
// an order drawn anew for each round. So idle moves take turns, and none is missed for long.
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
