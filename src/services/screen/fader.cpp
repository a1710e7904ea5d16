/*
 * Keeps the current fade object, starts each fade on it and passes on the frame steps by which it
 * advances.
 */
#include "services/screen/fader.h"

#include "engine/objects/component_class.h"

namespace services {

void FaderObjectBase::StartOut(Ref<SceneObject> destination, Option<Ref<Camera>>) {
    m_Fader = destination;
    m_Alpha = 0;
    SetAlpha(0);
}

void Fader::FadeIn(std::shared_ptr<FaderObjectBase> fadeObject, Action<> action) {
    if (auto before = std::exchange(m_Fader, fadeObject)) before->Destroy();
    fadeObject->StartOut(&Host(), uiCamera);
    fadeObject->FadeIn(std::move(action));
}

void Fader::FadeOut(Action<> action) {
    if (m_Fader) m_Fader->FadeOut(std::move(action));
}

void Fader::FrameStep() {
    // The local copy keeps the object alive while it steps, even if that callback replaces
    // `m_Fader`.
    if (auto current = m_Fader) current->FrameStep(); // its callback may start another fade
}

COMPONENTS(Fader)

} // namespace services
