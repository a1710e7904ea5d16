#pragma once

#include "library/interface/buttons/ui_button.h"

namespace services::MainMenuButtons {

// Adds a copy of the button to a layout group, and returns it. It slides in while `showRx` is true, and out otherwise:
// upwards for a `hideDirectionY` of 1, downwards for -1. It works for as long as `servicesTransform` lives.
UIButton& SetupMainMenuUiElement(SceneObject& parent, const UIButton& buttonTemplate, Action<> onClick,
                                 const IRxVal<bool>& showRx, float hideDirectionY, SceneObject& servicesTransform);

} // namespace services::MainMenuButtons
