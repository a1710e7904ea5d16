#pragma once

#include "engine/basics/event.h"
#include "engine/basics/ordered.h"
#include "engine/drawing/camera.h"
#include "engine/interface/rectangle.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/values/option.h"

#include <memory>
#include <typeindex>

namespace services {

class IAttributionReporter;

// Stands in the first scene and makes every service of the application from its template, in a fixed order. They live
// as long as the program.
class Services final : public InstanceSceneBehaviour<Services> {
public:
    Services();
    ~Services() override;

    // A copy of the template below `parent`, or below this object; none when there is no such template.
    template <class T>
    Ref<T> GetObject(const std::string& name, const Ref<SceneObject>& parent = {}) {
        SceneObject* made = Make(name, parent);
        return made ? made->Get<T>() : nullptr;
    }
    // A project replaces a service of ours by a template of the same name and "_Override".
    template <class T>
    Ref<T> GetObjectOrOverride(const std::string& name, const Ref<SceneObject>& parent = {}) {
        Ref<T> own = GetObject<T>(name + "_Override", parent);
        return own ? own : GetObject<T>(name, parent);
    }

    // The registry knows one component of each class. The one added last counts.
    void AddObject(const Ref<Component>& component);
    // At once: the component alone, or all of its object.
    void DestroyObject(const Ref<Component>& component, bool wholeObject);
    template <class T>
    Option<Ref<T>> GetObjectIfInitialized() const {
        const Ref<Component>* found = m_Objects.Find(typeid(T));
        return found ? Option<>::A(Ref<T>(static_cast<T*>(found->Get()))) : None::_;
    }

    Ref<Camera> uiCamera() const { return _uiCamera; }
    Ref<SceneObject> guiParent() const { return m_GuiParent; }

    void CreationStep() override;
    void DestroyStep() override;
    void Fields(FieldList&) override;

private:
    SceneObject* Make(const std::string& name, const Ref<SceneObject>& parent) const;
    template <class T>
    Ref<T> Create(const std::string& name, const Ref<SceneObject>& parent);
    // Like Create, for a service whose template holds only its component: adds that itself if the template is faulty.
    template <class T>
    Ref<T> CreateOrAdd(const std::string& name);
    // Like Create, for a service on the screen that a project may override.
    template <class T>
    Ref<T> CreateOrOverride(const std::string& name);
    void CreateBasics();
    void CreateOutside();
    void CreateScreen();
    void CreateWindows();
    // Shows the privacy card on the first launch, and runs the action, which may be null, after it.
    void ShowStartUpPopups(const Action<>& showOtherPopups);

    Ref<SceneObject> m_GuiParent, m_SystemParent; // of services that show, and of those that don't
    Ref<SceneObject> uiCameraSpaceParent;         // for windows that lie in the interface's camera
    Ref<Rectangle> _mainScreenTopLeftEdge;
    Ref<Camera> _uiCamera;
    OrderedMap<std::type_index, Ref<Component>> m_Objects;

    std::unique_ptr<IAttributionReporter> m_Attribution;
};

} // namespace services
