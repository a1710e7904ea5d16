#pragma once

#include "services/resources/resources_listing_manager.h"

namespace game {

// The templates of all movable objects, by key: the first part of an object's id.
class PrefabsManager final : public ResourcesListingManagerBase<PrefabsManager> {
public:
    PrefabsManager()
        : ResourcesListingManagerBase("Prefabs", "Listing.txt") {}
    // Lists the files themselves: a template missing from a hand-kept list would make the player's object vanish.
    void BuildListing() override { m_Files.BuildList("templates", m_SavePath, ".prefab"); }
    SceneObject* GetPrefab(const std::string& key) const;
    std::vector<std::string> Keys() const;
};

} // namespace game
