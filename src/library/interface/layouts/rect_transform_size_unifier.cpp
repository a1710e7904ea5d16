/*
 * Copies one size to everything that must match a rectangle. FrameStep reads the rectangle and
 * calls UpdateWithSize, which raises the static event, then sets sprites and colliders, then
 * passes the size to linked unifiers, and finally adjusts the particle systems. Particle systems
 * are restarted only if their values really changed.
 */
#include "library/interface/layouts/rect_transform_size_unifier.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/ground/ground.h"
#include "engine/motion/particles.h"
#include "engine/objects/world.h"

namespace library {

FIELDS(RectTransformSizeUnifier, Component, NonEmpty(_rectTransform), _linkedUnifiers, _spriteRenderers, _boxColliders,
       _shapeModules, _particleSystemMaxCounts, _shapeModulePadding, _interactableBottomOffsetCalculation,
       _updateInteractableObjectSortingDataSize, _keepRunningInPlayMode)
FIELDS(RectTransformSizeUnifier::ParticleSystemMaxCount, NoBase, _particleSystem, _areaMulti)
OPERATIONS(RectTransformSizeUnifier, Component, Reset)

namespace {

constexpr float MinSquaredChange = 1e-10f;

void RestartIfAutoPlaying(const Particles& system) {
    // An object that was switched off must stay off, so only active ones are toggled. Activating
    // the object again is what starts the system anew.
    if (!system.m_PlayOnActivation || !system.Host().ActiveSelf()) return;
    system.Host().SetActive(false);
    system.Host().SetActive(true);
}

} // namespace

void RectTransformSizeUnifier::FrameStep() {
    if (!_keepRunningInPlayMode) World::Destroy(this);
    UpdateWithSize(_rectTransform->Size(), _rectTransform->Pivot());
}

void RectTransformSizeUnifier::UpdateWithSize(Vector2 size, Vector2 pivot) {
    if (m_Updating) return;
    updateStatic(*this, size, pivot, _interactableBottomOffsetCalculation);
    for (const Ref<SpriteRenderer>& renderer : _spriteRenderers)
        if (renderer) renderer->m_Size = size;
    for (const Ref<BoxCollider>& box : _boxColliders) {
        if (!box) continue;
        box->m_Size = size;
        // Moves the box's centre to the rectangle's centre. For a size of 4 x 2 and a pivot of (0,
        // 0) the offset is (2, 1); for a central pivot it is zero.
        box->m_Offset = {size.x * (0.5f - pivot.x), size.y * (0.5f - pivot.y)};
    }
    m_Updating = true;
    for (const Ref<RectTransformSizeUnifier>& linked : _linkedUnifiers) {
        if (!linked) continue;
        // The linked rectangle is resized too, so its own later FrameStep reads the same size. It
        // receives this unifier's pivot for the update.
        World::Guard(*linked, [&] { linked->_rectTransform->SetSize(size), linked->UpdateWithSize(size, pivot); });
    }
    m_Updating = false;
    for (const ParticleSystemMaxCount& limit : _particleSystemMaxCounts) limit.UpdateCount(size);
    for (const Ref<Particles>& system : _shapeModules)
        if (system) UpdateShape(*system, size);
}

void RectTransformSizeUnifier::UpdateShape(Particles& system, Vector2 size) const {
    ParticleShape& shape = system.m_Shape;
    // The padding counts twice on each axis: 4 x 2 with a padding of 0.5 gives a box of 3 x 1. The
    // depth is kept.
    Vector3 box{size.x - 2 * _shapeModulePadding, size.y - 2 * _shapeModulePadding, shape.box.z};
    if (shape.kind != ParticleShapeKind::Box || (box - shape.box).SquaredLength() < MinSquaredChange) return;
    shape.box = box;
    RestartIfAutoPlaying(system);
}

void RectTransformSizeUnifier::ParticleSystemMaxCount::UpdateCount(Vector2 size) const {
    // Rounds up, so 3 x 1.5 with a multiplier of 1 allows 5 particles.
    int count = ToInt(std::ceil(size.x * size.y * _areaMulti));
    if (_particleSystem && std::exchange(_particleSystem->m_MaxCount, count) != count)
        RestartIfAutoPlaying(*_particleSystem);
}

void RectTransformSizeUnifier::Reset() {
    _rectTransform = Get<Rectangle>();
    // Only the rectangle and the sprite list are chosen anew; the other lists keep what the author
    // entered.
    _spriteRenderers.clear();
    for (SpriteRenderer* renderer : Host().All<SpriteRenderer>(In::Below)) _spriteRenderers.push_back(renderer);
}

COMPONENTS(RectTransformSizeUnifier)

} // namespace library
