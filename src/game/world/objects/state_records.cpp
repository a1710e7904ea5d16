#include "game/world/objects/state_records.h"

#include "engine/records/data_class.h"

namespace game {

RECORDS(StateMicroSaveData, BoolMicroSaveData, IntMicroSaveData, UIntMicroSaveData, FloatMicroSaveData,
        StringMicroSaveData, Vector3MicroSaveData, ColorMicroSaveData, DoubleIntMicroSaveData)

} // namespace game
