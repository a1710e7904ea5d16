#pragma once

#include "engine/data/document.h"
#include "engine/objects/world.h"

#include <filesystem>
#include <vector>

namespace engine {

// Scenes and templates are written by people. A template is one object, a scene is {"objects": [ ... ]} of them:
//
//     { "name": "Ball", "from": "Prefabs/Toy", "tag": "Toy", "layer": "Ground", "active": true,
//       "at": [1, 2], "turn": 30, "scale": 0.5,
//       "components": { "SpriteRenderer": { "m_Sprite": "things/ball" }, "Snapper": {}, "Snapper 2": {} },
//       "children": [ ... ] }
//
// All but the name may be left out. "from" begins with a copy of another template; what follows changes it: components
// and children of the names it has are changed, null takes a component away, others are added. A second component of
// one class has a number behind its name. "$enabled": false starts a component disabled.
//
// References are texts, by where they lead:
//     "Shelf", "Shelf/Board"    the first object of that name in this file, and a child of it
//     ".", "./Lid", "../Door"   from the object itself
//     "Shelf:Snapper 2"         a certain component; without it the first that fits the field
//     "things/ball"             for fields that hold pictures, sounds and other assets: its path
//     {"template": "Prefabs/Toys/Ball"}

// None for a file with a fault in its root; other faulty objects are left out. All faults are logged.
SceneObject* ReadTemplateFile(const std::filesystem::path& file);
// Its objects, not live yet.
std::vector<SceneObject*> ReadSceneFile(const std::filesystem::path& file);

// Fills fields that may refer to assets.
class AssetReader : public DocumentReader {
public:
    using DocumentReader::DocumentReader;
    void Link(RefBase& link, const LinkType& type) override;

protected:
    virtual Object* FindObject(std::string_view path, const LinkType& type);
};

} // namespace engine
