/*
 * Keeps the registry of stored record classes, through which records are made, found by name and
 * copied. Registration builds a throwaway instance to learn the fields. A class of its own is
 * found by C++ type, while kinds that share a class are found by their `KindName`.
 */
#include "engine/records/data_class.h"

#include "engine/basics/errors.h"

#include <typeindex>
#include <unordered_map>

namespace engine {

namespace {

struct ClassRegistry {
    // The keys are views of the names inside the DataClass objects, which stay in place on the
    // heap when the map grows.
    std::unordered_map<std::string_view, std::unique_ptr<DataClass>> byName;
    std::unordered_map<std::type_index, const DataClass*> byType;
};
ClassRegistry& GetRegistry() {
    // Never freed, so it can be used during static initialisation and until the program ends.
    static auto* known = new ClassRegistry;
    return *known;
}

} // namespace

void AddDataClass(DataClass made) {
    // Registering a type again does nothing, but a kind has no type and fails below as a duplicate
    // name.
    if (made.type && GetRegistry().byType.contains(*made.type)) return;
    auto known = std::make_unique<DataClass>(std::move(made));
    if (known->name.empty()) known->name = ReadableName(*known->type);
    std::shared_ptr<Data> instance = known->make();
    FieldList fields(instance.get());
    instance->Fields(fields);
    known->fields = fields.Take();
    std::string_view name = known->name;
    auto [place, isNew] = GetRegistry().byName.try_emplace(name, std::move(known));
    // `name` is still valid here, because `try_emplace` leaves its argument alone when the key
    // exists.
    if (!isNew) throw InvalidOperationError("two stored classes are named " + std::string(name));
    if (place->second->type) GetRegistry().byType[*place->second->type] = place->second.get();
}

void RegisterDataKind(std::function<std::shared_ptr<Data>()> make) {
    AddDataClass({.name = std::string(make()->KindName()), .make = make});
}

const DataClass* FindDataClass(std::string_view name) {
    auto found = GetRegistry().byName.find(name);
    return found == GetRegistry().byName.end() ? nullptr : found->second.get();
}

const DataClass& DataClassOf(const Data& data) {
    auto found = GetRegistry().byType.find(typeid(data));
    const DataClass* known = found != GetRegistry().byType.end() ? found->second : FindDataClass(data.KindName());
    if (!known) throw InvalidOperationError("the stored class " + ReadableName(typeid(data)) + " isn't registered");
    return *known;
}

std::shared_ptr<Data> CopyData(const Data& data) {
    const DataClass& type = DataClassOf(data);
    std::shared_ptr<Data> copy = type.make();
    // Fields that the class doesn't list keep the values that `make` gave them.
    for (const Field& field : type.fields.fields) field.ops->assign(field.In(copy.get()), field.In(&data));
    return copy;
}

} // namespace engine
