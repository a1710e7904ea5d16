#pragma once

#include "engine/data/document.h"
#include "engine/objects/world.h"

#include <filesystem>
#include <vector>

namespace engine {

// Scenes and templates are hand-written JSON. A template is one object; a scene is {"objects": [ ... ]}:
//
//     { "name": "Ball", "from": "Prefabs/Toy", "tag": "Toy", "layer": "Ground", "active": true,
//       "at": [1, 2], "turn": 30, "scale": 0.5,
//       "components": { "SpriteRenderer": { "m_Sprite": "things/ball" }, "Snapper": {}, "Snapper 2": {} },
//       "children": [ ... ] }
//
// Only the name is required. "from" starts from a copy of another template, which the rest then modifies: components
// and children of the names it has are changed, null removes a component, others are added. A second component of
// one class has a number after its name. "$enabled": false starts a component disabled. A child whose name is a path
// ("Scaler/Model/Body1") changes that descendant, which must exist.
//
// References are strings:
//     "Shelf", "Shelf/Board"    the first object of that name in this file, and a child of it
//     ".", "./Lid", "../Door"   from the object itself
//     "Shelf:Snapper 2"         a specific component; without it the first that fits the field
//     "things/ball"             for fields that hold pictures, sounds and other assets: its path
//     {"template": "Prefabs/Toys/Ball"}

// Returns null if the root object is faulty; other faulty objects are skipped. Logs every fault.
SceneObject* ReadTemplateFile(const std::filesystem::path& file);
// Returns the scene's root objects, not live yet.
std::vector<SceneObject*> ReadSceneFile(const std::filesystem::path& file);

// Sets the fields that `record` names on a live component. Looks up references by name in the component's own tree.
Faults ReadFields(JsonValue record, Component& component);

// Finds a component by its name in a scene file: "Snapper" or "Snapper 2".
Component* FindComponent(const SceneObject& object, std::string_view name);

// A DocumentReader that resolves references to assets.
class AssetReader : public DocumentReader {
public:
    using DocumentReader::DocumentReader;
    void Link(RefBase& link, const LinkType& type) override;

protected:
    virtual Object* FindObject(std::string_view path, const LinkType& type);
};

} // namespace engine
