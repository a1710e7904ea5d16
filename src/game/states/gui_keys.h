#pragma once

#include <initializer_list>

namespace game {

// The states' say over which elements of the interface show. Others may hide them as well.
struct GuiKeys {
    static void Hide(std::initializer_list<const char*> keys);
    static void Show(std::initializer_list<const char*> keys);
};

} // namespace game
