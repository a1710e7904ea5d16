#include "library/tweens/tweeners/material_tweeners.h"

#include "engine/objects/component_class.h"
#include "engine/objects/world.h"

namespace library {

TweenSpriteFill& TweenSpriteFill::Begin(SceneObject& sceneObject, float duration, float from, float to,
                                        OnFinished finished) {
    OnFinished finishAndDestroy = [finished, object = Ref<SceneObject>(&sceneObject)] {
        if (finished) finished();
        auto* tweener = object ? object->Get<TweenSpriteFill>() : nullptr;
        if (tweener && !tweener->Enabled()) World::Destroy(tweener); // it may have been restarted
    };
    return TweenFromTo::Begin(sceneObject, duration, from, to, finishAndDestroy);
}

FIELDS(TweenUVOffset, TweenFromTo, m_UseShared)

Material& TweenUVOffset::MaterialOf(Renderer& target) const {
    Material* shared = m_UseShared ? target.SharedMaterial() : nullptr;
    return shared ? *shared : target.OwnMaterial();
}

FIELDS(TweenFloatProperty, TweenFromTo, m_PropertyName)

FIELDS(TweenMaterialPropertyColor, UITweener, from, to, m_PropertyName)

TweenMaterialPropertyColor& TweenMaterialPropertyColor::Begin(SceneObject& sceneObject,
                                                              std::vector<std::string> propertyName, float duration,
                                                              std::vector<Color> colorFrom,
                                                              std::vector<Color> colorTo) {
    auto& tweener = sceneObject.GetOrAdd<TweenMaterialPropertyColor>();
    return Begin(sceneObject, std::move(propertyName), duration, std::move(colorFrom), std::move(colorTo),
                 tweener.delay);
}

TweenMaterialPropertyColor& TweenMaterialPropertyColor::Begin(SceneObject& sceneObject,
                                                              std::vector<std::string> propertyName, float duration,
                                                              std::vector<Color> colorFrom, std::vector<Color> colorTo,
                                                              float delay) {
    auto& tweener = UITweener::Begin<TweenMaterialPropertyColor>(sceneObject, duration);
    tweener.m_PropertyName = std::move(propertyName);
    tweener.from = std::move(colorFrom);
    tweener.to = std::move(colorTo);
    tweener.delay = delay;
    if (duration <= 0) tweener.GoToEnd();
    return tweener;
}

void TweenMaterialPropertyColor::OnUpdate(float factor, bool /*isFinished*/) {
    auto* renderer = Host().Get<Renderer>();
    if (!renderer) return;
    size_t count = std::min({m_PropertyName.size(), from.size(), to.size()});
    for (size_t i = 0; i < count; i++)
        renderer->OwnMaterial().SetColor(m_PropertyName[i], Mixed(from[i], to[i], Clamp01(factor)));
}

COMPONENTS(TweenMaterialColor, TweenMaterialPropertyColor, TweenFloatProperty, TweenSpriteFill, TweenUVOffset)

} // namespace library
