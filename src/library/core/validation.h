#pragma once

#include "engine/basics/enum_names.h"
#include "engine/basics/ref.h"
#include "layers.h"

#include <string>
#include <vector>

namespace library {

// The severity of a content error, for validation tools.
enum class ErrorCategory : int32_t {
    Critical_Test,
    Critical_TranslationKeyNotFound,
    Critical_MissingComponent,
    Critical_EmptyString,
    Critical_AssetNotFound,
    Critical_NullReference,
    Critical_BadReferenceById,
    Critical_ZeroFound,
    Critical_SaveError,
    Critical_NotSupported,
    Critical_DuplicateIds,
    Critical_BadSetup,
    Critical_Exception,
    Critical_EmptyCollection,
    TodoForRelease_BadSetupMightNotFullyWork,
    TodoForRelease_NullReferenceWillNotBreak,
    TodoForRelease_MightCauseVisualBugs,
    TodoForRelease_MightNotFullyWork,
    Warning_BadReferenceByIdWillWorkButSaveWillRegenIds,
    Suggestion_BadSetupImpactsPerformance,
    Suggestion_BadSetupColliderSize,
    Suggestion_BadReferenceByIdNeedCleanup,
    Suggestion_Default,
};
ENUM_NAMES(ErrorCategory, Critical_Test, Critical_TranslationKeyNotFound, Critical_MissingComponent,
           Critical_EmptyString, Critical_AssetNotFound, Critical_NullReference, Critical_BadReferenceById,
           Critical_ZeroFound, Critical_SaveError, Critical_NotSupported, Critical_DuplicateIds, Critical_BadSetup,
           Critical_Exception, Critical_EmptyCollection, TodoForRelease_BadSetupMightNotFullyWork,
           TodoForRelease_NullReferenceWillNotBreak, TodoForRelease_MightCauseVisualBugs,
           TodoForRelease_MightNotFullyWork, Warning_BadReferenceByIdWillWorkButSaveWillRegenIds,
           Suggestion_BadSetupImpactsPerformance, Suggestion_BadSetupColliderSize,
           Suggestion_BadReferenceByIdNeedCleanup, Suggestion_Default)

// A set of categories: bit number n stands for the category n.
namespace ErrorCategoryFlags {

constexpr int32_t Of(ErrorCategory category) { return 1 << static_cast<int32_t>(category); }
constexpr int32_t All = -1;
constexpr int32_t Critical = Of(ErrorCategory::TodoForRelease_BadSetupMightNotFullyWork) - 1;
constexpr int32_t Warning = Of(ErrorCategory::Warning_BadReferenceByIdWillWorkButSaveWillRegenIds);
constexpr int32_t TodoForRelease = Warning - 1 - Critical;
constexpr int32_t Suggestion = Of(ErrorCategory::Suggestion_Default) * 2 - Warning * 2;

} // namespace ErrorCategoryFlags

inline namespace ValidationExts {

// Both throw an ImpossibleCaseError for a number that isn't a category.
bool ValidationFailedItIsImpossibleToMakeBuild(ErrorCategory c);
bool NeedsToBeFixedForReleaseBuild(ErrorCategory c);

} // namespace ValidationExts

struct ValidationError {
    std::string message;
    Ref<const Object> context;
    ErrorCategory category;
};

// Interface for objects that validate their own settings.
struct ICustomValidationServices {
    virtual ~ICustomValidationServices() = default;
    virtual std::vector<ValidationError> Validate() const = 0;
};

// Interface for objects that list which of their fields may stay unset.
struct IValidationFieldsBlacklist {
    virtual ~IValidationFieldsBlacklist() = default;
    virtual std::vector<std::string> BlacklistedValidationFields() const = 0;
};

// Interface for objects that may hold an unused value. The method returns true if it cleared one.
struct IHasOptionalValue {
    virtual ~IHasOptionalValue() = default;
    virtual bool InvalidateValueIfNeeded() = 0;
};

} // namespace library
