#pragma once

#include "engine/records/fields.h"
#include "library/core/instance_scene_behaviour.h"

#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace services {

struct ResourcesListingManagerSaveEntity {
    std::string Name; // of a file, with its extension
    std::string Path; // of its folder, below the root; "" for the root
    RECORD(NoBase, Name, Path)
};
struct ResourcesListingManagerSaveData {
    std::vector<ResourcesListingManagerSaveEntity> Values;
    RECORD(NoBase, Values)
};

// Maps the name of each file below a root to its folder.
class ResourcesListing {
public:
    // Loads the listing from a text resource, if it exists.
    void Load(const std::string& root, const std::string& listingFile);
    // Lists the files of one resource kind below a root, with the extension that the listing's users expect.
    void BuildList(std::string_view kind, const std::string& root, std::string_view extension);
    // Writes the listing as `Load` reads it. Throws if the file can't be written.
    void Save(const std::filesystem::path& file) const;

    // Also returns "" for a name that isn't listed.
    std::string GetPath(const std::string& key) const;
    std::vector<std::string> Names() const;

private:
    std::map<std::string, std::string> m_Files; // name to folder
};

template <class T>
class ResourcesListingManagerBase : public InstanceSceneBehaviour<T> {
public:
    ResourcesListingManagerBase(std::string path, std::string fileName)
        : m_SavePath(std::move(path))
        , m_FileName(std::move(fileName)) {}

    void CreationStep() override {
        InstanceSceneBehaviour<T>::CreationStep();
        Load();
    }
    virtual void BuildListing() {}
    void Load() {
        m_Files.Load(m_SavePath, m_FileName);
        BuildListing();
    }
    // Authoring: writes the listing file into a content folder.
    void Save(const std::filesystem::path& content) const { m_Files.Save(content / "texts" / m_SavePath / m_FileName); }
    std::string GetPath(const std::string& key) const { return m_Files.GetPath(key); }

protected:
    std::string m_SavePath, m_FileName;
    ResourcesListing m_Files;
};

} // namespace services
