/*
 * Creates, wakes, steps and destroys the objects of the scene tree. New or copied objects are
 * built without running their steps, then MakeLive links them and Wake runs their CreationSteps.
 * Refresh moves components into and out of the per-hook step lists as they turn on and off, and
 * Walk goes through those lists. Steps may change the world during a walk, so flags are set before
 * a step is called, and destroyed objects stay allocated until EndFrame.
 */
#include "engine/objects/world.h"

#include "engine/basics/console.h"
#include "engine/basics/suspended.h"
#include "engine/objects/asset.h"
#include "engine/objects/copy.h"

#include <array>
#include <bit>
#include <map>

namespace engine {

namespace {

// The components in one phase. Removing one leaves a hole; the list is compacted when a quarter is holes.
struct StepList {
    // A component's m_StepIndex is its position here, so an entry may move only if that index is
    // rewritten.
    std::vector<Component*> items;
    size_t holes = 0;
};

struct State {
    std::array<std::map<int, StepList>, hooks::ListCount> steps; // by class order
    std::multimap<int, Ref<Component>> firstFrames;              // by class order, then in the order of enabling
    std::vector<Ref<Object>> toDestroy;
    std::vector<Object*> dead; // freed at the end of the frame
    uint64_t phase = 1;
};
State g_World;

void Gather(const SceneObject& object, std::vector<Component*>& all) {
    for (Component* component : object.Components()) all.push_back(component);
    for (const SceneObject* child : object.Children()) Gather(*child, all);
}

} // namespace

// ---- creating and copying

SceneObject& World::Create(std::string name, SceneObject* parent) {
    if (parent && !parent->Alive()) ThrowNullReference();
    SceneObject& object = CreateTemplate(std::move(name));
    MakeLive({&object}, parent, parent ? nullptr : &TargetScene());
    return object;
}

SceneObject& World::CreateTemplate(std::string name, SceneObject* parent) {
    auto* object = new SceneObject(std::move(name));
    if (parent) {
        object->m_Parent = parent;
        object->m_Active = parent->m_Active;
        parent->m_Children.push_back(object);
    }
    return *object;
}

void World::FreeTemplate(SceneObject& root) { delete &root; }

// Runs no steps: the caller wakes the component once its object is live. The object owns it from
// here on and deletes it in its destructor.
Component& World::AddTo(SceneObject& object, const ComponentClass& type) {
    Component* component = type.make();
    component->m_Host = &object;
    component->m_Class = &type;
    object.m_Components.push_back(component);
    return *component;
}

SceneObject& World::CopyPlaced(const SceneObject& original, SceneObject* parent, Keep keep) {
    if (parent && !parent->Alive()) ThrowNullReference();
    SceneObject& copy = CopyRun().Copy(original);
    copy.SetName(original.Name() + "(Clone)");
    // Set before PlaceInWorld, which computes local values against this parent. The parent doesn't
    // list the copy as a child until MakeLive.
    copy.m_Parent = parent;
    if (keep == Keep::World) copy.PlaceInWorld(original.Position(), original.Rotation(), original.Scale());
    return copy;
}

SceneObject& World::Copy(const SceneObject& original, SceneObject* parent, Keep keep) {
    SceneObject& copy = CopyPlaced(original, parent, keep);
    MakeLive({&copy}, parent, parent ? nullptr : &TargetScene());
    return copy;
}

SceneObject& World::CopyAt(const SceneObject& original, Vector3 position, Vector3 angles, Vector3 scale) {
    SceneObject& copy = CopyPlaced(original, nullptr, Keep::Local);
    copy.SetLocalPosition(position);
    copy.SetLocalAngles(angles);
    copy.SetLocalScale(scale);
    MakeLive({&copy}, nullptr, &TargetScene());
    return copy;
}

Component& World::CopyComponent(const Component& original, SceneObject* parent, Keep keep) {
    SceneObject& copy = CopyPlaced(original.Host(), parent, keep);
    auto& component = static_cast<Component&>(*CopyRun::CopyOf(original));
    MakeLive({&copy}, parent, parent ? nullptr : &TargetScene());
    return component;
}

void World::MakeLive(const std::vector<SceneObject*>& roots, SceneObject* parent, Scene* scene) {
    for (SceneObject* root : roots) {
        root->m_Parent = parent;
        root->m_Scene = scene;
        root->Siblings().push_back(root);
        root->PlaceChanged();
    }
    std::vector<Component*> changed, all;
    for (SceneObject* root : roots) UpdateActive(*root, changed);
    if (parent && !parent->m_Live) return;
    // Takes all components, not `changed`: a new object starts with m_Active true, so an active
    // one reports no change.
    for (SceneObject* root : roots) Gather(*root, all);
    Wake(all);
    NotifyChildrenChanged(parent);
}

// ---- activating and deactivating

void World::UpdateActive(SceneObject& object, std::vector<Component*>& changed) {
    bool active = object.m_ActiveSelf && (!object.m_Parent || object.m_Parent->m_Active);
    bool live = object.Alive() && (object.m_Parent ? object.m_Parent->m_Live : object.m_Scene != nullptr);
    // A child's flags depend on its own state and its parent's two flags, so if both are unchanged
    // here, nothing below needs an update.
    if (active == object.m_Active && live == object.m_Live) return;
    if (active != object.m_Active)
        changed.insert(changed.end(), object.m_Components.begin(), object.m_Components.end());
    object.m_Active = active;
    object.m_Live = live;
    for (SceneObject* child : object.m_Children) UpdateActive(*child, changed);
}

void World::Settle(SceneObject& changedRoot) {
    std::vector<Component*> changed;
    UpdateActive(changedRoot, changed);
    if (!changedRoot.m_Live) return;
    if (changedRoot.m_Active) return Wake(changed);
    for (Component* component : changed) {
        if (component->m_Host->Active()) continue; // a DisableStep has activated it again
        Routines::StopAll(*component);
        Refresh(*component);
    }
}

// Works in two passes: the CreationSteps of the whole list come first, then the EnableSteps.
// Components of inactive objects are passed over and get their CreationStep when a later
// activation wakes them.
void World::Wake(const std::vector<Component*>& components) {
    for (Component* component : components) {
        if (component->m_Created || component->m_Ending || !component->m_Host->Active()) continue;
        // Set first, so that a nested Wake from within the step doesn't run it a second time.
        component->m_Created = true;
        Guard(*component, [component] { component->CreationStep(); });
    }
    for (Component* component : components) Refresh(*component);
}

void World::Refresh(Component& component) {
    bool on = component.m_Created && !component.m_Ending && component.ActiveAndEnabled();
    if (on == component.m_On) return;
    // Updated before the step, which may itself turn the component off: destroying it in its
    // EnableStep calls Refresh again and runs the DisableStep inside.
    component.m_On = on;
    if (on) {
        Join(component);
        Guard(component, [&component] { component.EnableStep(); });
    } else {
        Leave(component);
        Guard(component, [&component] { component.DisableStep(); });
    }
}

void World::Join(Component& component) {
    static_assert(std::extent_v<decltype(component.m_StepIndex)> == hooks::ListCount);
    // Marks it as enabled in the current phase, so that a Walk in progress doesn't step it.
    component.m_EnabledInPhase = g_World.phase;
    for (int i = 0; i < hooks::ListCount; i++) {
        if (!(component.m_Class->hooks & (1u << i))) continue;
        StepList& list = g_World.steps[static_cast<size_t>(i)][component.m_Class->order];
        component.m_StepIndex[i] = static_cast<int32_t>(list.items.size());
        list.items.push_back(&component);
    }
    // Switching off and on before the first frame queues a component twice; m_FirstFrameDone drops
    // the second entry when it comes up.
    if (component.m_Class->hooks & hooks::FirstFrame && !component.m_FirstFrameDone)
        g_World.firstFrames.emplace(component.m_Class->order, &component);
}

void World::Leave(Component& component) {
    for (int i = 0; i < hooks::ListCount; i++) {
        if (component.m_StepIndex[i] < 0) continue;
        StepList& list = g_World.steps[static_cast<size_t>(i)][component.m_Class->order];
        // A hole instead of an erase keeps the other indices and the position of a running Walk
        // valid.
        list.items[static_cast<size_t>(component.m_StepIndex[i])] = nullptr;
        list.holes++;
        component.m_StepIndex[i] = -1;
    }
}

// ---- steps

template <class Step>
void World::Walk(hooks::Bits hook, Step&& step) {
    g_World.phase++;
    int number = std::countr_zero<uint32_t>(hook);
    for (auto& [order, list] : g_World.steps[static_cast<size_t>(number)]) {
        // Reads the size anew each time, since a step may add to this list and reallocate it.
        for (size_t i = 0; i < list.items.size(); i++) {
            Component* component = list.items[i];
            if (!component || component->m_EnabledInPhase == g_World.phase) continue;
            Guard(*component, [&] { step(*component); });
        }
        // With 8 entries, 2 holes stay (8 <= 8) and 3 trigger compaction (12 > 8). It waits until
        // the loop is over because it shifts entries, then rewrites their indices.
        if (list.holes * 4 <= list.items.size()) continue;
        std::erase(list.items, nullptr);
        for (size_t i = 0; i < list.items.size(); i++) list.items[i]->m_StepIndex[number] = static_cast<int32_t>(i);
        list.holes = 0;
    }
}

void World::StepPhysics() {
    // Comes before the walk so that a component already waiting gets its FirstFrameStep before its
    // first PhysicsStep.
    RunFirstFrameSteps();
    Walk(hooks::Physics, [](Component& c) { c.PhysicsStep(); });
}
void World::StepFrame() {
    RunFirstFrameSteps();
    Walk(hooks::Frame, [](Component& c) { c.FrameStep(); });
}
void World::StepMotion() {
    Walk(hooks::Motion, [](Component& c) { c.MotionStep(); });
}
void World::StepLateFrame() {
    Walk(hooks::LateFrame, [](Component& c) { c.LateFrameStep(); });
}
void World::NotifyPause(bool paused) {
    Walk(hooks::Pause, [paused](Component& c) { c.PauseStep(paused); });
}
void World::NotifyFocus(bool focused) {
    Walk(hooks::Focus, [focused](Component& c) { c.FocusStep(focused); });
}
void World::NotifyQuit() {
    Walk(hooks::Quit, [](Component& c) { c.QuitStep(); });
}

void World::RunFirstFrameSteps() {
    while (!g_World.firstFrames.empty()) { // a first step may add others that are due, or ask for them to run
        Ref<Component> component = g_World.firstFrames.begin()->second;
        // Taken off the queue before its step, so that a nested run can't pick it up again. The
        // lowest class order goes first, and among equals the earliest enabled.
        g_World.firstFrames.erase(g_World.firstFrames.begin());
        if (!component || !component->m_On || component->m_FirstFrameDone) continue;
        component->m_FirstFrameDone = true;
        Guard(*component, [&component] { component->FirstFrameStep(); });
    }
}

void World::Report(const Component& component) { Console::Write(std::current_exception(), &component); }

void World::NotifyChildrenChanged(SceneObject* parent) {
    if (!parent || !parent->m_Live || parent->m_Ending) return;
    parent->ForEach<Component>(In::Object, [](Component& component) {
        if (component.m_On && component.m_Class->hooks & hooks::ChildrenChanged)
            Guard(component, [&component] { component.ChildrenChangedStep(); });
    });
}

// ---- destroying

// Drops the routines and tasks that a step has started on objects whose own last step was over. Nothing starts on them
// once they have expired.
static void EndCoroutines(const std::vector<Object*>& expired) {
    Routines::StopOrphans();
    for (Object* object : expired) Suspended::DestroyAll(*object);
}

void World::Destroy(const Ref<Object>& object) {
    if (object) g_World.toDestroy.push_back(object);
}

void World::DestroyNow(const Ref<Object>& object) {
    if (!object) return;
    if (auto* part = dynamic_cast<SceneObject*>(object.Get()); part && part->m_Live) return DestroyObject(*part);
    if (auto* part = dynamic_cast<Component*>(object.Get()); part && part->Host().m_Live)
        return DestroyComponent(*part);
    auto* asset = dynamic_cast<Asset*>(object.Get());
    if (!asset || asset->IsLoaded())
        return Console::Write(Severity::Error, "can't destroy a template or a loaded asset", object.Get());
    g_World.dead.push_back(asset);
    asset->Expire();
    EndCoroutines({asset});
}

void World::End(const std::vector<Component*>& components) {
    // Switches the whole group off before its DestroySteps begin. m_Ending must be set before
    // Refresh, which derives "off" from it.
    for (Component* component : components) {
        component->m_Ending = true;
        Refresh(*component);
    }
    for (Component* component : components) {
        // Runs DestroyStep once, and only for a component whose CreationStep was reached. Routines
        // and tasks are dropped afterwards, to catch those that the step started.
        if (std::exchange(component->m_Created, false)) Guard(*component, [component] { component->DestroyStep(); });
        Routines::StopAll(*component);
        Suspended::DestroyAll(*component);
    }
}

// Components that a running step adds to it from now on never become live, and are freed with it.
void World::Expire(SceneObject& object, std::vector<Object*>& expired) {
    for (Component* component : object.m_Components) {
        component->Expire();
        expired.push_back(component);
    }
    for (SceneObject* child : object.m_Children) Expire(*child, expired);
    // m_Parent and m_Children stay linked, so that deleting the root later frees the whole
    // subtree.
    object.m_Live = false;
    object.m_Scene = nullptr;
    object.Expire();
    expired.push_back(&object);
}

void World::DestroyObject(SceneObject& object) {
    if (object.m_Ending) return; // already being destroyed further up the call stack
    object.m_Ending = true;
    std::vector<Component*> components;
    do { // repeat for anything that the DestroySteps added
        components.clear();
        Gather(object, components);
        // Leaves out components that End() has dealt with. One that is ending but still m_Created
        // belongs to an End() further up the call stack; this pass runs its DestroyStep, and the
        // outer one then skips it.
        std::erase_if(components, [](Component* one) { return one->m_Ending && !one->m_Created; });
        End(components);
    } while (!components.empty());
    SceneObject* parent = object.m_Parent;
    // Must come before Expire, which clears m_Scene: without that, Siblings() wouldn't find the
    // list of a root object.
    std::erase(object.Siblings(), &object);
    std::vector<Object*> expired;
    Expire(object, expired);
    // Only the root is queued, since its destructor deletes the components and children below it.
    g_World.dead.push_back(&object);
    EndCoroutines(expired);
    NotifyChildrenChanged(parent);
}

void World::DestroyComponent(Component& component) {
    if (component.m_Ending) return;
    End({&component});
    component.Expire();
    // Without this, the destructor of the host would delete the component a second time.
    std::erase(component.m_Host->m_Components, &component);
    g_World.dead.push_back(&component);
    EndCoroutines({&component});
}

void World::EndFrame() {
    // DestroySteps may queue more objects, so each round works on a swapped-out batch and rounds
    // repeat until none is left. Memory is freed after the last round.
    while (!g_World.toDestroy.empty()) {
        std::vector<Ref<Object>> toDestroy;
        toDestroy.swap(g_World.toDestroy);
        for (const Ref<Object>& object : toDestroy) DestroyNow(object);
    }
    std::vector<Object*> dead;
    dead.swap(g_World.dead);
    for (Object* object : dead) delete object;
}

void World::Clear() {
    // Routines go first, so that none started earlier is left while the scenes unload, from the
    // last to the first. EndFrame then carries out the queued destructions and frees the dead.
    Routines::Clear();
    while (!Scenes().empty()) UnloadScene(*Scenes().back());
    EndFrame();
    Routines::Clear(); // those that the last steps started
    g_World.firstFrames.clear();
}

} // namespace engine
