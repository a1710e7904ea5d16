#pragma once

#include "engine/basics/enum_names.h"
#include "engine/objects/component.h"
#include "layers.h"

// Points on a character's head and on items, which the triggers bring together. Left is the character's own left: the
// right of the screen.
namespace game {

enum class FaceMarkerType : int32_t { Left, Right, SingleEye };
ENUM_NAMES(FaceMarkerType, Left, Right, SingleEye)
enum class MouthMarkerType : int32_t { Left, Right };
ENUM_NAMES(MouthMarkerType, Left, Right)
enum class HatMarkerType : int32_t { Center, Left, Right };
ENUM_NAMES(HatMarkerType, Center, Left, Right)
enum class EarMarkerType : int32_t { Left, Right };
ENUM_NAMES(EarMarkerType, Left, Right)

// An eye, or a lens.
class FaceMarker final : public Component {
public:
    FaceMarkerType Type{};
    void Fields(FieldList&) override;
};

// A corner of the mouth.
class MouthMarker final : public Component {
public:
    MouthMarkerType Type{};
    void Fields(FieldList&) override;
};

// The crown of the head, or one of its sides.
class HatMarker final : public Component {
public:
    HatMarkerType Type{};
    void Fields(FieldList&) override;
};

// On a hat, the piece that is drawn behind the head. On a head, the place for that piece.
class HatBackMarker final : public Component {};

class EarMarker final : public Component {
public:
    EarMarkerType Type{};
    void Fields(FieldList&) override;
};

} // namespace game
