#pragma once

#include "engine/data/fields.h"
#include "library/core/float3.h"

#include <string>
#include <vector>

namespace game {

// The documents of saved worlds. The names of their fields are the format: they never change.

// One component of an object, by where it stands there.
struct StateSaveData {
    std::string Path;           // names from the object's root down; "" is the root
    int32_t ComponentIndex = 0; // among the interactable components there
    std::string Type;           // the class of the record
    std::string Json;           // the record, a document of its own
    RECORD(NoBase, Path, ComponentIndex, Type, Json)
};

struct ObjectsStatesSaveData {
    std::string Id;
    std::vector<StateSaveData> States;
    RECORD(NoBase, Id, States)
};

// One movable object. Its id tells the template that it is made from. Places are relative to the parent, to which the
// path leads.
struct DynamicObjectSaveData {
    std::string Id;
    float3 Position, GlobalPosition, Rotation, Scale;
    std::string Path;
    RECORD(NoBase, Id, Position, GlobalPosition, Rotation, Scale, Path)
};

struct SaveData {
    bool Persistent = false; // outlives a reset
    std::string Version;
    float3 CameraPosition;
    int32_t Floor = 0;
    std::vector<DynamicObjectSaveData> DynamicObjects;
    std::vector<ObjectsStatesSaveData> ObjectsStates;
    RECORD(NoBase, Persistent, Version, CameraPosition, Floor, DynamicObjects, ObjectsStates)
};

// The same document, read for its version alone.
struct SaveVersionData {
    std::string Version;
    RECORD(NoBase, Version)
};

} // namespace game
