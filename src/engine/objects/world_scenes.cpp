// The scenes of the World, and the search for objects in them.
#include "engine/objects/world.h"

namespace engine {

// Kept in loading order. The front scene is the fallback target and the new home of kept objects,
// so its position matters.
static std::vector<Scene*> g_Scenes;
// Null stands for the first scene, so unloading the target needs no search for a successor.
static Scene* g_Target = nullptr;

const std::vector<Scene*>& World::Scenes() { return g_Scenes; }

Scene& World::AddScene(std::string name) {
    g_Scenes.push_back(new Scene(std::move(name)));
    return *g_Scenes.back();
}

Scene* World::FindScene(std::string_view name) {
    auto found = std::ranges::find(g_Scenes, name, &Scene::m_Name);
    return found == g_Scenes.end() ? nullptr : *found;
}

void World::UnloadScene(Scene& scene) {
    if (std::exchange(scene.m_Ending, true)) return; // already being unloaded further up the call stack
    // Takes the front root anew on each pass instead of iterating, because destroying a root can
    // run component steps that change the list.
    while (!scene.m_Roots.empty()) {
        SceneObject& root = *scene.m_Roots.front();
        DestroyObject(root);
        std::erase(scene.m_Roots, &root); // still there if called from its own DestroyStep
        // The destroyed object's memory can outlast this call, so it must not keep a pointer to
        // the scene deleted below.
        root.m_Scene = nullptr;
    }
    std::erase(g_Scenes, &scene);
    if (g_Target == &scene) g_Target = nullptr;
    delete &scene;
}

void World::SetTargetScene(Scene& scene) { g_Target = &scene; }

Scene& World::TargetScene() {
    if (g_Target) return *g_Target;
    // With nothing loaded yet, asking for the target creates the first scene.
    return g_Scenes.empty() ? AddScene("Start") : *g_Scenes.front();
}

// Needs at least one loaded scene, since the first one becomes the object's owner.
void World::KeepAcrossScenes(SceneObject& object) {
    Scene* first = g_Scenes.front();
    if (object.Parent() || object.m_Scene == first) return;
    std::erase(object.Siblings(), &object);
    object.m_Scene = first;
    first->m_Roots.push_back(&object);
}

// ---- finding

static SceneObject* FindPath(std::string_view path, bool active) {
    // For "A/B/C" this is 1: the root must be called "A", and "B/C" is searched for below it. For
    // plain "A" it is also 1, and the clamp further down makes the rest empty, where substr would
    // throw for a start past the end.
    size_t end = std::min(path.find('/'), path.size());
    for (Scene* scene : World::Scenes())
        for (SceneObject* root : scene->Roots()) {
            if (root->Name() != path.substr(0, end)) continue;
            SceneObject* found = root->Find(path.substr(std::min(end + 1, path.size())));
            // A root that matches by name but fails here doesn't end the search, as a later root
            // may share its name.
            if (found && (!active || found->Active())) return found;
        }
    return nullptr;
}

// Searches twice, so an active match in a later scene wins over an inactive one in an earlier
// scene.
SceneObject* World::Find(std::string_view path) {
    SceneObject* active = FindPath(path, true);
    return active ? active : FindPath(path, false);
}

static SceneObject* FindNamed(SceneObject& object, std::string_view name, bool active) {
    // The active pass skips the whole subtree of an inactive object. Otherwise a parent is tested
    // before its children, depth first.
    if (active && !object.Active()) return nullptr;
    if (object.IsCalled(name)) return &object;
    for (SceneObject* child : object.Children())
        if (SceneObject* found = FindNamed(*child, name, active)) return found;
    return nullptr;
}

SceneObject* World::FindByName(std::string_view name) {
    for (bool active : {true, false})
        for (Scene* scene : g_Scenes)
            for (SceneObject* root : scene->m_Roots)
                if (SceneObject* found = FindNamed(*root, name, active)) return found;
    return nullptr;
}

} // namespace engine
