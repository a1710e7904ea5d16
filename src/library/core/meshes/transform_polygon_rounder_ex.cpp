/*
 * Replaces the host's children with twice as many: each old corner, followed by a point on a
 * closed curve through all corners. The old children are destroyed, so anything else they carried
 * is lost.
 */
#include "library/core/meshes/transform_polygon_rounder_ex.h"

#include "engine/objects/component_class.h"
#include "engine/objects/operations.h"
#include "engine/objects/world.h"
#include "library/core/geometry/hermite.h"
#include "library/core/transform_exts.h"

namespace library {

OPERATIONS(TransformPolygonRounderEx, AdvancedSceneBehaviour, Round)

void TransformPolygonRounderEx::Round() {
    std::vector<Vector3> corners;
    // The positions must be copied before the children are destroyed.
    for (const SceneObject* child : Host().Children()) corners.push_back(child->Position());
    for (const Ref<SceneObject>& child : Misc::GetChildTransforms(&Host())) World::DestroyNow(child);
    for (size_t i = 0; i < corners.size(); i++) {
        // The curve's section is chosen by the corner before it, so the piece after corner i takes
        // i - 1. Adding the size first lets corner 0 of 4 wrap to 3 without unsigned underflow.
        size_t before = (i + corners.size() - 1) % corners.size();
        // Corners get even names and inserted points odd ones: 4 corners become 0 to 7 in outline
        // order.
        World::Create(std::to_string(2 * i), &Host()).SetPosition(corners[i]);
        World::Create(std::to_string(2 * i + 1), &Host())
            .SetPosition(Hermite::Hermite3DLoop(corners, before, 0.5f, 0.05f, 0.5f));
    }
}

COMPONENTS(TransformPolygonRounderEx)

} // namespace library
