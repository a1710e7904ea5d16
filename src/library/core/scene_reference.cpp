#include "library/core/scene_reference.h"

#include "engine/records/fields.h"

#include <filesystem>

namespace library {

FIELDS(SceneReference, NoBase, m_ScenePath)

std::string SceneReference::SceneName() const { return std::filesystem::path(m_ScenePath).stem().string(); }

} // namespace library
