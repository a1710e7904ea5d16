#pragma once

#include "engine/interface/pointer.h"
#include "engine/objects/component.h"
#include "layers.h"

#include <string>

namespace services {

// Plays a sound when a finger presses the button on its object. The button's action and its click follow only when
// the finger is lifted, which is too late for a small player to connect them with the touch.
class PressSound final : public Component, public TakesPress {
public:
    void OnDown(const Pointer&) override;
    void OnUp(const Pointer&) override {}
    void Fields(FieldList&) override;

private:
    std::string m_Sound = "PickSounds_Plastic"; // its key
};

} // namespace services
