#pragma once

#include <filesystem>

namespace engine {

// Keeps other instances of the game out of a folder. The system releases the lock when the process ends, even after a
// crash, and no file is written.
class FolderLock {
public:
    // Throws if the folder is already locked. A folder that can't be opened or locked at all stays unprotected.
    explicit FolderLock(const std::filesystem::path& folder);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;
    FolderLock& operator=(const FolderLock&) = delete;

private:
    int m_Descriptor;
};

} // namespace engine
