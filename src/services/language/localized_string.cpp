/*
 * Shows the translation of a stored key on a label, and checks that the key exists. `Apply` writes
 * at once and, if there is no `LanguageManager` yet, leaves one retry behind, which the next
 * `Apply` cancels.
 */
#include "services/language/localized_string.h"

#include "library/core/log.h"
#include "library/futures/async.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "services/language/language_manager.h"
#include "services/language/localized.h"

namespace services {

static constexpr int32_t HashSeed = 6749;

// Returns false if it could show only the key.
static bool Show(Label& label, const std::string& key, const std::string& append) {
    SystemLanguage language;
    Option<std::string> text = LocalizedText::TranslateStatic(key, language);
    label.m_Text = text.GetOrElse(key) + append;
    return text.isSome();
}

void LocalizedString::Apply(Label& label, const std::string& append) {
    // Without this, a retry left by an earlier call could put its older text over the new one.
    waitingTranslation->Dispose();
    if (Show(label, _localizedString, append)) return;
    // Key and suffix are captured as copies, so the retry doesn't depend on this object.
    waitingTranslation = ASync::NextFrame([label = Ref(&label), key = _localizedString, append] {
        if (label && !Show(*label, key, append)) Log::Error("Translation for key `" + key + "` couldn't be set");
    });
    AsDisposableTracker(label).Track(waitingTranslation);
}

Validation::CustomErrors LocalizedString::Validate() const {
    LanguageManager::Table keys;
    // Reads the files into a table of its own, so the check needs no running `LanguageManager`.
    LanguageManager::LoadLanguageStatic(keys);
    if (keys.contains({ToText(LanguageManager::m_DefaultLanguage), _localizedString})) return {};
    return {std::make_shared<Validation::CustomError>(KeyNotFound(_localizedString))};
}

Validation::CustomError LocalizedString::KeyNotFound(const std::string& key) {
    return {"Translation for key `" + key + "` not found", ErrorCategory::Critical_TranslationKeyNotFound};
}

int32_t LocalizedString::GetHashCode() const {
    return _localizedString.empty() ? HashSeed : HashOf(_localizedString) ^ HashSeed;
}

} // namespace services
