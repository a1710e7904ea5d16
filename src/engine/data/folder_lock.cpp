#include "engine/data/folder_lock.h"

#include "engine/basics/errors.h"

#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace engine {

FolderLock::FolderLock(const std::filesystem::path& folder)
    : m_Descriptor(::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    if (m_Descriptor < 0 || ::flock(m_Descriptor, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK) return;
    ::close(m_Descriptor);
    throw Exception("the game is already running with the data folder " + folder.string());
}

FolderLock::~FolderLock() {
    if (m_Descriptor >= 0) ::close(m_Descriptor);
}

} // namespace engine
