#include "services/resources/resources_listing_manager.h"

#include "engine/data/document.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"

namespace services {

void ResourcesListing::Load(const std::string& root, const std::string& listingFile) {
    m_Files.clear();
    auto text = Resources::LoadText(root + "/" + listingFile.substr(0, listingFile.rfind('.')));
    if (!text) return;
    for (auto& entity : FromDocument<ResourcesListingManagerSaveData>(*text).Values)
        m_Files.insert_or_assign(entity.Name, entity.Path);
}

void ResourcesListing::BuildList(std::string_view kind, const std::string& root, std::string_view extension) {
    for (const std::string& path : Resources::List(kind, root)) {
        std::string below = path.substr(root.size() + 1);
        size_t slash = below.rfind('/');
        std::string name = slash == std::string::npos ? below : below.substr(slash + 1);
        m_Files.insert_or_assign(name + std::string(extension),
                                 slash == std::string::npos ? "" : below.substr(0, slash));
    }
}

void ResourcesListing::Save(const std::filesystem::path& file) const {
    ResourcesListingManagerSaveData listing;
    for (const auto& [name, path] : m_Files) listing.Values.push_back({name, path});
    WriteFile(file, ToDocument(listing));
}

std::string ResourcesListing::GetPath(const std::string& key) const {
    auto found = m_Files.find(key);
    return found == m_Files.end() ? "" : found->second;
}

std::vector<std::string> ResourcesListing::Names() const {
    std::vector<std::string> names;
    for (const auto& [name, path] : m_Files) names.push_back(name);
    return names;
}

} // namespace services
