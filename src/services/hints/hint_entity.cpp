/*
 * Turns a hint into an object in the world, and starts, moves and stops it. TryStartEffect drives
 * a show: it has the object created if there is none, then starts it. The wrapper puts a check and
 * a count in front of that and forwards the rest to the entity it owns. The object is kept between
 * shows until Dispose.
 */
#include "services/hints/hint_entity.h"

#include "engine/basics/errors.h"
#include "engine/data/resources.h"
#include "engine/motion/clip_player.h"
#include "engine/objects/world.h"

namespace services {

namespace {

constexpr float DefaultShowSeconds = 2; // for templates without a clip

} // namespace

bool IHintEntity::TryStartEffect() {
    TryCreateObject();
    UpdatePosition();
    StartHint();
    return true;
}

void IHintEntity::UpdatePosition() {
    if (Ref<SceneObject> target = root()) SetPosition(target->Position());
}

bool IHintEntityWrapper::TryStartEffect() {
    // A refused show returns before it is counted.
    if (!CahShow()) return false;
    RegisterHintShown();
    return IHintEntity::TryStartEffect();
}

// The path is copied, so `hintPath` needn't outlive this call.
ResourceHintEntity::ResourceHintEntity(Ref<SceneObject> root, Ref<SceneObject> parent, const IHintPath& hintPath,
                                       std::shared_ptr<IHintAnimation> animation, CameraOption cameraOption)
    : m_TemplatePath(hintPath.path())
    , m_Animation(std::move(animation))
    , m_Root(root)
    , m_Parent(parent)
    , m_CameraOption(std::move(cameraOption)) {}

void ResourceHintEntity::TryCreateObject() {
    if (m_HintObject) return;
    Ref<SceneObject> hintTemplate = Resources::LoadTemplate(m_TemplatePath);
    if (!hintTemplate) throw ArgumentError("no hint template " + m_TemplatePath);
    m_HintObject = &World::Copy(*hintTemplate, m_Parent.Get(), Keep::World);
}

void ResourceHintEntity::StartHint() {
    m_IsActive = true;
    // Set anew for each show, then replaced by the length of a clip if there is one. With several
    // players, the last one visited decides.
    m_Duration = DefaultShowSeconds;
    // Must come before the search below, which visits active objects only; a Stop without an
    // animation has switched this one off.
    m_HintObject->SetActive(true);
    m_HintObject->ForEach<ClipPlayer>(In::ActiveBelow, [this](ClipPlayer& player) {
        ClipState* state = player.State();
        if (!state) return;
        player.Play(); // a clip that doesn't loop has ended since the last show
        state->SetTime(0);
        m_Duration = state->Length();
    });
    if (m_Animation) m_Animation->Animate(*m_HintObject, m_IsRight);
}

void ResourceHintEntity::SetPosition(Vector3 position) {
    // A stopped hint stays where it is while its animation shrinks or fades it.
    if (!m_IsActive || !m_HintObject) return;
    if (m_Animation)
        m_IsRight = m_Animation->SetPosition(position, *m_HintObject, m_IsRight, m_CameraOption);
    else
        m_HintObject->SetPosition(position);
}

void ResourceHintEntity::Stop() {
    m_IsActive = false;
    if (!m_HintObject) return;
    // The object stays active here, since the animation still has to play its exit.
    if (m_Animation)
        m_Animation->Stop(*m_HintObject);
    else
        m_HintObject->SetActive(false);
}

void ResourceHintEntity::Dispose() {
    m_IsActive = false;
    // Clearing the reference lets TryCreateObject make a new copy at the next show.
    World::Destroy(std::exchange(m_HintObject, nullptr));
}

ManagerHintWrapper::ManagerHintWrapper(std::unique_ptr<IHintEntity> hintEntity, std::function<bool()> canShow,
                                       Action<> registerHintShown)
    : hintEntity(std::move(hintEntity))
    , canShow(std::move(canShow))
    , registerHintShown(std::move(registerHintShown)) {}

} // namespace services
