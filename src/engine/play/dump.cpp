/*
 * Builds the JSON text in a single string, going from each scene to its roots and down through
 * their children. The list is flat: an object comes before its children, and only the paths show
 * the hierarchy.
 */
#include "engine/play/dump.h"

#include "engine/data/json.h"
#include "engine/objects/world.h"

namespace engine {

// Begins with a comma, so another member must precede it. A position of 1, 2, 3 adds `,
// "position": [1,2,3]`; `before` is the bracket for the first number and a comma for the others.
static void Append(std::string& out, const char* name, Vector3 value) {
    char before = '[';
    ((out += ", \"") += name) += "\": ";
    for (float number : {value.x, value.y, value.z}) {
        out += before;
        AppendJsonNumber(out, number);
        before = ',';
    }
    out += ']';
}

static void Append(std::string& out, const SceneObject& object) {
    // A length of 1 means that only the list's opening bracket is there, so the first object gets
    // no comma.
    out += out.size() > 1 ? ",\n{\"path\": " : "\n{\"path\": ";
    AppendJsonText(out, object.Path());
    out += object.Active() ? ", \"active\": true" : ", \"active\": false";
    Append(out, "position", object.Position());
    Append(out, "rotation", object.Angles());
    Append(out, "scale", object.Scale());
    out += ", \"components\": [";
    for (const Component* component : object.Components()) {
        // Only before the first name does the text end in a bracket, as each name ends in a quote.
        if (out.back() != '[') out += ',';
        AppendJsonText(out, component->GetClass().name);
    }
    out += "]}";
    for (const SceneObject* child : object.Children()) Append(out, *child);
}

std::string DumpWorld() {
    std::string out = "[";
    for (const Scene* scene : World::Scenes())
        for (const SceneObject* root : scene->Roots()) Append(out, *root);
    return out += "\n]\n";
}

} // namespace engine
