#pragma once

#include "engine/records/fields.h"
#include "library/core/float3.h"

#include <string>
#include <vector>

namespace game {

// The documents of saved worlds. Their field names are the file format: never rename them.

// One component's state, addressed by its place in the object.
struct StateSaveData {
    std::string Path;           // names from the object's root down; "" is the root
    int32_t ComponentIndex = 0; // among that object's interactable components
    std::string Type;           // the class of the record
    std::string Json;           // the record, as a nested document
    RECORD(NoBase, Path, ComponentIndex, Type, Json)
};

struct ObjectsStatesSaveData {
    std::string Id;
    std::vector<StateSaveData> States;
    RECORD(NoBase, Id, States)
};

// One movable object. Its id names the template that it is created from. Its transform is local to the parent, which
// the path identifies.
struct DynamicObjectSaveData {
    std::string Id;
    float3 Position, GlobalPosition, Rotation, Scale;
    std::string Path;
    RECORD(NoBase, Id, Position, GlobalPosition, Rotation, Scale, Path)
};

struct SaveData {
    bool Persistent = false; // survives a reset
    std::string Version;
    float3 CameraPosition;
    int32_t Floor = 0;
    std::vector<DynamicObjectSaveData> DynamicObjects;
    std::vector<ObjectsStatesSaveData> ObjectsStates;
    RECORD(NoBase, Persistent, Version, CameraPosition, Floor, DynamicObjects, ObjectsStates)
};

// The same document, when only its version is read.
struct SaveVersionData {
    std::string Version;
    RECORD(NoBase, Version)
};

} // namespace game
