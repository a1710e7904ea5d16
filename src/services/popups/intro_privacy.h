#pragma once

#include "engine/interface/button.h"
#include "library/interface/buttons/ui_button.h"
#include "library/tweens/serialized/glido_manager_v2.h"
#include "services/parents/page_popup_controller.h"
#include "services/popups/popup_wrapper.h"

namespace services {

// The card of the first launch. Its result is true if the privacy page was asked for.
class IntroPrivacyPopup final : public Component {
public:
    static constexpr std::string_view WAS_SHOWN_KEY = "introPrivacyPopupShown";

    class Init {
    public:
        Init(IntroPrivacyPopup& backing, Ref<PagePopupController::Init> popupController)
            : _backing(&backing)
            , _popupController(popupController) {}

        // Shows the card, and destroys it after it has closed. `actionOnClose`, which may be null, runs then, or when
        // the privacy page that the card opened is closed by its button.
        void Show(Action<> actionOnClose) const;
        std::shared_ptr<PopupWrapper<bool>> ToPopup() const;

    private:
        Ref<IntroPrivacyPopup> _backing;
        Ref<PagePopupController::Init> _popupController;
    };

    // Becomes true when the card starts closing.
    static bool wasShown();
    static void wasShown(bool value);

    Init Initialize(Ref<PagePopupController::Init> popupController) { return {*this, popupController}; }

    void CreationStep() override { HideInstantly(); }
    void Fields(FieldList&) override;

private:
    void HideInstantly() { _tweenShow->manager()->stopAndResetToStart(); }
    Future<Unit> PlayShow(ITracker& tracker, Action<bool> close);
    Future<Unit> PlayClose();

    Ref<UIButton> _closeButton, _background;
    Ref<GlidoManagerV2> _tweenShow; // hides the card at its start
    Ref<UIButton> _showPrivacyButton;
};

// The intro's button to the privacy page.
class IntroPrivacyPolicyButton final : public Component {
public:
    class Init {
    public:
        // Binds the button for the rest of its life.
        Init(IntroPrivacyPolicyButton& backing, Ref<PagePopupController::Init> popupController);
        void ShowPrivacyPolicy() const;

    private:
        Ref<PagePopupController::Init> _popupController;
    };

    Init Initialize(Ref<PagePopupController::Init> popupController) { return {*this, popupController}; }
    void Fields(FieldList&) override;

private:
    Ref<Button> _button;
};

} // namespace services
