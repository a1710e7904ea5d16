/*
 * Judges error categories by turning each into its flag bit and testing that bit.
 */
#include "library/core/validation.h"

#include "library/values/impossible_case.h"

namespace library {

static int32_t FlagOf(ErrorCategory c) {
    // Relies on these two staying the first and last categories.
    if (c < ErrorCategory::Critical_Test || c > ErrorCategory::Suggestion_Default) throw ImpossibleCaseError(c);
    return ErrorCategoryFlags::Of(c);
}

bool ValidationExts::ValidationFailedItIsImpossibleToMakeBuild(ErrorCategory c) {
    // The other critical categories give false here.
    return FlagOf(c) == ErrorCategoryFlags::Of(ErrorCategory::Critical_Exception);
}

bool ValidationExts::NeedsToBeFixedForReleaseBuild(ErrorCategory c) {
    return FlagOf(c) & (ErrorCategoryFlags::Critical | ErrorCategoryFlags::TodoForRelease);
}

} // namespace library
