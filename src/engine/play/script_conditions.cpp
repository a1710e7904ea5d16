/*
 * Implements the engine's conditions, which `expect` and `until` check. Each function gets the
 * words after the condition's name, looks up its object or file, and returns a Finding; those that
 * measure something turn the value into text and leave the verdict to Compare, which reads the
 * operator and the wanted value from the last two words. A malformed condition throws
 * ArgumentError, while an absent object usually gives a Finding without a verdict.
 * AddEngineConditions must run before a script is read, since the reader refuses unknown
 * conditions.
 */
#include "engine/play/script_conditions.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/objects/scene_object.h"
#include "engine/play/member_texts.h"
#include "engine/play/places.h"

#include <charconv>
#include <sstream>

namespace engine {

namespace {

using Words = ScriptCommands::Words;
using Finding = ScriptCommands::Finding;

constexpr double Tolerance = 0.01;

Finding Missing(const std::string& path) { return {std::nullopt, "there is no " + path}; }

void RequireWords(const Words& words, size_t least, const char* form) {
    if (words.size() < least) throw ArgumentError(std::string("expected: ") + form);
}

// Drops the operator and its value, so that a name with spaces needs no quotes: "Red Ball = 3"
// with a count of 2 leaves "Red Ball". The caller must have checked that there are at least
// `count` words.
std::string AllButLast(const Words& words, int count) { return Joined({words.begin(), words.end() - count}); }

std::optional<double> AsNumber(const std::string& text) {
    double number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && !*end ? std::optional(number) : std::nullopt;
}

// Absence is a plain false here, not a missing object, so that "not exists" can hold. Inactive
// objects exist too.
Finding Exists(const Words& words) {
    SceneObject* object = FindObject(Joined(words));
    return {object != nullptr, object ? object->Path() : ""};
}

Finding Active(const Words& words) {
    SceneObject* object = FindObject(Joined(words));
    return object ? Finding{object->Active(), object->Path()} : Missing(Joined(words));
}

// The object is the first word alone, so a name with spaces needs quotes there; the ancestor takes
// all the rest. Both are looked up separately first, so that a misspelt name isn't mistaken for
// "not inside".
Finding Inside(const Words& words) {
    RequireWords(words, 2, "inside OBJECT ANCESTOR");
    std::string ancestorPath = Joined({words.begin() + 1, words.end()});
    SceneObject* object = FindObject(words[0]);
    if (!object) return Missing(words[0]);
    if (!FindObject(ancestorPath)) return Missing(ancestorPath);
    // A path may skip ancestors, so this finds the object at any depth below the ancestor. On
    // failure, the message shows where the object is instead.
    SceneObject* inside = FindObject(ancestorPath + "/" + words[0]);
    return {inside != nullptr, (inside ? inside : object)->Path()};
}

Finding Count(const Words& words) {
    RequireWords(words, 3, "count OBJECT OPERATOR NUMBER");
    // Inactive objects are counted as well. No match counts as 0, so "count Cup = 0" can hold.
    return Compare(std::to_string(FindObjects(AllButLast(words, 2)).size()), words);
}

Finding DistanceBetween(const Words& words) {
    RequireWords(words, 4, "distance OBJECT OBJECT OPERATOR NUMBER");
    SceneObject *one = FindObject(words[0]), *other = FindObject(words[1]);
    // Names the first of the two that is absent. The distance below ignores z.
    if (!one || !other) return Missing(words[one ? 1 : 0]);
    return Compare(std::to_string(Distance(one->Position().XY(), other->Position().XY())), words);
}

Finding Place(const Words& words) {
    RequireWords(words, 4, "place OBJECT x|y|z|turn|scale OPERATOR NUMBER");
    SceneObject* object = FindObject(AllButLast(words, 3));
    if (!object) return Missing(AllButLast(words, 3));
    Vector3 at = object->Position();
    // The remainder brings the turn into the range from -180 to 180, so 350 degrees are compared
    // as -10.
    const std::pair<std::string_view, float> measures[] = {{"x", at.x},
                                                           {"y", at.y},
                                                           {"z", at.z},
                                                           {"turn", std::remainder(object->Angles().z, 360.0f)},
                                                           {"scale", object->Scale().y}};
    for (const auto& [name, value] : measures)
        if (name == words[words.size() - 3]) return Compare(std::to_string(value), words);
    throw ArgumentError("expected x, y, z, turn or scale");
}

Finding FieldValue(const Words& words) {
    return CheckComponent(words, [&words](Component& component, const std::string& member) {
        // Answered before the field table is searched, so "enabled" always means the component's
        // own state.
        if (member == "enabled") return Compare(component.Enabled() ? "true" : "false", words);
        return CompareMember(component.GetClass().fields, &component, member, words);
    });
}

// Returns the lines that have all the texts, from the file in the data folder that the first word names.
std::vector<std::string> MatchingLines(const Words& words) {
    std::vector<std::string> matches;
    // The file is read again at each check, so `until` notices lines added in the meantime. A file
    // that can't be read counts as empty, which makes `logged` false and `lines` 0.
    std::istringstream lines(ReadFile(DataFolder() / words[0]).value_or(""));
    for (std::string line; std::getline(lines, line);) {
        auto isInLine = [&line](const std::string& text) { return line.find(text) != std::string::npos; };
        if (std::all_of(words.begin() + 1, words.end(), isInLine)) matches.push_back(line);
    }
    return matches;
}

Finding Logged(const Words& words) {
    RequireWords(words, 2, "logged FILE TEXT...");
    std::vector<std::string> matches = MatchingLines(words);
    return {!matches.empty(), matches.empty() ? "" : matches.front()};
}

Finding Lines(const Words& words) {
    RequireWords(words, 4, "lines FILE TEXT... OPERATOR NUMBER");
    return Compare(std::to_string(MatchingLines({words.begin(), words.end() - 2}).size()), words);
}

} // namespace

Finding Compare(const std::string& value, const Words& words) {
    const std::string &sign = words[words.size() - 2], &wanted = words.back();
    auto number = AsNumber(value), other = AsNumber(wanted);
    // Numbers are equal within the tolerance: 3.205 matches 3.2. If either side isn't a number,
    // the texts must be identical, as with "true".
    bool equal = number && other ? std::abs(*number - *other) <= Tolerance : value == wanted;
    std::string seen = "it is " + value;
    if (sign == "=" || sign == "!=") return {equal == (sign == "="), seen};
    if (sign == "has") return {value.find(wanted) != std::string::npos, seen};
    // The operators below need numbers, whereas those above also work on text.
    if (!number || !other) throw ArgumentError("can't compare " + value + " " + sign + " " + wanted);
    // One comparison serves two operators, as >= is the opposite of <. For 3 and 3, "less" is
    // false, so < fails and >= holds. The tolerance plays no part here.
    if (sign == "<" || sign == ">=") return {(*number < *other) == (sign == "<"), seen};
    if (sign == ">" || sign == "<=") return {(*number > *other) == (sign == ">"), seen};
    throw ArgumentError("expected =, !=, <, <=, >, >= or has, not " + sign);
}

Finding CheckComponent(const Words& words, const MemberCheck& check) {
    constexpr const char* form = "OBJECT:Class.member OPERATOR VALUE";
    RequireWords(words, 3, form);
    std::string subject = AllButLast(words, 2);
    // Splits at the last colon and the first dot after it, so the object's path may contain dots
    // and the member may have several parts: "Ward/Cup:Lid.size.x" gives Ward/Cup, Lid and size.x.
    // Without a colon, the search for the dot starts past the end and fails too.
    size_t colon = subject.rfind(':'), dot = subject.find('.', colon);
    if (dot == std::string::npos) throw ArgumentError(std::string("expected: ") + form);
    std::string path = subject.substr(0, colon), type = subject.substr(colon + 1, dot - colon - 1);
    SceneObject* object = FindObject(path);
    if (!object) return Missing(path);
    // The component may be on a descendant of the object. The first one whose class has this name
    // is checked, and others of that class are ignored.
    for (Component* component : object->All<Component>(In::Below))
        if (component->GetClass().name == type) return check(*component, subject.substr(dot + 1));
    return Missing(type + " in " + object->Path());
}

// `record` must be an object of the type that `table` describes. The members passed over are
// collected with their values, so that the message for an unknown member lists those that could
// have been meant.
Finding CompareMember(const FieldTable& table, void* record, const std::string& member, const Words& words) {
    std::string known;
    for (const auto& [path, text] : MemberTexts(table, record)) {
        if (path == member) return Compare(text, words);
        known += " " + path + "=" + text;
    }
    return Missing(member + " among" + known);
}

void AddEngineConditions() {
    ScriptCommands::AddCondition("exists", Exists);
    ScriptCommands::AddCondition("active", Active);
    ScriptCommands::AddCondition("inside", Inside);
    ScriptCommands::AddCondition("count", Count);
    ScriptCommands::AddCondition("distance", DistanceBetween);
    ScriptCommands::AddCondition("place", Place);
    ScriptCommands::AddCondition("field", FieldValue);
    ScriptCommands::AddCondition("logged", Logged);
    ScriptCommands::AddCondition("lines", Lines);
}

} // namespace engine
