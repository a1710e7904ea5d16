#include "game/objects/state_records.h"

namespace game {

void RegisterStateRecords() {
    RegisterData<StateMicroSaveData>();
    RegisterData<BoolMicroSaveData>();
    RegisterData<IntMicroSaveData>();
    RegisterData<UIntMicroSaveData>();
    RegisterData<FloatMicroSaveData>();
    RegisterData<StringMicroSaveData>();
    RegisterData<Vector3MicroSaveData>();
    RegisterData<ColorMicroSaveData>();
    RegisterData<DoubleIntMicroSaveData>();
}

} // namespace game
