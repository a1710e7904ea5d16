/*
 * Turns the names and paths in scripts into scene objects, and objects into pixels on the screen.
 * FindObjects searches the world's scenes and ranks what it finds; FindObject and RequireObject
 * take its first result, and FindPlace passes that on to ScreenPoint. The lookups share the alias
 * table, where an entry stays until the same alias is set again.
 */
#include "engine/play/places.h"

#include "engine/basics/errors.h"
#include "engine/drawing/camera.h"
#include "engine/drawing/renderer.h"
#include "engine/interface/interface.h"
#include "engine/objects/world.h"

#include <cstdio>
#include <map>

namespace engine {

static std::map<std::string, std::string, std::less<>> g_Aliases; // to full names, whose ids outlast a reload

namespace {

// An object that matches a path, and how many ancestors the path skips between its first name and its last.
struct Match {
    SceneObject* object;
    int skipped;
};

// `skipped` is nullopt until the path's first name has matched, so ancestors above that one don't
// count as a gap. For "Ward/Cup", a Cup directly in Ward gets 0 and one in Ward/Shelf gets 1.
void Collect(SceneObject& object, std::string_view path, std::optional<int> skipped, std::vector<Match>& matches) {
    size_t end = std::min(path.find('/'), path.size());
    auto alias = g_Aliases.find(path.substr(0, end));
    if (object.IsCalled(alias == g_Aliases.end() ? path.substr(0, end) : std::string_view(alias->second))) {
        if (end == path.size())
            matches.push_back({&object, skipped.value_or(0)});
        else
            for (SceneObject* child : object.Children())
                Collect(*child, path.substr(end + 1), skipped.value_or(0), matches);
    }
    if (skipped) ++*skipped;
    for (SceneObject* child : object.Children()) Collect(*child, path, skipped, matches);
}

} // namespace

std::vector<SceneObject*> FindObjects(const std::string& path) {
    std::vector<Match> matches;
    for (Scene* scene : World::Scenes())
        for (SceneObject* root : scene->Roots()) Collect(*root, path, std::nullopt, matches);
    // False sorts before true, so matches without a gap lead, and active objects lead within each
    // group. The size of a gap doesn't count, and ties keep the order of the walk.
    std::ranges::stable_sort(matches, {},
                             [](const Match& match) { return std::pair(match.skipped > 0, !match.object->Active()); });
    std::vector<SceneObject*> objects;
    // Two routes can reach one object: in A/A/B, the path "A/B" matches B from either A. The
    // better-ranked entry stays.
    for (const Match& match : matches)
        if (std::ranges::find(objects, match.object) == objects.end()) objects.push_back(match.object);
    return objects;
}

SceneObject* FindObject(const std::string& path) {
    std::vector<SceneObject*> objects = FindObjects(path);
    return objects.empty() ? nullptr : objects.front();
}

SceneObject& RequireObject(const std::string& path) {
    SceneObject* object = FindObject(path);
    if (!object) throw Exception("there is no " + path);
    return *object;
}

void SetAlias(const std::string& alias, const SceneObject& object) { g_Aliases[alias] = object.Name(); }

std::optional<Vector2> ScreenPoint(const SceneObject& object) {
    if (auto element = Interface::ScreenPoint(object)) return element;
    if (!object.Active()) return {};
    auto* picture = object.Get<Renderer>(In::Below); // a button's renderer is on a descendant
    Vector3 point = picture ? picture->WorldBounds().center : object.Position();
    std::optional<Vector2> shown; // by the last camera to draw, which is on top
    for (const Ref<Camera>& camera : Camera::All())
        if (!camera->m_Target && (camera->m_Layers >> object.m_Layer & 1) &&
            Rect{0, 0, 1, 1}.Contains(camera->WorldToViewport(point)))
            shown = camera->WorldToScreen(point);
    return shown;
}

Vector2 FindPlace(const std::string& place) {
    Vector2 pixels;
    char rest = 0;
    // The %c catches text after the second number: "700 300" gives 2 and is a position, but "700
    // 300 Cup" gives 3 and is looked up as a name.
    if (std::sscanf(place.c_str(), "%f %f%c", &pixels.x, &pixels.y, &rest) == 2) return pixels;
    auto shown = ScreenPoint(RequireObject(place));
    if (!shown) throw Exception(place + " isn't on the screen");
    return *shown;
}

} // namespace engine
