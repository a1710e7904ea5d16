/*
 * Runs the parents' page from the icon's click to the end of its slide out. `Open` hands
 * `OnSolved` to the gate, and only a right answer leads from there to `ShowDialog`.
 * `_dialogEnabled` switches the panel on before the slide in, and off in `OnHidden` after the
 * slide out. The links are bound in the first frame, once the content template has been copied in.
 * `Init` has to supply the gate before `Open` is called.
 */
#include "services/parents/grown_ups.h"

#include "engine/data/resources.h"
#include "engine/objects/world.h"
#include "engine/outside/addresses.h"
#include "library/core/geometry/vectors.h"
#include "library/core/log.h"
#include "library/core/motion/tween_entities.h"
#include "library/values/impossible_case.h"
#include "services/analytics/analytics.h"
#include "services/elements/gui_elements_manager.h"
#include "services/sound/interface_sound.h"

namespace services {

FIELDS(GrownUps, AdvancedSceneBehaviour, m_WebsiteLink, m_FaceBookLink, m_InstagramLink, NonEmpty(m_Panel),
       NonEmpty(m_SlideContent))
FIELDS(SocialButton, Component, link, NonEmpty(button))
FIELDS(GrownUpsIcon, AdvancedSceneBehaviour, NonEmpty(_dock), _introPrivacyXOffset)
OPERATIONS(GrownUpsIcon, AdvancedSceneBehaviour, OpenGrownUps)

static constexpr int RescaleFrames = 5;

// ---- the page

void GrownUps::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    Ref<Button> back = Ref(m_Panel->Host().Find("Back"))->Get<Button>();
    back->m_Clicked += Action<>(this, &GrownUps::OnBack);
    // Must happen in this step, because `BindLinks` searches the copy for its buttons in the first
    // frame.
    World::Copy(*Resources::LoadTemplate("GrownUpsContent"), &m_SlideContent->Host());
}

void GrownUps::FirstFrameStep() {
    // From here on the panel's activity follows the property, so the other methods set the
    // property and not the panel.
    _dialogEnabled.Subscribe([panel = m_Panel](bool enabled) { panel->Host().SetActive(enabled); });
    BindLinks();
}

static auto OperationOf(SocialButtonLink link) {
    switch (link) {
    case SocialButtonLink::Facebook: return &GrownUps::FacebookLike;
    case SocialButtonLink::Website: return &GrownUps::WebsiteOpen;
    case SocialButtonLink::Instagram: return &GrownUps::InstagramLike;
    }
    // Reached if the stored number matches none of the enum's values.
    throw ImpossibleCaseError(link);
}

void GrownUps::BindLinks() {
    // The footer's button is optional: content without one is accepted.
    if (SceneObject* website = m_SlideContent->Host().Child(0)->Find("Footer/WebSiteUrlButton"))
        Ref(website->Get<Button>())->m_Clicked += Action<>(this, &GrownUps::WebsiteOpen);
    m_SlideContent->ForEach<SocialButton>(In::Below, [this](SocialButton& social) { // the panel is inactive by now
        // Binds to the component's own event rather than to its `Button`, so a click gets through
        // only while the `SocialButton` is enabled.
        social.OnButtonClick += Action<>(this, OperationOf(social.Link()));
    });
}

void GrownUps::Open() {
    Analytics::instance().LogEvent("C_GrownUpsClick");
    // Set anew for each opening, because `KidLock` clears its actions when it runs one.
    kidLock->SetAccessGrantedDelegate(Action<>(this, &GrownUps::OnSolved));
    kidLock->InitLock();
}

void GrownUps::OnSolved() {
    Analytics::instance().LogEvent("C_GrownUpsClickKidLockSolved");
    Log::Info("GrownUps Open");
    ShowDialog(true);
}

void GrownUps::OnBack() {
    Log::Info("GrownUps Close");
    ShowDialog(false);
}

void GrownUps::ShowDialog(bool value) {
    // The panel stays active until the slide out has ended, so a call to show the page before then
    // does nothing.
    if (m_Panel->Host().ActiveSelf() == value) return;
    GuiElementsManager::Instance->SetElementStatus("Dock", "GrownUpsDialog", value);
    if (value) {
        // Has to precede the activation in the next line, or the panel could appear at its old
        // place first. A panel 1080 wide starts at x = 1080, just beyond its resting place at 0.
        m_Panel->Host().SetLocalPosition(HiddenPosition()); // by the screen's present size
        _dialogEnabled.SetValue(true);
        m_Back = BackManager::Instance->Register(std::make_shared<BackEntity>(this, &GrownUps::OnBack));
        StartRoutine(RescaleMethod());
    }
    // Serves both directions. Only the slide out has something to do at its end, namely
    // `OnHidden`.
    TweenAdaptive::Begin(m_Panel->Host())
        .DelayUpdateFrames(2)
        .New<LocalPositionTA>()
        .Set(value ? Vector3() : HiddenPosition(), 0.35f)
        .SmoothOut(0.2f)
        .SmoothIn(10)
        .Next()
        .FinishMethod(value ? Action<>() : Action<>(this, &GrownUps::OnHidden))
        .Go();
}

void GrownUps::OnHidden() {
    // Waits for the end of the slide, since switching the panel off earlier would make it vanish
    // at once.
    _dialogEnabled.SetValue(false);
    m_Back = BackManager::Instance->Unregister(m_Back);
}

Routine GrownUps::RescaleMethod() {
    for (int frame = 0; frame < RescaleFrames; frame++) {
        // Measures at the end of the frame, and again in each of the next ones, because the
        // children's sizes may still change after the panel is activated.
        co_yield EndOfFrame;
        // Adds up the direct children that have a `Rectangle`: heights of 300 and 500 give 800.
        // The width is left as it is.
        float height = 0;
        for (SceneObject* child : m_SlideContent->Host().Children())
            if (auto* rectangle = child->Get<Rectangle>()) height += rectangle->Size().y;
        m_SlideContent->SetSizeDelta({m_SlideContent->SizeDelta().x, height});
    }
}

void GrownUps::WebsiteOpen() {
    Log::Info("GrownUps WebsiteOpen");
    OpenAddress(m_WebsiteLink);
}

void GrownUps::FacebookLike() {
    Log::Info("GrownUps FacebookLike");
    OpenAddress(m_FaceBookLink);
}

void GrownUps::InstagramLike() {
    Log::Info("GrownUps InstagramLike");
    OpenAddress(m_InstagramLink);
}

// ---- buttons

void SocialButton::EnableStep() { button->m_Clicked += Action<>(this, &SocialButton::OnButtonClickInvoke); }

// Undoes `EnableStep`. Otherwise each further enabling would add the action again, and one click
// would open the address several times.
void SocialButton::DisableStep() {
    if (button) button->m_Clicked -= Action<>(this, &SocialButton::OnButtonClickInvoke);
}

void GrownUpsIcon::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    // The shown and the hidden position get the same x, so the offset stays the same while the
    // dock slides.
    for (Ref<GuiImageBasedTweenDock> dock : _dock) {
        dock->SetVisiblePos(WithX(dock->currentVisiblePosition(), _introPrivacyXOffset));
        dock->SetHiddenPos(WithX(dock->currentHiddenPosition(), _introPrivacyXOffset));
    }
}

void GrownUpsIcon::OpenGrownUps() {
    PlayClick(&Host());
    GrownUps::Instance->Open();
}

COMPONENTS(GrownUps, SocialButton, GrownUpsIcon)

} // namespace services
