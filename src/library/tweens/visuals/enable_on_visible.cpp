/*
 * Switches a list of objects on and off as visibility changes, optionally after a first second in
 * which they stay on.
 */
#include "library/tweens/visuals/enable_on_visible.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace library {

FIELDS(EnableOnVisible, AdvancedSceneBehaviour, m_Object, m_PreInitialization)

void EnableOnVisible::EnableStep() {
    if (m_PreInitialization)
        StartRoutine(Initialize());
    else
        Show(false);
}

Routine EnableOnVisible::Initialize() {
    SetActive(true);
    m_Initialization = true;
    co_yield Seconds(1);
    m_Initialization = false;
    // Applies the latest visibility, which `Show` only recorded while the initialization was
    // running.
    SetActive(m_Visible);
}

void EnableOnVisible::Show(bool visible) {
    m_Visible = visible;
    // During the first second, switching off would cut the objects' initialization short.
    if (!m_Initialization) SetActive(visible);
}

void EnableOnVisible::SetActive(bool active) const {
    for (Ref<SceneObject> object : m_Object)
        if (object) object->SetActive(active);
}

COMPONENTS(EnableOnVisible)

} // namespace library
