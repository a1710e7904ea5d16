#pragma once

#include "layers.h"

#include <string>

namespace engine {
class FieldList;
}

namespace library {

// A reference to a scene by its path, for use in data.
class SceneReference {
public:
    SceneReference() = default;
    explicit SceneReference(std::string path)
        : m_ScenePath(std::move(path)) {}

    const std::string& ScenePath() const { return m_ScenePath; }
    void SetScenePath(std::string path) { m_ScenePath = std::move(path); }
    // Returns the name without folders and extension.
    std::string SceneName() const;
    bool IsEmpty() const { return m_ScenePath.empty(); }

    SceneReference Clone() const { return *this; }
    std::string ToString() const { return m_ScenePath; }
    void Fields(FieldList& list);

private:
    std::string m_ScenePath;
};

} // namespace library
