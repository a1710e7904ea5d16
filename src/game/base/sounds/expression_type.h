#pragma once

#include "engine/basics/enum_names.h"

#include <cstdint>

namespace game {

// What a face can show. The name is also that of the clip or picture that shows it, and the end of its voice's key.
// `Null` goes back to the background expression.
enum class ExpressionType : int32_t {
    Positive,
    Null,
    Eat,
    Drink,
    Talk,
    Open,
    Negative,
    Sneeze,
    Surprise,
    Neutral_Background,
    Sick_Background,
    Suspend_Background,
    Work,
};
ENUM_NAMES(ExpressionType, Positive, Null, Eat, Drink, Talk, Open, Negative, Sneeze, Surprise, Neutral_Background,
           Sick_Background, Suspend_Background, Work)

} // namespace game
