#include "library/core/misc.h"

#include <malloc.h>

namespace library {

void Misc::FreeUpMemory() { malloc_trim(0); }

} // namespace library
