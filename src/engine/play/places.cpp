#include "engine/play/places.h"

#include "engine/basics/errors.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/interface/interface.h"
#include "engine/objects/world.h"

#include <cstdio>

namespace engine {

static SceneObject* Follow(const std::vector<SceneObject*>& objects, std::string_view path) {
    size_t end = std::min(path.find('/'), path.size());
    for (SceneObject* object : objects) {
        if (!object->IsCalled(path.substr(0, end))) continue;
        if (end == path.size()) return object;
        if (SceneObject* found = Follow(object->Children(), path.substr(end + 1))) return found;
    }
    return nullptr;
}

SceneObject* FindObject(const std::string& pathOrName) {
    if (pathOrName.find('/') == std::string::npos) return World::FindByName(pathOrName);
    if (SceneObject* exact = World::Find(pathOrName)) return exact;
    for (Scene* scene : World::Scenes())
        if (SceneObject* found = Follow(scene->Roots(), pathOrName)) return found;
    return nullptr;
}

std::optional<Vector2> ScreenPoint(const SceneObject& object) {
    if (auto element = Interface::ScreenPoint(object)) return element;
    if (!object.Active()) return {};
    auto* picture = object.Get<Renderer>(In::Below); // that of a button lies in its parts
    Vector3 point = picture ? picture->WorldBounds().center : object.Position();
    std::optional<Vector2> shown; // by the last camera to draw: it is in front
    for (const Ref<Camera>& camera : Camera::All())
        if (!camera->m_Target && (camera->m_Layers >> object.m_Layer & 1) &&
            Rect{0, 0, 1, 1}.Contains(camera->WorldToViewport(point)))
            shown = camera->WorldToScreen(point);
    return shown;
}

Vector2 FindPlace(const std::string& place) {
    Vector2 pixels;
    char rest = 0;
    if (std::sscanf(place.c_str(), "%f %f%c", &pixels.x, &pixels.y, &rest) == 2) return pixels;
    SceneObject* object = FindObject(place);
    if (!object) throw Exception("there is no " + place);
    auto shown = ScreenPoint(*object);
    if (!shown) throw Exception(place + " isn't on the screen");
    return *shown;
}

} // namespace engine
