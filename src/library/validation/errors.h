#pragma once

#include "library/core/validation.h"
#include "library/values/option.h"

#include <memory>
#include <ranges>

namespace library::Validation {

struct IError {
    virtual ~IError() = default;
    virtual std::string AsString() const = 0;
    virtual ErrorCategory category() const = 0;
};
// An error that a component or record reports about itself.
struct ICustomError : virtual IError {};
// An error that knows its place in the content.
struct ISceneObjectError : virtual IError {};

// The place of an error. The implementations are in error_refs.h.
struct IErrorRef {
    virtual ~IErrorRef() = default;
    virtual std::string AsString() const = 0;
    // Returns the object that an author should look at.
    virtual Option<Ref<const Object>> GetContext() const { return None::_; }
};

class Error : public virtual IError {
public:
    Error(std::string error, ErrorCategory category)
        : error(std::move(error))
        , m_Category(category) {}

    const std::string error;

    std::string AsString() const override { return error; }
    ErrorCategory category() const override { return m_Category; }

private:
    ErrorCategory m_Category;
};

class CustomError final : public Error, public ICustomError {
public:
    using Error::Error;
};

class CustomErrorWithRef final : public ISceneObjectError, public ICustomError {
public:
    CustomErrorWithRef(std::shared_ptr<const IError> error, std::shared_ptr<const IErrorRef> errorRef)
        : error(std::move(error))
        , errorRef(std::move(errorRef)) {}
    CustomErrorWithRef(std::string text, std::shared_ptr<const IErrorRef> errorRef, ErrorCategory category)
        : CustomErrorWithRef(std::make_shared<CustomError>(std::move(text), category), std::move(errorRef)) {}

    const std::shared_ptr<const IError> error;
    const std::shared_ptr<const IErrorRef> errorRef;

    std::string AsString() const override { return "Error in " + errorRef->AsString() + ": " + error->AsString(); }
    ErrorCategory category() const override { return error->category(); }
};

using CustomErrors = std::vector<std::shared_ptr<const ICustomError>>;

// For components and records that check their own fields. `Validate` runs on templates: no step has been called.
struct ICustomValidation {
    virtual ~ICustomValidation() = default;
    virtual CustomErrors Validate() const = 0;
};

// Marks objects that are concerned with the end of a validation run.
struct IValidationEndCallback {
    virtual ~IValidationEndCallback() = default;
};

inline namespace ValidatorExts {

// Returns the error with "[prefix] " before its text. Throws for a class other than the two custom errors above.
std::shared_ptr<const ICustomError> Prefix(const ICustomError& error, const std::string& prefix);
// Returns a lazy view.
inline auto Prefix(CustomErrors errors, std::string prefix) {
    return std::views::iota(size_t{0}, errors.size()) |
           std::views::transform([errors, prefix](size_t i) { return Prefix(*errors[i], prefix); });
}

} // namespace ValidatorExts

} // namespace library::Validation
