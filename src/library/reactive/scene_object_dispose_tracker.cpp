#include "library/reactive/scene_object_dispose_tracker.h"

#include "engine/objects/world.h"

namespace library {

void SceneObjectDisposeTracker::Track(const Disposable& disposable) {
    if (!m_DisposeWillBeCalled) AddWakeChild();
    m_Tracker->Track(disposable);
}

// The components of an object that was never active aren't notified of its destruction. A child that was active once is
// notified, and forwards that.
void SceneObjectDisposeTracker::AddWakeChild() {
    SceneObject& child = World::Create("SceneObjectDisposeTrackerHack");
    auto& awake = child.Add<SceneObjectDisposeTracker>();
    child.SetParent(&Host());
    awake.SetCallerInfo(m_Tracker->CallerInfo());
    awake.Track(m_Tracker);
    m_DisposeWillBeCalled = true;
}

inline namespace SceneObjectDisposeTrackerExts {

ITracker& AsDisposableTracker(SceneObject& sceneObject) { return sceneObject.GetOrAdd<SceneObjectDisposeTracker>(); }
ITracker& AsDisposableTracker(const Component& component) { return AsDisposableTracker(component.Host()); }

} // namespace SceneObjectDisposeTrackerExts

} // namespace library
