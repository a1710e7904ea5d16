#include "game/things/objects/state_records.h"

#include "engine/data/data_class.h"

namespace game {

RECORDS(StateMicroSaveData, BoolMicroSaveData, IntMicroSaveData, UIntMicroSaveData, FloatMicroSaveData,
        StringMicroSaveData, Vector3MicroSaveData, ColorMicroSaveData, DoubleIntMicroSaveData)

} // namespace game
