#pragma once

#include "engine/objects/component.h"
#include "library/reactive/trackers.h"

namespace library {

// A tracker that is disposed when its scene object is destroyed. Components that were added after it must not track
// anything in their `DestroyStep`: by then it has been disposed.
class SceneObjectDisposeTracker : public Component, public ITracker {
public:
    void CreationStep() override { m_DisposeWillBeCalled = true; }
    void DestroyStep() override { m_Tracker->Dispose(); }

    void Track(const Disposable& disposable) override;
    void Untrack(const Disposable& a) override { m_Tracker->Untrack(a); }
    void SetCallerInfo(CallerData caller) { m_Tracker->SetCallerInfo(caller); }
    bool disposeWillBeCalled() const { return m_DisposeWillBeCalled; }

private:
    void AddWakeChild();

    std::shared_ptr<DisposableTracker> m_Tracker = std::make_shared<DisposableTracker>(CallerData::Here("tracker"));
    bool m_DisposeWillBeCalled = false;
};

inline namespace SceneObjectDisposeTrackerExts {

// Returns the object's tracker, which is disposed when the object is destroyed. There is one per object.
//
//     Subscribe(door.isOpen(), AsDisposableTracker(*this), [this](bool isOpen) { m_Light.Set(isOpen); });
ITracker& AsDisposableTracker(SceneObject& sceneObject);
ITracker& AsDisposableTracker(const Component& component);

} // namespace SceneObjectDisposeTrackerExts

} // namespace library
