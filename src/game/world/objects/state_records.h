#pragma once

#include "engine/records/data_class.h"
#include "layers.h"

#include <memory>
#include <string>

namespace game {

// Base class of a component's saved state. Saves contain the class name, so never rename a subclass. Fields may be
// added: old saves leave them at their defaults.
class StateMicroSaveData : public Data {};
using StatePtr = std::shared_ptr<StateMicroSaveData>;

#define GAME_TYPED_RECORD(Name, Type, Field)                                                                           \
    class Name final : public StateMicroSaveData {                                                                     \
    public:                                                                                                            \
        Type Field{};                                                                                                  \
        Name() = default;                                                                                              \
        explicit Name(Type value)                                                                                      \
            : Field(std::move(value)) {}                                                                               \
        RECORD(StateMicroSaveData, Field)                                                                              \
    };
GAME_TYPED_RECORD(BoolMicroSaveData, bool, ValueB)
GAME_TYPED_RECORD(IntMicroSaveData, int32_t, ValueI)
GAME_TYPED_RECORD(UIntMicroSaveData, uint32_t, ValueUI)
GAME_TYPED_RECORD(FloatMicroSaveData, float, ValueF)
GAME_TYPED_RECORD(StringMicroSaveData, std::string, ValueS)
GAME_TYPED_RECORD(Vector3MicroSaveData, Vector3, ValueV)
GAME_TYPED_RECORD(ColorMicroSaveData, Color, ValueC)
#undef GAME_TYPED_RECORD

class DoubleIntMicroSaveData final : public StateMicroSaveData {
public:
    int32_t Value1 = 0, Value2 = 0;
    RECORD(StateMicroSaveData, Value1, Value2)
};

} // namespace game
