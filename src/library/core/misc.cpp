/*
 * Releases the hidden pictures before malloc_trim, so that their freed heap memory can also be
 * returned.
 */
#include "library/core/misc.h"

#include "library/core/large_pictures.h"

#include <malloc.h>

namespace library {

void Misc::FreeUpMemory() {
    ReleaseHiddenLargePictures();
    malloc_trim(0);
}

} // namespace library
