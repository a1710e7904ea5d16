#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "engine/drawing/text_renderer.h"
#include "engine/interface/label.h"
#include "engine/interface/sprite_graphic.h"
#include "library/values/option.h"
#include "services/language/system_language.h"

namespace services {

class LocalizedString;

// Base class of the components that `LanguageManager` notifies when the language changes.
class LocalizedSceneBehavior : public Component {
public:
    virtual void Translate() {}
};

// Treats the text of its object's `Label` or `TextRenderer` as a key, and replaces it with the translation:
//
//     "Label": { "m_Text": "Privacy.Title" }, "LocalizedText": {}
class LocalizedText : public LocalizedSceneBehavior {
public:
    bool _excludeFromValidation = false; // for a text whose key is set by code

    // Returns none while there is no `LanguageManager`.
    static Option<std::string> TranslateStatic(const std::string& key, SystemLanguage& language);

    // Does nothing if the key still resolves in the language that is shown.
    void Translate() override;
    void ReTranslate();
    void ReTranslateWithKey(const std::string& key);
    void ReTranslateWithKey(const LocalizedString& key);

    void CreationStep() override { ReTranslate(); }
    void Fields(FieldList&) override;

protected:
    virtual void Translate_Internal(const std::string& text);

private:
    void Initialize();
    void ShowTranslation();

    bool _isInitialized = false;
    std::string m_TextKey;
    SystemLanguage m_CurLanguage = SystemLanguage::Unknown;
    Ref<Label> m_Text;
    Ref<TextRenderer> m_TextMesh;
};

struct SpriteAndLanguage {
    SystemLanguage m_Language = SystemLanguage::English;
    Ref<Sprite> m_Sprite;
    RECORD(NoBase, m_Language, m_Sprite)
};

// Gives its object's `SpriteGraphic` or `SpriteRenderer` the sprite of the current language.
class LocalizedSprite : public LocalizedSceneBehavior {
public:
    void AddLanguage(SystemLanguage language, Ref<Sprite> sprite) { m_Sprites.push_back({language, sprite}); }
    // Falls back to the first sprite of the list.
    Ref<Sprite> GetSprite(SystemLanguage language) const;

    void Translate() override;
    void ReTranslate();

    void EnableStep() override { Translate(); }
    void FirstFrameStep() override;
    void Fields(FieldList&) override;

protected:
    virtual void Translate_Internal(const Ref<Sprite>& sprite);

private:
    std::vector<SpriteAndLanguage> m_Sprites;
    Option<SystemLanguage> m_CurLanguage; // an option, because the current language itself may be Unknown
    Ref<SpriteGraphic> m_Image;
    Ref<SpriteRenderer> m_SpriteRenderer;
};

} // namespace services
