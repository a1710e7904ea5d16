#pragma once

#include "engine/basics/event.h"
#include "services/hints/hint_animations.h"

#include <functional>
#include <memory>

namespace services {

// Names a hint's template. The game implements it as HintPath.
class IHintPath {
public:
    virtual ~IHintPath() = default;
    virtual const std::string& key() const = 0;
    virtual const std::string& path() const = 0;
};

// One hint that can be shown and stopped.
class IHintEntity {
public:
    virtual ~IHintEntity() = default;

    virtual Ref<SceneObject> root() const = 0; // the object that it points at
    virtual void SetRoot(Ref<SceneObject> root) = 0;
    virtual float duration() const = 0; // of one show, in seconds; 0 before the first
    virtual bool IsActive() const = 0;
    // Shows the hint. Returns whether it did.
    virtual bool TryStartEffect();
    virtual void UpdatePosition();
    virtual void Stop() = 0;
    virtual void StartHint() = 0;
    virtual void TryCreateObject() = 0;
    virtual void SetPosition(Vector3 position) = 0;
    virtual Ref<SceneObject> hintObject() const = 0; // null until it is first shown
    // Destroys the hint's object. The next show creates another.
    virtual void Dispose() = 0;
};

// A hint whose shows are limited and counted.
class IHintEntityWrapper : public IHintEntity {
public:
    virtual bool CahShow() const = 0;
    virtual void RegisterHintShown() = 0;
    bool TryStartEffect() override;
};

// A hint that shows a copy of a template. A show lasts as long as the template's clip.
class ResourceHintEntity final : public IHintEntity {
public:
    // `animation` may be null: the object is then just switched on and off.
    ResourceHintEntity(Ref<SceneObject> root, Ref<SceneObject> parent, const IHintPath& hintPath,
                       std::shared_ptr<IHintAnimation> animation, CameraOption cameraOption);

    Ref<SceneObject> root() const override { return m_Root; }
    void SetRoot(Ref<SceneObject> root) override { m_Root = root; }
    float duration() const override { return m_Duration; }
    bool IsActive() const override { return m_IsActive; }
    void Stop() override;
    void StartHint() override;
    // Throws if the template is missing.
    void TryCreateObject() override;
    void SetPosition(Vector3 position) override;
    Ref<SceneObject> hintObject() const override { return m_HintObject; }
    void Dispose() override;

private:
    std::string m_TemplatePath;
    std::shared_ptr<IHintAnimation> m_Animation;
    Ref<SceneObject> m_Root, m_Parent, m_HintObject;
    CameraOption m_CameraOption;
    bool m_IsRight = true; // the side that the animation chose last
    bool m_IsActive = false;
    float m_Duration = 0;
};

// Puts another entity under the HintsManager's counting.
class ManagerHintWrapper final : public IHintEntityWrapper {
public:
    ManagerHintWrapper(std::unique_ptr<IHintEntity> hintEntity, std::function<bool()> canShow,
                       Action<> registerHintShown);

    bool CahShow() const override { return canShow(); }
    void RegisterHintShown() override { registerHintShown(); }
    Ref<SceneObject> root() const override { return hintEntity->root(); }
    void SetRoot(Ref<SceneObject> root) override { hintEntity->SetRoot(root); }
    float duration() const override { return hintEntity->duration(); }
    bool IsActive() const override { return hintEntity->IsActive(); }
    void Stop() override { hintEntity->Stop(); }
    void StartHint() override { hintEntity->StartHint(); }
    void TryCreateObject() override { hintEntity->TryCreateObject(); }
    void SetPosition(Vector3 position) override { hintEntity->SetPosition(position); }
    Ref<SceneObject> hintObject() const override { return hintEntity->hintObject(); }
    void Dispose() override { hintEntity->Dispose(); }

private:
    std::unique_ptr<IHintEntity> hintEntity;
    std::function<bool()> canShow;
    Action<> registerHintShown;
};

} // namespace services
