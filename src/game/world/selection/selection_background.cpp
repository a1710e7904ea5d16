#include "game/world/selection/selection_background.h"

#include "engine/objects/world.h"
#include "engine/records/fields.h"
#include "engine/window/screen.h"
#include "game/world/camera/camera_controll.h"
#include "library/core/log.h"

#include <cmath>

namespace game {

FIELDS(DynamicCharacterSelectionBackground, AdvancedSceneBehaviour, m_repeatObjects)

void DynamicCharacterSelectionBackground::ToggleDynamicBG() {
    if (m_Generated || !CameraControll::Instance) return;
    m_MainainCamera = CameraControll::Instance->GetCamera();
    for (Ref<SceneObject> tile : m_repeatObjects) loadChildObjects(*tile);
    m_Generated = true;
}

float DynamicCharacterSelectionBackground::ScreenWidth() const {
    return 2 * m_MainainCamera->m_Size * Screen::Size().x / Screen::Size().y;
}

void DynamicCharacterSelectionBackground::loadChildObjects(SceneObject& tile) {
    SceneObject *left = tile.Find("LeftEdge"), *right = tile.Find("RightEdge");
    float width = left && right ? right->LocalPosition().x - left->LocalPosition().x : 0;
    if (width <= 0) return Log::Error("the tile " + tile.Name() + " has no width between its edges", this);
    m_ObjWidth = width;
    int count = static_cast<int>(std::ceil(ScreenWidth() / width)) + 2;
    for (int i = 0; i < count; i++) {
        SceneObject& copy = World::Copy(tile, &Host());
        copy.SetName(tile.Name() + std::to_string(i));
        copy.SetLocalPosition({static_cast<float>(i) * width, tile.LocalPosition().y, tile.LocalPosition().z});
    }
    World::DestroyNow(&tile);
}

void DynamicCharacterSelectionBackground::LateFrameStep() {
    if (m_ObjWidth <= 0 || !m_MainainCamera) return;
    for (size_t i = 0; i < m_repeatObjects.size(); i++) repositionChildObjects();
}

void DynamicCharacterSelectionBackground::repositionChildObjects() {
    SceneObject &first = *Host().Children().front(), &last = *Host().Children().back();
    SceneObject *left = first.Find("LeftEdge"), *right = last.Find("RightEdge");
    if (!left || !right) return;
    float centre = m_MainainCamera->Host().Position().x, half = ScreenWidth() / 2;
    if (right->Position().x < centre + half) {
        first.SetLocalPosition(last.LocalPosition() + Vector3(right->LocalPosition().x + m_ObjWidth / 2, 0));
        first.MoveToLast();
    } else if (left->Position().x > centre - half) {
        last.SetLocalPosition(first.LocalPosition() + Vector3(left->LocalPosition().x - m_ObjWidth / 2, 0));
        last.MoveToFirst();
    }
}

COMPONENTS(DynamicCharacterSelectionBackground)

} // namespace game
