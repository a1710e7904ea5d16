#include "library/tweens/tweeners/interface_tweeners.h"

#include "engine/drawing/text_renderer.h"
#include "engine/interface/label.h"
#include "engine/objects/component_class.h"

namespace library {

FIELDS(TweenUIArrayColor, TweenFromTo, mImage)

Color TweenUIArrayColor::Read(SceneObject& /*target*/) const {
    return mImage.empty() || !mImage[0] ? Color{0, 0, 0} : mImage[0]->m_Color;
}

void TweenUIArrayColor::Write(SceneObject& /*target*/, const Color& value) {
    for (Ref<SpriteGraphic> image : mImage)
        if (image) image->m_Color = value;
}

FIELDS(TweenTextNumber, TweenFromTo, m_Postfix)

void TweenTextNumber::Write(SceneObject& target, const float& value) {
    currentNumber = value;
    std::string text = std::to_string(ToInt(std::round(value))) + m_Postfix;
    if (auto* label = target.Get<Label>()) label->m_Text = text;
    if (auto* inWorld = target.Get<TextRenderer>()) inWorld->m_Text = text;
}

COMPONENTS(TweenAnchorPosition, TweenFillAmount, TweenTextColor, TweenUIArrayColor, TweenTextNumber)

} // namespace library
