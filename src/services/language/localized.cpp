/*
 * Swaps the texts and sprites of scene objects when the language changes. Both components remember
 * which language they show and skip the work if it is the same; their `ReTranslate` forgets it
 * first, to force an update. A text waits one frame for a missing `LanguageManager`, while a
 * sprite leaves it to a later call.
 */
#include "services/language/localized.h"

#include "engine/objects/component_class.h"
#include "library/futures/async.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "services/language/language_manager.h"
#include "services/language/localized_string.h"

namespace services {

// The key is a field so that the copy of a translated object doesn't take the translation for its key.
FIELDS(LocalizedText, LocalizedSceneBehavior, _excludeFromValidation, _isInitialized, m_TextKey, m_Text, m_TextMesh)
FIELDS(LocalizedSprite, LocalizedSceneBehavior, m_Sprites)

// ---- texts

Option<std::string> LocalizedText::TranslateStatic(const std::string& key, SystemLanguage& language) {
    if (!LanguageManager::Instance) return None::_;
    return Some::a(LanguageManager::Instance->GetTextValue(key, language));
}

void LocalizedText::Initialize() {
    // Runs once, because after the first translation the label holds the translated text, which
    // would be taken for the key.
    if (std::exchange(_isInitialized, true)) return;
    if ((m_Text = Get<Label>()))
        m_TextKey = m_Text->m_Text;
    else if ((m_TextMesh = Get<TextRenderer>()))
        m_TextKey = m_TextMesh->m_Text;
}

void LocalizedText::Translate() {
    Initialize(); // a change of language also reaches components that were never active
    if (LanguageManager::Instance) return ShowTranslation();
    AsDisposableTracker(*this).Track(ASync::NextFrame([self = Ref(this)] {
        if (self) self->ShowTranslation();
    }));
}

void LocalizedText::ShowTranslation() {
    SystemLanguage language = m_CurLanguage;
    Option<std::string> text = TranslateStatic(m_TextKey, language);
    // `language` is now the one the text was found in, not the one asked for. If English is shown
    // and Italian lacks the key, the lookup ends at English again and nothing is written; if
    // German was shown, the English text replaces it.
    if (!text || language == m_CurLanguage) return;
    Translate_Internal(*text);
    m_CurLanguage = language;
}

void LocalizedText::ReTranslate() {
    m_CurLanguage = SystemLanguage::Unknown;
    Translate();
}

void LocalizedText::ReTranslateWithKey(const std::string& key) {
    // Has to come before the new key is set. Otherwise the first `Initialize`, called from
    // `Translate`, would overwrite that key with the label's text.
    Initialize();
    m_TextKey = key;
    ReTranslate();
}

void LocalizedText::ReTranslateWithKey(const LocalizedString& key) {
    ReTranslateWithKey(key.unsafe_notTraslaatedString());
}

void LocalizedText::Translate_Internal(const std::string& text) {
    if (m_Text) m_Text->m_Text = text;
    if (m_TextMesh) m_TextMesh->m_Text = text;
}

// ---- sprites

Ref<Sprite> LocalizedSprite::GetSprite(SystemLanguage language) const {
    if (m_Sprites.empty()) return nullptr;
    auto found = std::ranges::find(m_Sprites, language, &SpriteAndLanguage::m_Language);
    return found == m_Sprites.end() ? m_Sprites.front().m_Sprite : found->m_Sprite;
}

void LocalizedSprite::FirstFrameStep() {
    m_Image = Get<SpriteGraphic>();
    m_SpriteRenderer = Get<SpriteRenderer>();
    // A `Translate` from `EnableStep` before this point finds both references unset, yet records
    // the language as shown. Only a forced update then sets the sprite.
    ReTranslate();
}

void LocalizedSprite::Translate() {
    if (!LanguageManager::Instance) return;
    SystemLanguage language = LanguageManager::Instance->GetLanguage();
    if (m_CurLanguage == Some::a(language)) return;
    Translate_Internal(GetSprite(language));
    m_CurLanguage = Some::a(language);
}

void LocalizedSprite::ReTranslate() {
    m_CurLanguage = None::_;
    Translate();
}

void LocalizedSprite::Translate_Internal(const Ref<Sprite>& sprite) {
    if (m_SpriteRenderer) m_SpriteRenderer->m_Sprite = sprite;
    if (!m_Image) return;
    m_Image->m_Sprite = sprite;
    // Fits the graphic to the new sprite, since the sprites may differ in size between languages.
    // A `SpriteRenderer` gets no such call.
    if (sprite) m_Image->SetNativeSize();
}

COMPONENTS(LocalizedText, LocalizedSprite)

} // namespace services
