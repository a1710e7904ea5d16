#pragma once

// Precompiled for every source file: the standard headers that nearly all of them use. Files still include what they
// need, so that each header stands on its own.
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>
