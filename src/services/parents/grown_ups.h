#pragma once

#include "engine/interface/button.h"
#include "engine/interface/rectangle.h"
#include "engine/objects/routine.h"
#include "engine/tasks/async_reactive_property.h"
#include "services/elements/gui_image_docks.h"
#include "services/parents/kid_lock.h"

namespace services {

// The parents' page: slides in from the right once the gate is answered, and shows the template "GrownUpsContent".
class GrownUps final : public InstanceSceneBehaviour<GrownUps> {
public:
    void Init(Ref<IKidLock> gate) { kidLock = gate; }
    // Asks the gate first.
    void Open();
    void ShowDialog(bool value);
    void OnBack();
    // True from the start of the slide in to the end of the slide out.
    const AsyncReactiveProperty<bool>& dialogEnabled() const { return _dialogEnabled; }

    // These ask no gate: the page lies behind it.
    void WebsiteOpen();
    void FacebookLike();
    void InstagramLike();

    // Fits the scrolling area to its content for a few frames, until the layout has settled.
    Routine RescaleMethod();

    void CreationStep() override;
    void FirstFrameStep() override;
    void Fields(FieldList&) override;

private:
    void BindLinks();
    void OnSolved();
    void OnHidden();
    Vector3 HiddenPosition() const { return {m_Panel->Size().x, 0, 0}; }

    std::string m_WebsiteLink, m_FaceBookLink, m_InstagramLink;
    Ref<Rectangle> m_Panel; // has a child "Back" with a button
    Ref<Rectangle> m_SlideContent;
    AsyncReactiveProperty<bool> _dialogEnabled{false};
    Ref<IKidLock> kidLock;
    std::shared_ptr<BackEntity> m_Back;
};

enum class SocialButtonLink : int32_t { Facebook, Website, Instagram };
ENUM_NAMES(SocialButtonLink, Facebook, Website, Instagram)

// A button in "GrownUpsContent" that opens one of the page's three addresses.
class SocialButton final : public Component {
public:
    Event<> OnButtonClick;

    SocialButtonLink Link() const { return link; }
    void OnButtonClickInvoke() { OnButtonClick(); }

    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

private:
    SocialButtonLink link = SocialButtonLink::Facebook;
    Ref<Button> button;
};

// The intro's button to the parents' page.
class GrownUpsIcon final : public InstanceSceneBehaviour<GrownUpsIcon> {
public:
    void OpenGrownUps();

    void CreationStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Refs<GuiImageBasedTweenDock> _dock;
    float _introPrivacyXOffset = 145; // its x, to the right of the privacy button
};

// The stored form of the page's texts in one language, for a publisher who supplies them as a document.
struct GrownUpLanguage {
    std::string Language, Title, Content, Content2, HowToPlay1, HowToPlay2, HowToPlay3, HowToPlay4, Footer,
        Instructions;
    RECORD(NoBase, Language, Title, Content, Content2, HowToPlay1, HowToPlay2, HowToPlay3, HowToPlay4, Footer,
           Instructions)
};

struct GrownUpData {
    std::string CacheVersion;
    std::vector<GrownUpLanguage> GrownUpStuff;
    RECORD(NoBase, CacheVersion, GrownUpStuff)
};

} // namespace services
