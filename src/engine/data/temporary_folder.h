#pragma once

#include "engine/basics/errors.h"

#include <cstdlib>
#include <filesystem>

namespace engine {

// A new, empty folder that is removed with its contents when this object is destroyed.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::string name = std::filesystem::temp_directory_path() / "medvale-XXXXXX";
        if (!mkdtemp(name.data())) throw Exception("can't make a folder " + name);
        m_Path = name;
    }
    ~TemporaryFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(m_Path, ignored);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;
    const std::filesystem::path& Path() const { return m_Path; }

private:
    std::filesystem::path m_Path;
};

} // namespace engine
