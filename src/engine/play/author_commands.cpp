/*
 * Lets a script change a component's fields and run its operations by name. Both `edit` and `call`
 * find their component with `ReadSubject`. `edit` then wraps the value in a JSON record and reads
 * that into the component, while `call` looks the name up among the class's operations and logs
 * the answer. Wrong input ends in an ArgumentError.
 */
#include "engine/play/author_commands.h"

#include "engine/basics/console.h"
#include "engine/data/scene_file.h"
#include "engine/interface/outlines.h"
#include "engine/play/places.h"
#include "engine/play/script_commands.h"

namespace engine {

namespace {

using Words = ScriptCommands::Words;

// The parts of "OBJECT:Class.member VALUE".
struct Subject {
    Component& component;
    std::string member, value;
};

Subject ReadSubject(const Words& words) {
    // The words up to the first one with a colon belong to the subject, so an object's path may
    // span several words. The rest is the value, which may have colons of its own.
    auto last = std::ranges::find_if(words, [](const std::string& word) { return word.find(':') != word.npos; });
    std::string subject = last == words.end() ? "" : Joined({words.begin(), last + 1});
    // The dot is searched from the last colon on, so dots in the object's path don't matter. In
    // "Door:Lamp.m_Color.a" the class is "Lamp" and the member "m_Color.a". Without a colon the
    // subject is empty, and the check below catches that too.
    size_t colon = subject.rfind(':'), dot = subject.find('.', colon);
    if (dot == subject.npos) throw ArgumentError("expected: OBJECT:Class.member VALUE");
    std::string type = subject.substr(colon + 1, dot - colon - 1);
    SceneObject& object = RequireObject(subject.substr(0, colon));
    for (Component* component : object.All<Component>(In::Below))
        if (component == FindComponent(component->Host(), type))
            return {*component, subject.substr(dot + 1), Joined({last + 1, words.end()})};
    throw ArgumentError("there is no " + type + " in " + object.Path());
}

// Makes {"a": {"b": value}} of the path "a.b".
std::string RecordOf(std::string_view path, const std::string& value) {
    size_t dot = path.find('.');
    std::string record = "{";
    AppendJsonText(record, path.substr(0, dot));
    // The value is inserted as it is, so it has to be JSON already; if it isn't, parsing the
    // record fails.
    return record + ":" + (dot == path.npos ? value : RecordOf(path.substr(dot + 1), value)) + "}";
}

// Text that isn't JSON is reported like a value that doesn't fit, so `Edit` can try again in both
// cases. No faults means success.
Faults Write(const Subject& subject, const std::string& json) {
    try {
        return ReadFields(Json(RecordOf(subject.member, json)).Root(), subject.component);
    } catch (const JsonError& error) {
        return {error.what()};
    }
}

// The script parser has stripped a string's quotes, so a value that doesn't fit as JSON is retried as a string.
void Edit(const Words& words) {
    Subject subject = ReadSubject(words);
    std::string quoted;
    AppendJsonText(quoted, subject.value);
    // 0.5 is accepted at once; a bare word such as open isn't JSON, and is written on the second
    // try as "open". If both fail, the faults of the first try are reported.
    if (Faults faults = Write(subject, subject.value); !faults.empty() && !Write(subject, quoted).empty())
        throw ArgumentError(faults.front());
    subject.component.EditedStep();
}

std::string AnswerText(const Argument& answer) {
    std::string text;
    if (auto* truth = std::get_if<bool>(&answer.value)) return *truth ? "true" : "false";
    if (auto* number = std::get_if<double>(&answer.value)) {
        AppendJsonNumber(text, static_cast<float>(*number));
        return text;
    }
    if (auto* object = std::get_if<Ref<Object>>(&answer.value)) return *object ? (*object)->Description() : "null";
    return std::holds_alternative<std::string>(answer.value) ? answer.As<std::string>() : "done";
}

void Call(const Words& words) {
    auto [component, name, value] = ReadSubject(words);
    const auto* operation = component.GetClass().operations.Find(name);
    if (!operation) throw ArgumentError(component.Description() + " has no operation " + name);
    // Only `true` and `false` become truth values; even 5 is passed as text.
    Argument argument = value == "true" || value == "false" ? Argument(value == "true") : Argument(value);
    Console::Write(Severity::Info, name + ": " + AnswerText(operation->call(component, argument)));
}

} // namespace

void AddAuthorCommands() {
    ScriptCommands::Add("edit", Edit);
    ScriptCommands::Add("call", Call);
    ScriptCommands::Add("outlines", [](const Words&) { Outlines::Show(true); });
}

} // namespace engine
