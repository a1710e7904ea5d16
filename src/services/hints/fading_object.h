#pragma once

#include "engine/records/curve.h"
#include "library/core/advanced_scene_behaviour.h"

namespace engine {
class SpriteRenderer;
}

namespace services {

// Fades the sprites on and below its host. They start invisible, and only fade in once it is initialised.
class FadingObject : public AdvancedSceneBehaviour {
public:
    void CreationStep() override;
    virtual void Initialize(Ref<SceneObject> firstTransform, Ref<SceneObject> secondTransform);
    // The fade starts in the next frame, so Initialize may follow this call.
    void FadeIn();
    void FadeOut();
    void StopObject();
    void ChangeAlpha(float alpha);
    void Fields(FieldList&) override;

protected:
    bool isInitialized = false;
    bool canBeVisible = true;

private:
    Routine Fade(bool toVisible);

    Curve _fadeCurve{{0, 0, 1, 1}, {1, 1, 1, 1}};
    float _duration = 0.5f; // seconds
    Refs<SpriteRenderer> renderers;
};

// An arrow from one object to another. Its sprites point to the right, and have their pivots at the tip of the head and
// in the middle of the line. It hides while the objects are too close or too far apart.
class HintScrollingArrow final : public FadingObject {
public:
    void Initialize(Ref<SceneObject> firstTransform, Ref<SceneObject> secondTransform) override;
    void FrameStep() override;
    // Return the direction from vec1 to vec2, counter-clockwise from the x axis.
    static float AngleInRad(Vector2 vec1, Vector2 vec2) { return std::atan2(vec2.y - vec1.y, vec2.x - vec1.x); }
    static float AngleInDeg(Vector2 vec1, Vector2 vec2) { return Degrees(AngleInRad(vec1, vec2)); }
    void Fields(FieldList&) override;

private:
    void Lay(Vector2 from, Vector2 to);
    void SetCanBeVisible(bool visible);

    float _startOffset = 0.3f, _finishOffset = 0.3f; // the gaps that it leaves at both ends
    float _minDistance = 1, _maxDistance = 20;
    Ref<SpriteRenderer> _arrow, _scrollingLine;
    Ref<SceneObject> _firstTransform, _secondTransform;
};

} // namespace services
