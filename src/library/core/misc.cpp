#include "library/core/misc.h"

#include "engine/drawing/unused_pictures.h"

#include <malloc.h>

namespace library {

void Misc::FreeUpMemory() {
    ReleaseUnusedPictures();
    malloc_trim(0);
}

} // namespace library
