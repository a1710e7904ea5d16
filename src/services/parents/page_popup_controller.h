#pragma once

#include "engine/interface/sprite_graphic.h"
#include "engine/motion/animator.h"
#include "engine/tasks/task.h"
#include "library/core/ranges.h"
#include "library/tweens/tween_manager.h"
#include "services/parents/page_popup.h"

#include <deque>

namespace services {

// Dims the screen behind a page, and reports taps beside it.
class PopupBackgroundFade final : public Component {
public:
    // Durations are in unscaled seconds. A fade that another one interrupts never finishes.
    Task<> Show(float duration);
    Task<> Hide(float duration);
    Task<> ChangeBackgroundAlpha(float finishAlpha, float duration);
    IRxObservable<Unit> onCloseEvent() const { return _onCloseEvent; }

    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    Ref<Button> _button;
    Ref<SpriteGraphic> _background;
    float _maxBackgroundAlpha = 0.6f;
    Subject<Unit> _onCloseEvent;
    TweenManager::Handle m_Fade;
};

// Shows the information pages one at a time. The back key acts as the open page's close button.
class PagePopupController final : public Component {
public:
    class Init final : public IPopupController {
    public:
        Init(PagePopupController& backing, Ref<IKidLock> kidLock);
        ~Init() override;

        // Shows the page once the pages that were requested earlier have closed. Both actions may be null.
        // `onSkipped` runs if the page is closed by its button or the back key, but not by the background.
        void ShowPopup(PagePopupType type, Action<> onComplete, Action<> onSkipped);
        // Does nothing while a page slides in or out.
        void ChainShowNewPopup(PagePopupType type) override;

    private:
        // `Free` before a request, and again after its last page has closed.
        enum class Phase { Free, Showing, Open, Closing };
        struct PopupData {
            Ref<PagePopup> popup;
            std::shared_ptr<PagePopup::Init> init;
        };

        Ref<PagePopup> FindTemplate(PagePopupType type) const;
        // Logs an error and returns nothing if the page throws. The pages after it must still be shown.
        PopupData CreatePage(const PagePopup& original, Action<> onComplete, Action<> onSkipped);
        Task<> ShowInTurn(PagePopupType type, Action<> onComplete, Action<> onSkipped);
        Task<> PlayShowAnimations(PopupData newPopup);
        void SkipCurrentPopup();
        Task<> OnCloseButtonPressed();
        void ShowSavedPopup(); // or ends the sequence if there is none
        Task<> CloseCurrentPopup(bool needHideFade);
        Task<> SuspendFor(PagePopupType type);
        float Animate(AnimatorName trigger) const;
        Task<> WaitUntilFree();
        void BecomeFree();

        Phase m_Phase = Phase::Free;
        std::deque<TaskSource<>> m_Waiting; // the requests that wait for `Free`
        DisposableTracker popupOpenTracker; // holds the two close bindings while a page is fully open
        DisposableTracker m_BackKeyTracker; // holds the back key during the animations too
        PopupData _currentPopup;
        float _currentRelativeAspectRatio = 0;
        const Ref<PagePopupController> _backing;
        const Ref<IKidLock> kidLock;
        std::vector<PopupData> _savedPopups; // put aside for chained pages, oldest first
    };

    // Chooses the wide or the tall templates for the rest of the run. The result lives as long as this component.
    Ref<Init> Initialize(Ref<IKidLock> kidLock);
    Ref<Init> init() const { return m_Init.get(); }

    void DestroyStep() override { m_Init.reset(); }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> _popupRoot;
    Ref<Animator> _showHideAnimator; // with the triggers "Show" and "Hide"; all its states are equally long
    Ref<PopupBackgroundFade> _background;
    Refs<PagePopup> _possiblePopups, _possiblePopupsHorizontal, _possiblePopupsVertical; // templates
    MinMaxFloat _minMaxAspectRatio{1.3333f, 2.3333f}; // of the longer side to the shorter one
    std::unique_ptr<Init> m_Init;
};

} // namespace services
