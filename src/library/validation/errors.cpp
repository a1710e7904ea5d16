#include "library/validation/errors.h"

#include "engine/basics/errors.h"

namespace library::Validation {

std::shared_ptr<const ICustomError> ValidatorExts::Prefix(const ICustomError& error, const std::string& prefix) {
    std::string start = "[" + prefix + "] ";
    if (auto* plain = dynamic_cast<const CustomError*>(&error))
        return std::make_shared<CustomError>(start + plain->error, plain->category());
    if (auto* placed = dynamic_cast<const CustomErrorWithRef*>(&error))
        return std::make_shared<CustomErrorWithRef>(start + placed->error->AsString(), placed->errorRef,
                                                    placed->category());
    throw ArgumentError("can't prefix this class of error: " + error.AsString());
}

} // namespace library::Validation
