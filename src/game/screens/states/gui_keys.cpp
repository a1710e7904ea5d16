#include "game/screens/states/gui_keys.h"

#include "services/elements/gui_elements_manager.h"

namespace game {

static void Set(GuiKeys::Keys keys, bool hidden) {
    if (auto* elements = GuiElementsManager::Instance.Get())
        for (const char* key : keys) elements->SetElementStatus(key, "State", hidden);
}

void GuiKeys::Hide(Keys keys) { Set(keys, true); }
void GuiKeys::Show(Keys keys) { Set(keys, false); }

} // namespace game
