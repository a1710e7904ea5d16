#pragma once

#include "engine/basics/registration.h"
#include "engine/records/fields.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

// Run-time description of a stored record class. Saves contain the class name, so never rename such a class.
struct DataClass {
    std::string name;
    std::function<std::shared_ptr<Data>()> make;
    const std::type_info* type = nullptr; // null for a kind that shares its class with others
    FieldTable fields;                    // offsets from the Data
};

void AddDataClass(DataClass made);
const DataClass* FindDataClass(std::string_view name);
// Throws if the class was never registered.
const DataClass& DataClassOf(const Data& data);
// Returns a shallow copy: nested shared records stay shared.
std::shared_ptr<Data> CopyData(const Data& data);

// Registers T under `name`, which defaults to the class name without namespaces.
template <class T>
void RegisterData(std::string_view name = {}) {
    AddDataClass({.name = std::string(name),
                  .make = []() -> std::shared_ptr<Data> { return std::make_shared<T>(); },
                  .type = &typeid(T)});
}

// Registers one of several kinds that share a class, such as the rows of a table, under the `KindName` of its records.
void RegisterDataKind(std::function<std::shared_ptr<Data>()> make);

template <class... T>
void RegisterRecords() {
    (RegisterData<T>(), ...);
}

} // namespace engine

// Lets saves and data files name these classes. Use at the end of their .cpp: RECORDS(DoorSaveData)
#define RECORDS(...) AT_REGISTRATION(::engine::RegisterRecords<__VA_ARGS__>)
