#pragma once

#include "engine/drawing/renderer.h"
#include "library/tweens/tweeners/tween_from_to.h"

// Tweeners of a renderer's material. They give the renderer its own copy of it.
namespace library {

struct MaterialColor {
    using Target = Renderer;
    using Value = Color;
    static Color Get(Renderer& target) { return target.OwnMaterial().m_Color; }
    static void Set(Renderer& target, Color color) { target.OwnMaterial().m_Color = color; }
};
class TweenMaterialColor final : public TweenProperty<TweenMaterialColor, MaterialColor> {
public:
    static constexpr const char* FieldNames = "from, to, mMat";
};

// Tweens how much of a sprite is visible.
class TweenSpriteFill final : public TweenFromTo<TweenSpriteFill, Renderer, float> {
public:
    static constexpr const char* FieldNames = "from, to, mMat";
    static constexpr bool AllowsOvershoot = true;

    // The tweener destroys itself when it finishes.
    static TweenSpriteFill& Begin(SceneObject& sceneObject, float duration, float from, float to, OnFinished finished);

protected:
    float Read(Renderer& target) const override { return target.OwnMaterial().GetFloat("_Alpha"); }
    void Write(Renderer& target, const float& value) override { target.OwnMaterial().SetFloat("_Alpha", value); }
};

// Tweens the offset of the main texture.
class TweenUVOffset final : public TweenFromTo<TweenUVOffset, Renderer, Vector2> {
public:
    static constexpr const char* FieldNames = "from, to, mMat";
    bool m_UseShared = false; // changes the shared material, for all its users
    void Fields(FieldList& list) override;

protected:
    Vector2 Read(Renderer& target) const override { return MaterialOf(target).m_Offset; }
    void Write(Renderer& target, const Vector2& value) override { MaterialOf(target).m_Offset = value; }

private:
    Material& MaterialOf(Renderer& target) const;
};

// Tweens a named float of the material.
class TweenFloatProperty final : public TweenFromTo<TweenFloatProperty, Renderer, float> {
public:
    static constexpr const char* FieldNames = "from, to, mMat";
    std::string m_PropertyName;

    template <class... More>
    static TweenFloatProperty& Begin(SceneObject& sceneObject, const std::string& propertyName, float duration,
                                     float from, float to, const More&... more) {
        sceneObject.GetOrAdd<TweenFloatProperty>().m_PropertyName = propertyName;
        return TweenFromTo::Begin(sceneObject, duration, from, to, more...);
    }
    void Fields(FieldList& list) override;

protected:
    float Read(Renderer& target) const override { return target.OwnMaterial().GetFloat(m_PropertyName); }
    void Write(Renderer& target, const float& value) override { target.OwnMaterial().SetFloat(m_PropertyName, value); }
};

// Tweens several named colours of the material.
class TweenMaterialPropertyColor final : public UITweener {
public:
    std::vector<Color> from, to; // one for each name
    std::vector<std::string> m_PropertyName;

    static TweenMaterialPropertyColor& Begin(SceneObject& sceneObject, std::vector<std::string> propertyName,
                                             float duration, std::vector<Color> colorFrom, std::vector<Color> colorTo);
    static TweenMaterialPropertyColor& Begin(SceneObject& sceneObject, std::vector<std::string> propertyName,
                                             float duration, std::vector<Color> colorFrom, std::vector<Color> colorTo,
                                             float delay);
    void Fields(FieldList& list) override;

protected:
    void OnUpdate(float factor, bool isFinished) override;
};

} // namespace library
