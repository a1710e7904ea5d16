#include "game/states/gui_keys.h"

#include "services/elements/gui_elements_manager.h"

namespace game {

static void Set(std::initializer_list<const char*> keys, bool hidden) {
    if (auto* elements = services::GuiElementsManager::Instance.Get())
        for (const char* key : keys) elements->SetElementStatus(key, "State", hidden);
}

void GuiKeys::Hide(std::initializer_list<const char*> keys) { Set(keys, true); }
void GuiKeys::Show(std::initializer_list<const char*> keys) { Set(keys, false); }

} // namespace game
