#pragma once

#include "game/world/registry/register_manager.h"

namespace game {

class ElevatorBase;

class ElevatorsRegistrator final : public RegisterManagerModuleBase<Ref<ElevatorBase>> {
public:
    using RegisterManagerModuleBase::Register;
    using RegisterManagerModuleBase::Unregister;
    bool Register(ElevatorBase& e);
    bool Unregister(ElevatorBase& e);
    void MoveToFloor(int floor, bool silent);
};

} // namespace game
