/*
 * Finds the object under a screen point by asking the enabled components one after another. Each
 * converts the point through the camera on its own object and queries the ground there with its
 * own layer mask.
 */
#include "engine/interface/collider_touches.h"

#include "engine/drawing/camera.h"
#include "engine/ground/ground.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"

namespace engine {

FIELDS(ColliderTouches, Component, m_Layers)

static Refs<ColliderTouches> g_Enabled;

void ColliderTouches::EnableStep() { g_Enabled.push_back(this); }
void ColliderTouches::DisableStep() { g_Enabled.Remove(this); }

SceneObject* ColliderTouches::ObjectAt(Vector2 pixels) {
    for (Ref<ColliderTouches> touches : g_Enabled) {
        auto* camera = touches->Get<Camera>();
        if (!camera || !camera->ActiveAndEnabled()) continue;
        Vector2 point = camera->ScreenToWorld(pixels).XY();
        // The first component with a hit ends the search, so depth decides only among colliders
        // found through the same camera.
        if (GroundCollider* found = Ground::At(point, touches->m_Layers)) return &found->Host();
    }
    return nullptr;
}

COMPONENTS(ColliderTouches)

} // namespace engine
