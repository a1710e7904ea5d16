// The script command `validate`, which checks all content and logs each fault with its place.

#include "engine/data/data_asset.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/data/scene_file.h"
#include "engine/interface/linked_text.h"
#include "engine/outside/addresses.h"
#include "engine/play/script_commands.h"
#include "library/core/log.h"
#include "library/interface/buttons/rich_text_open_web_links.h"
#include "library/tweens/serialized/component_ease.h"
#include "library/tweens/serialized/serialized_ease.h"
#include "library/validation/error_refs.h"
#include "library/validation/field_validator.h"
#include "services/build/links_library.h"
#include "services/language/language_manager.h"
#include "services/language/localized.h"
#include "services/language/localized_string.h"

namespace hospital {

namespace {

using namespace Validation;

// The only template that may open links directly: all of it is behind the parental gate.
constexpr std::string_view GatedTemplate = "GrownUpsContent";

// Collects the templates that an object and its descendants name in "from".
void CollectBases(JsonValue object, std::set<std::string>& bases) {
    if (JsonValue from = object["from"]) bases.emplace(from.Text());
    for (const char* list : {"objects", "children"})
        for (JsonValue child : object[list]) CollectBases(child, bases);
}

// Returns the templates that others complete. They may leave fields unset, so they are checked as parts of those.
std::set<std::string> BaseTemplates() {
    std::set<std::string> bases;
    for (const char* kind : {"templates", "scenes"}) {
        for (const std::string& path : Resources::List(kind)) {
            try {
                CollectBases(Json(ReadFile(*Resources::FileOf(kind, path)).value_or("")).Root(), bases);
            } catch (const JsonError&) { // logged when the file is loaded
            }
        }
    }
    // The game makes each of these by its name, whatever else is built from it.
    std::erase_if(bases, [](const std::string& path) { return path.starts_with("Prefabs/"); });
    return bases;
}

class ContentValidator {
public:
    ContentValidator();
    void Run();

private:
    using Place = std::function<std::shared_ptr<IErrorRef>(const SceneObject& object, std::string path)>;

    void CheckTemplates();
    void CheckScenes();
    void CheckData();
    void CheckTexts();
    void CheckTree(SceneObject& object, const Place& place, bool isGated);
    std::vector<CustomError> TextFaults(const Component& component) const;
    void Report(const IError& error);

    FieldValidator m_Fields;
    LanguageManager::Table m_Texts;
    int m_Components = 0, m_Critical = 0, m_Others = 0;
};

std::vector<CustomError> LinkFaults(const std::string& text) {
    std::vector<CustomError> faults;
    for (const LinkedText::Link& link : LinkedText(text).links)
        if (!IsWebAddress(link.id) && !LinksLibrary::FindLink(link.id).isSome())
            faults.emplace_back("The link `" + link.id + "` has no address", ErrorCategory::Critical_BadReferenceById);
    return faults;
}

ContentValidator::ContentValidator() {
    m_Fields.AddRecordType<LocalizedString>();
    m_Fields.AddRecordType<SerializedEase>();
    m_Fields.AddRecordType<SerializedEaseV2>();
    LanguageManager::LoadLanguageStatic(m_Texts);
}

void ContentValidator::Run() {
    CheckTemplates();
    CheckScenes();
    CheckData();
    CheckTexts();
    Log::Info("validate: " + ToText(m_Components) + " components, " + ToText(m_Critical) + " critical faults, " +
              ToText(m_Others) + " others");
}

void ContentValidator::CheckTemplates() {
    std::set<std::string> bases = BaseTemplates();
    for (const std::string& path : Resources::List("templates")) {
        Ref<SceneObject> root = Resources::LoadTemplate(path); // logs the faults of the file itself
        if (!root || bases.contains(path)) continue;
        auto place = [&](const SceneObject& object, std::string field) {
            return std::make_shared<PrefabErrorRef>(root.Get(), &object, std::move(field));
        };
        CheckTree(*root, place, path == GatedTemplate);
    }
}

void ContentValidator::CheckScenes() {
    for (const std::string& path : Resources::List("scenes")) {
        auto place = [&](const SceneObject& object, std::string field) {
            return std::make_shared<SceneErrorRef>(path, object, std::move(field));
        };
        std::vector<SceneObject*> roots = ReadSceneFile(*Resources::FileOf("scenes", path));
        for (SceneObject* root : roots) CheckTree(*root, place, false);
        for (SceneObject* root : roots) World::FreeTemplate(*root); // only now: they refer to each other
    }
}

void ContentValidator::CheckData() {
    for (const std::string& path : Resources::List("data")) {
        Ref<DataAsset> data = Resources::Load<DataAsset>(path);
        if (!data) continue;
        m_Fields.Check(*data, [&](const std::string& field, std::shared_ptr<const IError> error) {
            Report(CustomErrorWithRef(error, std::make_shared<DataAssetErrorRef>(data.Get(), field)));
        });
    }
}

void ContentValidator::CheckTexts() {
    std::set<std::string> keys;
    for (const auto& [languageAndKey, text] : m_Texts) {
        const auto& [language, key] = languageAndKey;
        keys.insert(key);
        for (const CustomError& fault : LinkFaults(text)) Report(*Prefix(fault, language + " text " + key));
    }
    for (const std::string& key : keys)
        for (SystemLanguage language : LanguageManager::supportedLanguages)
            if (!m_Texts.contains({ToText(language), key}))
                Report(CustomError("The text key `" + key + "` lacks " + ToText(language),
                                   ErrorCategory::Critical_TranslationKeyNotFound));
}

void ContentValidator::CheckTree(SceneObject& object, const Place& place, bool isGated) {
    for (Component* component : object.Components()) {
        m_Components++;
        auto report = [&](const std::string& field, std::shared_ptr<const IError> error) {
            std::string path = object.Path() + ":" + component->GetClass().name + (field.empty() ? "" : "." + field);
            Report(CustomErrorWithRef(error, place(object, path)));
        };
        m_Fields.Check(*component, report);
        for (const CustomError& fault : TextFaults(*component)) report("", std::make_shared<CustomError>(fault));
        if (!isGated && dynamic_cast<RichTextOpenWebLinks*>(component))
            report("", std::make_shared<CustomError>("It opens links without the parental gate",
                                                     ErrorCategory::Critical_BadSetup));
    }
    for (SceneObject* child : object.Children()) CheckTree(*child, place, isGated);
}

std::vector<CustomError> ContentValidator::TextFaults(const Component& component) const {
    if (auto* label = dynamic_cast<const Label*>(&component)) return LinkFaults(label->m_Text);
    auto* localized = dynamic_cast<const LocalizedText*>(&component);
    if (!localized || localized->_excludeFromValidation) return {};
    std::string key;
    if (auto* label = component.Get<Label>())
        key = label->m_Text;
    else if (auto* renderer = component.Get<TextRenderer>())
        key = renderer->m_Text;
    if (m_Texts.contains({ToText(LanguageManager::m_DefaultLanguage), key})) return {};
    return {LocalizedString::KeyNotFound(key)};
}

// A critical fault is logged as an error, which fails a script.
void ContentValidator::Report(const IError& error) {
    std::string text = ToText(error.category()) + ": " + error.AsString();
    if (ErrorCategoryFlags::Of(error.category()) & ErrorCategoryFlags::Critical) {
        m_Critical++;
        Log::Error(text);
    } else {
        m_Others++;
        Log::Warning(text);
    }
}

void AddValidateCommand() {
    ScriptCommands::Add("validate", [](const ScriptCommands::Words&) { ContentValidator().Run(); });
}

} // namespace

AT_REGISTRATION(AddValidateCommand)

} // namespace hospital
