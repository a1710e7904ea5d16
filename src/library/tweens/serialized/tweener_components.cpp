#include "library/tweens/serialized/tweener_components.h"

namespace library {

using namespace SerializedTweenerOps;

// The default values change nothing in the default mode.

Tweener_LocalPosition::Tweener_LocalPosition()
    : SerializedPlainTweener({TweenOps::vector3, Add::vector3, Extract::localPosition}, TweenMutatorsU::localPosition,
                             {}) {}

Tweener_LocalScale::Tweener_LocalScale()
    : SerializedPlainTweener({TweenOps::vector3, Add::vector3, Extract::localScale}, TweenMutatorsU::localScale, {}) {}

Tweener_GraphicColor::Tweener_GraphicColor()
    : SerializedPlainTweener({TweenOps::color, Add::color, Extract::graphicColor}, TweenMutatorsU::graphicColor,
                             {0, 0, 0, 0}) {}

COMPONENTS(Tweener_LocalPosition, Tweener_LocalScale, Tweener_GraphicColor)

} // namespace library
