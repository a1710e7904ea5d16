#include "folders.h"

std::filesystem::path ContentFolder() { return MEDVALE_CHECKOUT "/content"; }
std::filesystem::path TestsFolder() { return MEDVALE_CHECKOUT "/tests"; }
