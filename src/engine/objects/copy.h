#pragma once

#include "engine/objects/scene_object.h"
#include "engine/records/archive.h"

#include <memory>
#include <utility>
#include <vector>

namespace engine {

// One deep copy of an object tree. Copies all objects, components and fields, then remaps references within the tree to
// the copies. References that lead out of the tree are kept.
class CopyRun final : RecordWalker {
public:
    CopyRun();
    // Returns the copy: not live yet, with no parent and no scene.
    SceneObject& Copy(const SceneObject& original);
    // Returns a deep copy of a record, which refers to the same objects.
    std::shared_ptr<Data> Copy(std::shared_ptr<Data> record) {
        Shared(record);
        return record;
    }
    static Object* CopyOf(const Object& original) { return original.m_Copy; }

private:
    SceneObject& CopyTree(const SceneObject& original, SceneObject* parent);
    void RemapLinks(const FieldTable& table, void* object);

    void Record(const FieldTable& table, void* record) override { RemapLinks(table, record); }
    void Link(RefBase& link, const LinkType&) override;
    void Shared(std::shared_ptr<Data>& data) override;

    uint32_t m_Number;
    std::vector<Component*> m_WithLinks;
    std::vector<std::pair<std::shared_ptr<Data>, std::shared_ptr<Data>>> m_Shared; // from, to
};

} // namespace engine
