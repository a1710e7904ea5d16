#pragma once

#include "engine/interface/sprite_graphic.h"
#include "library/interface/buttons/ui_button.h"
#include "library/interface/toggles/state_toggles.h"
#include "library/reactive/subject2.h"
#include "library/tweens/serialized/glido_manager_v2.h"
#include "services/parents/kid_lock.h"
#include "services/popups/popup_wrapper.h"

namespace services {

// Advertises one game with a picture, in the first session of each version. Its result is true if it was confirmed.
class PromoPopup final : public Component {
public:
    enum class ButtonType : int32_t { Download, TryNow, OK }; // OK makes it a notice without a link
    enum class ShowAt : int32_t { Startup = 1, FirstSessionWhenReturnedToMapSecondTime = 2 }; // flags

    // The controller. Copies share `onClick`.
    class Init {
    public:
        // Takes the place of the parental gate: receives the click action, and decides when it runs. May be null.
        using Gate = Action<Action<>>;

        ISubject<Unit> onClick; // one event for each confirmed click

        Init(PromoPopup& backing, Ref<Sprite> sprite, ButtonType buttonType, bool showButtonVisual, ShowAt showAt,
             Ref<IKidLock> kidLock);

        bool ShouldShowAtStartup() const;
        // Both return true if the popup was scheduled.
        bool ShowAtStartupIfNeeded(const Gate& setAccessGrantedDelegateKidLock = nullptr) const;
        bool Show(const Gate& setAccessGrantedDelegateKidLock = nullptr) const;
        std::shared_ptr<PopupWrapper<bool>> ToPopup() const;
        static bool HasValidHttpLink();

    private:
        void OnConfirmed(const std::string& pictureName, const Gate& gate) const;
        void Click(const std::string& pictureName) const;

        Ref<PromoPopup> backing;
        ButtonType buttonType;
        ShowAt showAt;
        Ref<IKidLock> kidLock;
    };

    void CreationStep() override { HideInstantly(); }
    void EditedStep() override { _buttonType.BeforeAccesingElementsOdDrawingThatField(); }
    void Fields(FieldList&) override;

private:
    void HideInstantly();
    Future<Unit> PlayShow(ITracker& tracker, Action<bool> close);
    Future<Unit> PlayClose();

    Ref<SpriteGraphic> _image;
    Ref<UIButton> _closeButton;
    Ref<UIButton> _background; // keeps fingers from what lies behind; parent of all that shows, active only then
    std::vector<Ref<UIButton>> _downloadButtons;
    Ref<GlidoManagerV2> _tweenShow; // hides the popup at its start
    StateToggleEnum<ButtonType> _buttonType;
    Ref<SceneObject> _buttonVisualConttainer;
};

ENUM_NAMES(PromoPopup::ButtonType, Download, TryNow, OK)
ENUM_NAMES(PromoPopup::ShowAt, Startup, FirstSessionWhenReturnedToMapSecondTime)

} // namespace services
