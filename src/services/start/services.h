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

// Lives in the first scene and creates every service of the application from its template, in a fixed order. The
// services live as long as the program.
class Services final : public InstanceSceneBehaviour<Services> {
public:
    Services();
    ~Services() override;

    // Creates a copy of the template under `parent`, or under this object. Returns null if there is no such template.
    template <class T>
    Ref<T> GetObject(const std::string& name, const Ref<SceneObject>& parent = {}) {
        SceneObject* made = Make(name, parent);
        return made ? made->Get<T>() : nullptr;
    }
    // Prefers a template of the same name plus "_Override", with which a project replaces a standard service.
    template <class T>
    Ref<T> GetObjectOrOverride(const std::string& name, const Ref<SceneObject>& parent = {}) {
        Ref<T> own = GetObject<T>(name + "_Override", parent);
        return own ? own : GetObject<T>(name, parent);
    }

    // Registers the component. The registry keeps one component of each class; the last one added wins.
    void AddObject(const Ref<Component>& component);
    // Immediately destroys the component, or its whole object.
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

    Ref<SceneObject> m_GuiParent, m_SystemParent; // parents of visible and of invisible services
    Ref<SceneObject> uiCameraSpaceParent;         // for windows in the GUI camera's space
    Ref<Rectangle> _mainScreenTopLeftEdge;
    Ref<Camera> _uiCamera;
    OrderedMap<std::type_index, Ref<Component>> m_Objects;

    std::unique_ptr<IAttributionReporter> m_Attribution;
};

} // namespace services
