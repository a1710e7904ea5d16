#pragma once

#include "engine/basics/event.h"
#include "engine/interface/rectangle.h"
#include "layers.h"

namespace engine {
class BoxCollider;
class Particles;
class SpriteRenderer;
} // namespace engine

namespace library {

// Gives sprites, colliders, emitters and other unifiers the size of one rectangle, so that a template states that size
// once. It applies the size in its first frame and then destroys itself, unless `_keepRunningInPlayMode` is set.
class RectTransformSizeUnifier final : public Component {
public:
    enum class BottomOffsetCalculation { Keep, RegularBottom, TopLine, WholeObject };

    // Limits a system's particles in proportion to the area.
    struct ParticleSystemMaxCount {
        Ref<Particles> _particleSystem;
        float _areaMulti = 1; // particles per square unit

        void UpdateCount(Vector2 size) const;
        void Fields(FieldList& list);
    };

    // Raised for every update, with the size and the pivot.
    inline static Event<RectTransformSizeUnifier&, Vector2, Vector2, BottomOffsetCalculation> updateStatic;

    bool updateInteractableObjectSortingDataSize() const { return _updateInteractableObjectSortingDataSize; }
    void UpdateWithSize(Vector2 size, Vector2 pivot);
    // For authors. Chooses its own rectangle, and all sprite renderers on and below its object.
    void Reset();

    void FrameStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    void UpdateShape(Particles& system, Vector2 size) const;

    Ref<Rectangle> _rectTransform;
    Refs<RectTransformSizeUnifier> _linkedUnifiers;
    Refs<SpriteRenderer> _spriteRenderers;
    Refs<BoxCollider> _boxColliders;
    Refs<Particles> _shapeModules; // only those that emit from a box
    std::vector<ParticleSystemMaxCount> _particleSystemMaxCounts;
    float _shapeModulePadding = 0; // on each side
    BottomOffsetCalculation _interactableBottomOffsetCalculation = BottomOffsetCalculation::Keep;
    bool _updateInteractableObjectSortingDataSize = true;
    bool _keepRunningInPlayMode = false;

    bool m_Updating = false; // ends a ring of linked unifiers
};
ENUM_NAMES(RectTransformSizeUnifier::BottomOffsetCalculation, Keep, RegularBottom, TopLine, WholeObject)

} // namespace library
