#include "engine/objects/component_class.h"

#include "engine/basics/errors.h"

#include <memory>
#include <unordered_map>

namespace engine {

static std::unordered_map<std::string_view, std::unique_ptr<ComponentClass>>& Classes() {
    static auto* classes = new std::unordered_map<std::string_view, std::unique_ptr<ComponentClass>>;
    return *classes;
}

const ComponentClass& AddComponentClass(ComponentClass made) {
    auto known = std::make_unique<ComponentClass>(std::move(made));
    known->name = ReadableName(*known->type);
    known->id = static_cast<uint16_t>(Classes().size());
    if (known->id == MaxComponentClasses) throw InvalidOperationError("too many component classes");
    std::unique_ptr<Component> instance(known->make());
    FieldList fields(instance.get());
    instance->Fields(fields);
    known->fields = fields.Take();
    OperationList operations;
    instance->Operations(operations);
    known->operations = operations.Take();
    std::string_view name = known->name;
    auto [place, isNew] = Classes().try_emplace(name, std::move(known));
    if (!isNew) throw InvalidOperationError("two component classes are named " + std::string(name));
    return *place->second;
}

const ComponentClass* FindComponentClass(std::string_view name) {
    auto found = Classes().find(name);
    return found == Classes().end() ? nullptr : found->second.get();
}

} // namespace engine
