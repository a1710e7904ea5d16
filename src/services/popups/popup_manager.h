#pragma once

#include "engine/data/resources.h"
#include "engine/interface/button.h"
#include "engine/objects/world.h"
#include "engine/tasks/task.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/reactive/rx_ref.h"
#include "services/popups/popup_wrapper.h"

namespace services {

// Shows popups one at a time. A new popup sets the current one aside, which returns after the new one's result.
//
//     auto popup = std::make_shared<PopupWrapper<bool>>("Question", hideInstantly, show, closeWithResult, false);
//     PopupManager::Instance->ShowPopupNewSystem(popup);
//     Subscribe(popup->finalResultFuture(), [](bool yes) { ... });
class PopupManager final : public InstanceSceneBehaviour<PopupManager> {
public:
    enum class PopupType : int32_t { NoInternet, NoAdAvailable };
    using Handler = std::shared_ptr<IPopupHandler>;
    using StockPopup = std::shared_ptr<PopupWrapper<Unit>>;

    Ref<SceneObject> maybeCameraScreenSpaceParent;

    void ShowPopupNewSystem(const Handler& newPopup);

    // Shows a copy of the template, which `createInstance` wraps, and destroys the copy after its result.
    template <class Result, class Backing, class Create>
    Future<Result> ShowPopupNewSystemInstantiate(const Backing& original, Create createInstance,
                                                 bool useCameraScreenSpace) {
        bool inCamera = useCameraScreenSpace && maybeCameraScreenSpaceParent;
        Backing& copy = World::Copy(original, inCamera ? maybeCameraScreenSpaceParent.Get() : &Host());
        std::shared_ptr<PopupWrapper<Result>> newPopup = createInstance(copy);
        ShowPopupNewSystem(newPopup);
        Subscribe(newPopup->finalResultFuture(),
                  [object = Ref(&copy.Host())](const Result&) { World::Destroy(object); });
        return newPopup->finalResultFuture();
    }
    // Logs an error and returns `Result()` if there is no template with a `Backing` at that path.
    template <class Result, class Backing, class Create>
    Future<Result> ShowPopupNewSystemInstantiate(const std::string& path, Create createInstance,
                                                 bool useCameraScreenSpace) {
        Ref<SceneObject> found = Resources::LoadTemplate(path);
        if (const Backing* original = found ? found->Get<Backing>() : nullptr)
            return ShowPopupNewSystemInstantiate<Result>(*original, std::move(createInstance), useCameraScreenSpace);
        Log::Error("Prefab not found in resources: " + path);
        return Future<Result>(Result());
    }

    // Shows a stock popup, and finishes after it has closed.
    Task<> ShowPopup(PopupType popupType);
    StockPopup NoInternetPopup() { return SimpleSceneObjectBasedPopup(*_noInternetError, *this); }
    StockPopup NoAdAvailablePopup() { return SimpleSceneObjectBasedPopup(*_noAdAvailableError, *this); }
    // Wraps an object that shows without animation and closes at a tap on the manager's background.
    static StockPopup SimpleSceneObjectBasedPopup(SceneObject& go, PopupManager& pm);

    // Returns none if no popup is current.
    Option<Future<Unit>> CloseCurrentPopup();
    void DisableAll();
    void SetBgActive(bool value) { _background->Host().SetActive(value); }

    Option<Handler> maybeCurrentPopup() const { return _maybeCurrentPopupRx.value(); }
    IRxVal<Option<Handler>> maybeCurrentPopupRx() const { return _maybeCurrentPopupRx; }
    const Ref<Button>& background() const { return _background; }

    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    // A popup, and the stack of those that it displaced.
    struct Scheduled {
        Handler popup;
        std::shared_ptr<Scheduled> displaced;
    };

    void Present(const std::shared_ptr<Scheduled>& scheduled);
    void RestoreDisplaced();
    void SetCurrent(std::shared_ptr<Scheduled> scheduled);
    StockPopup GetPopup(PopupType popupType);

    Ref<SceneObject> _noInternetError, _noAdAvailableError;
    Ref<Button> _background; // behind the stock popups
    RxRef<Option<Handler>> _maybeCurrentPopupRx{None::_};
    std::shared_ptr<Scheduled> m_Current;
    std::vector<std::shared_ptr<Scheduled>> m_Waiting; // for the current popup to hide
};

ENUM_NAMES(PopupManager::PopupType, NoInternet, NoAdAvailable)

} // namespace services
