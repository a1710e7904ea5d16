/*
 * Hands out one number of a shuffled list at each entry into the state.
 */
#include "library/tweens/visuals/animator_value_randomizer.h"

#include "engine/motion/animator.h"
#include "engine/records/data_class.h"
#include "library/core/lists.h"

#include <numeric>

namespace library {

FIELDS(AnimatorValueRandomizer, StateBehaviour, parameterName, maxValue)

void AnimatorValueRandomizer::EnterStep(Animator& animator, int /*layer*/) { SetRandomValue(animator); }

void AnimatorValueRandomizer::SetRandomValue(Animator& animator) {
    // Also true at first, when the list is empty. A changed `maxValue` counts from the next round.
    if (_currentIndex == _randomElementsArray.size()) {
        // A maximum of 2 gives 0, 1 and 2; a negative one still gives a 0, so the list is never
        // empty.
        _randomElementsArray.resize(static_cast<size_t>(std::max(maxValue, 0)) + 1);
        std::iota(_randomElementsArray.begin(), _randomElementsArray.end(), 0);
        ListExtensions::Shuffle(_randomElementsArray);
        _currentIndex = 0;
    }
    animator.SetInt(parameterName, _randomElementsArray[_currentIndex++]);
}

RECORDS(AnimatorValueRandomizer)

} // namespace library
