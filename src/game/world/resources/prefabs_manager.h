#pragma once

#include "services/resources/resources_listing_manager.h"

namespace game {

// The templates of all movable things, by key: the first part of an object's id.
class PrefabsManager final : public ResourcesListingManagerBase<PrefabsManager> {
public:
    PrefabsManager()
        : ResourcesListingManagerBase("Prefabs", "Listing.txt") {}
    // A template that nobody listed would make a child's thing vanish: the files themselves are the list.
    void BuildListing() override { m_Files.BuildList("templates", m_SavePath, ".prefab"); }
    SceneObject* GetPrefab(const std::string& key) const;
    std::vector<std::string> Keys() const;
};

} // namespace game
