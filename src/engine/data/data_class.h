#pragma once

#include "engine/basics/registration.h"
#include "engine/data/fields.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine {

// What the program knows of one class of stored records. Documents name the class, so its name never changes.
struct DataClass {
    std::string name;
    std::shared_ptr<Data> (*make)() = nullptr;
    const std::type_info* type = nullptr;
    FieldTable fields; // offsets from the Data
};

void AddDataClass(DataClass made);
const DataClass* FindDataClass(std::string_view name);
// Throws for a class that was never registered.
const DataClass& DataClassOf(const Data& data);
// A record with the same values. Records that it shares with others stay shared.
std::shared_ptr<Data> CopyData(const Data& data);

// `name` is what documents call it: the class's own name without namespaces when left out.
template <class T>
void RegisterData(std::string_view name = {}) {
    AddDataClass({.name = std::string(name),
                  .make = []() -> std::shared_ptr<Data> { return std::make_shared<T>(); },
                  .type = &typeid(T)});
}

template <class... T>
void RegisterRecords() {
    (RegisterData<T>(), ...);
}

} // namespace engine

// Lets saves and data files name these classes. Stands at the foot of their .cpp: RECORDS(DoorSaveData)
#define RECORDS(...) AT_REGISTRATION(::engine::RegisterRecords<__VA_ARGS__>)
