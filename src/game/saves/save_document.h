#pragma once

#include "engine/data/document.h"
#include "layers.h"

#include <string>

namespace game {

// Parses a world or share document as SaveData or SaveVersionData. Throws FormatError if it is damaged: malformed,
// without one of its two lists, or with a member of T of the wrong kind. Unknown members are ignored.
template <class T>
T ReadSaveDocument(std::string text) {
    Json json(std::move(text));
    for (const char* list : {"DynamicObjects", "ObjectsStates"})
        if (!json.Root()[list].Is(JsonKind::List)) throw FormatError(std::string("expected a list ") + list);
    T record{};
    Faults faults;
    DocumentReader reader(json.Root(), &faults);
    reader.IgnoreUnknownMembers();
    Transfer(reader, record);
    if (!faults.empty()) throw FormatError(faults.front());
    return record;
}

} // namespace game
