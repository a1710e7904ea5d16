#pragma once

#include "engine/records/fields.h"
#include "library/validation/errors.h"
#include "library/values/disposable.h"

namespace engine {
class Label;
} // namespace engine

namespace services {

// A text key in a field of a component or of data.
class LocalizedString final : public Validation::ICustomValidation {
public:
    LocalizedString() = default;
    explicit LocalizedString(std::string key)
        : _localizedString(std::move(key)) {}

    const std::string& unsafe_notTraslaatedString() const { return _localizedString; }
    // Shows the translation, followed by `append`. Without a `LanguageManager` it shows the key, and tries once more in
    // the next frame.
    void Apply(Label& label, const std::string& append = {});
    // Reports a key that no language file has in English.
    Validation::CustomErrors Validate() const override;
    static Validation::CustomError KeyNotFound(const std::string& key);

    bool operator==(const LocalizedString& other) const { return _localizedString == other._localizedString; }
    int32_t GetHashCode() const;
    RECORD(NoBase, _localizedString)

private:
    std::string _localizedString;
    Disposable waitingTranslation = EmptyDisposable::_;
};

} // namespace services
