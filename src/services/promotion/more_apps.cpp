/*
 * Fills the page of a publisher's other games from the stored catalogue and slides it in and out.
 * FirstFrameStep hides the panel and starts the base class's version check, which ends in Setup
 * once a catalogue has been loaded. Setup builds the entries a single time and sets m_AppsLoaded.
 * Opening and loading can finish in either order, so both ShowDialog and Setup start LayOut, which
 * gives up unless the entries exist and the panel is active. Links go through OpenBehindGate, so
 * the kidLock from MoreAppsBase::Init must be in place before a button is tapped.
 */
#include "services/promotion/more_apps.h"

#include "engine/objects/world.h"
#include "engine/outside/addresses.h"
#include "library/core/base64.h"
#include "library/core/log.h"
#include "library/core/motion/tween_entities.h"
#include "library/core/utf16.h"
#include "services/analytics/analytics.h"
#include "services/build/links_library.h"
#include "services/downloads/stored_pictures.h"
#include "services/elements/gui_elements_manager.h"
#include "services/language/language_manager.h"
#include "services/language/localized.h"
#include "services/promotion/promo_settings.h"
#include "services/sound/interface_sound.h"

namespace services {

namespace {

constexpr float SlideSeconds = 0.35f;
constexpr float EntryHeight = 165, ListMargin = 40, FooterHeight = 540; // as in the template
constexpr float SmallestLetters = 12;                                   // of a description

// Joins two bytes to a unit, low byte first: 0x41 0x00 becomes 0x0041, "A". The casts to uint8_t
// keep a signed char such as 0xE9 from spreading its sign into the high byte. An odd last byte is
// dropped.
std::string FromUtf16LittleEndian(std::string_view bytes) {
    std::u16string units;
    for (size_t i = 0; i + 1 < bytes.size(); i += 2)
        units += static_cast<char16_t>(static_cast<uint8_t>(bytes[i]) | static_cast<uint8_t>(bytes[i + 1]) << 8);
    return FromUtf16(units);
}

// Shrinks the letters until the text fits into its rectangle, or can't be read any more.
void Fit(Label& text, float largestLetters) {
    Vector2 box = text.Get<Rectangle>()->Size();
    // Starting from the full size each time lets LayOut run again without shrinking the text
    // further. From 20 the steps are 18, 16.2, 14.58, 13.12 and then 12, where the loop ends even
    // if the text is still too tall.
    text.m_Size = largestLetters;
    while (text.m_Size > SmallestLetters && text.HeightFor(box.x) > box.y)
        text.m_Size = std::max(text.m_Size * 0.9f, SmallestLetters);
}

// The catalogue's VideoUrl arrives here as a bare video id. Encoding it keeps a character such as
// "&" from starting another query parameter.
std::string WatchAddress(const std::string& videoId) {
    return "https://" + PromoSettings::Load().videoHost + "/watch?v=" + WebAddress::EncodeQueryValue(videoId);
}

} // namespace

FIELDS(MoreAppsButton, Component, NonEmpty(m_AppName), NonEmpty(m_Description), NonEmpty(m_Icon), m_FeaturedImage,
       NonEmpty(m_Open), NonEmpty(m_WatchVideo))
FIELDS(MoreApps, MoreAppsBase, NonEmpty(m_Preloader), NonEmpty(m_MainBanner), NonEmpty(m_BannerReference),
       NonEmpty(m_BannerParent), NonEmpty(m_Footer), NonEmpty(m_ScrollContent), NonEmpty(m_RateButton),
       NonEmpty(m_WebsiteButton))
OPERATIONS(MoreApps, MoreAppsBase, OnBackButton)

void MoreApps::FirstFrameStep() {
    m_Dialog = Ref(Host().Find("Panel"))->Get<Rectangle>();
    m_Dialog->Host().SetActive(false);
    // Comes last because a loaded catalogue leads to LayOut, which reads m_Dialog.
    PreOpenInit();
}

// ---- opening and closing

void MoreApps::OpenStore() {
    Log::Info("MoreApps Open");
    // Tries again after an earlier failure. While a version answer is still awaited, PreOpenInit
    // returns at once; otherwise it goes on with the answer remembered for this run. LayOut hides
    // the preloader.
    if (!m_AppsLoaded) {
        m_Preloader->SetActive(true);
        PreOpenInit();
    }
    ShowDialog(true);
}

void MoreApps::OnBack() {
    Log::Info("MoreApps OnBack");
    ShowDialog(false);
}

void MoreApps::OnBackButton() {
    PlayClick(&Host());
    OnBack();
}

void MoreApps::ShowDialog(bool value) {
    GuiElementsManager::Instance->SetElementStatus("Dock", "MoreApps", value);
    // Changes at once, so IsOpened is already false while the panel slides out.
    m_DialogOpened = value;
    SceneObject& dialog = m_Dialog->Host();
    if (value && !dialog.ActiveSelf()) { // else it is still sliding out, and has its back entry
        dialog.SetLocalPosition(HiddenPosition());
        dialog.SetActive(true);
        m_Back = BackManager::Instance->Register(std::make_shared<BackEntity>(this, &MoreApps::OnBack));
        StartRoutine(LayOut());
    }
    // The tween aims at zero to open and at one panel width to the right to close. OnHidden is
    // passed for closing alone, since it would deactivate a panel that has just opened.
    TweenAdaptive::Begin(dialog)
        .DelayUpdateFrames(2)
        .New<LocalPositionTA>()
        .Set(value ? Vector3() : HiddenPosition(), SlideSeconds)
        .SmoothOut(0.2f)
        .SmoothIn(10)
        .Next()
        .FinishMethod(value ? Action<>() : Action<>(this, &MoreApps::OnHidden))
        .Go();
}

// Runs at the end of the slide out. Until then the panel stays active and m_Back registered, which
// is what ShowDialog relies on when the page is reopened halfway.
void MoreApps::OnHidden() {
    m_Dialog->Host().SetActive(false);
    m_Back = BackManager::Instance->Unregister(m_Back);
}

Routine MoreApps::LayOut() {
    // The positions of the copied entries aren't set in this class; they are read below, after the
    // frame in which the copies or the panel became active.
    co_yield EndOfFrame;
    if (!m_AppsLoaded || !m_Dialog->Host().Active()) co_return;
    // The template is inactive, so ForEach passes it over and its letters keep the size that each
    // fitting starts from.
    float letters = m_BannerReference->Get<MoreAppsButton>()->m_Description->m_Size;
    m_Dialog->Host().ForEach<MoreAppsButton>(
        In::ActiveBelow, [letters](const MoreAppsButton& entry) { Fit(*entry.m_Description, letters); });
    const std::vector<SceneObject*>& entries = m_BannerParent->Host().Children();
    float height = ListMargin, top = m_BannerParent->AnchoredPosition().y;
    // Positions count downwards as negative y. With the last entry at -990, height is 40 + 165 +
    // 990 = 1195; without entries it stays 40. If top is -600, the footer goes to -1795 and the
    // content becomes 1195 + 600 + 540 = 2335 high.
    if (!entries.empty()) height += EntryHeight - entries.back()->Get<Rectangle>()->AnchoredPosition().y;
    m_BannerParent->SetSizeDelta({m_BannerParent->SizeDelta().x, height});
    m_Footer->SetAnchoredPosition({0, top - height});
    m_ScrollContent->SetSizeDelta({m_ScrollContent->SizeDelta().x, height - top + FooterHeight});
    m_Preloader->SetActive(false);
}

// ---- filling

void MoreApps::Setup() {
    // The base class may load a catalogue more than once. A second filling would add the entries
    // and click handlers again, and replace sprites that are on show. If a picture is missing,
    // nothing is filled and m_AppsLoaded stays false, so a later opening can retry.
    if (m_AppsLoaded || !LoadPictures()) return;
    const MoreAppsInfo& info = m_MoreAppsInfo;
    // Must precede Fill, which translates the descriptions with keys that this catalogue may bring
    // along.
    LanguageManager::Instance->AddNewKeys(FromUtf16LittleEndian(FromBase64(info.Languages)));

    // The graphics hold plain pointers; m_Pictures owns the sprites and has to keep them as long
    // as the page shows them.
    m_MainBanner->m_FeaturedImage->m_Sprite = m_Pictures.m_MainBanner.get();
    // The main banner's data is put into the record of a listed game so that Fill serves both. The
    // record is temporary, hence the handlers copy their strings.
    Fill(*m_MainBanner,
         {.Name = info.MainBannerAppName,
          .DescriptionKey = info.MainBannerAppDescriptionKey,
          .ClickUrl = info.MainBannerClickUrl,
          .VideoUrl = info.MainBannerVideoUrl},
         *m_Pictures.m_Icon);
    for (size_t i = 0; i < info.AppList.size(); i++) {
        const MoreAppsOtherApps& app = info.AppList[i];
        SceneObject& object = World::Copy(*m_BannerReference, &m_BannerParent->Host());
        object.SetName(app.Name);
        object.SetActive(true);
        MoreAppsButton& entry = *object.Get<MoreAppsButton>();
        entry.m_WatchVideo->Host().SetActive(!app.VideoUrl.empty());
        // LoadPictures adds one picture for each game in the order of AppList, so the index fits
        // both. None is null here, because Setup returns early if one is missing.
        Fill(entry, app, *m_Pictures.m_Banners[i]);
    }
    m_RateButton->m_Clicked += Action<>([this, url = info.RateUrl] { RateApp(url); });
    m_WebsiteButton->m_Clicked += Action<>(this, &MoreApps::OpenWebsite);
    m_AppsLoaded = true;
    StartRoutine(LayOut());
}

bool MoreApps::LoadPictures() {
    bool complete = true;
    // A missing picture yields null and clears `complete`, but loading goes on, which keeps
    // m_Banners in step with AppList.
    auto load = [&](const std::string& name) {
        std::shared_ptr<Texture> texture = LoadPersistentImage(GetPersistentPath(), name + ".png");
        complete &= texture != nullptr;
        return texture ? WholeSprite(std::move(texture)) : nullptr;
    };
    // Replaces the whole record, so a retry starts with an empty m_Banners. The names must match
    // those under which MoreAppsBase::RequestPngs saves the pictures.
    m_Pictures = {.m_Icon = load("MainIcon"), .m_MainBanner = load("Main")};
    for (const MoreAppsOtherApps& app : m_MoreAppsInfo.AppList) m_Pictures.m_Banners.push_back(load(app.Name));
    return complete;
}

// Adds click handlers without removing earlier ones, so it may run once for an entry. `icon` must
// outlive the entry's graphic.
void MoreApps::Fill(MoreAppsButton& entry, const MoreAppsOtherApps& app, Sprite& icon) {
    entry.m_Icon->m_Sprite = &icon;
    entry.m_AppName->m_Text = app.Name;
    entry.m_Description->Get<LocalizedText>()->ReTranslateWithKey(app.DescriptionKey);
    SetButtonEvent(*entry.m_Open, app.ClickUrl, app.Name);
    SetButtonEvent(*entry.m_Icon->Get<Button>(), app.ClickUrl, app.Name);
    SetVideoButtonEvent(*entry.m_WatchVideo, app.VideoUrl, app.Name);
}

// ---- links

// The buttons are descendants of the page, so their callbacks don't outlive it.
void MoreApps::SetButtonEvent(Button& button, const std::string& url, const std::string& appName) {
    button.m_Clicked += Action<>([this, url, appName] { OpenBehindGate(url, "MA_Click_" + appName); });
}

void MoreApps::SetVideoButtonEvent(Button& button, const std::string& videoId, const std::string& appName) {
    if (videoId.empty()) return;
    // The address is put together at the tap, not when the entry is filled.
    button.m_Clicked +=
        Action<>([this, videoId, appName] { OpenBehindGate(WatchAddress(videoId), "MA_Watch_" + appName); });
}

void MoreApps::RateApp(const std::string& url) {
    Log::Info("MoreApps RateApp");
    OpenBehindGate(url);
}

void MoreApps::OpenWebsite() {
    Log::Info("MoreApps OpenWebsite");
    OpenBehindGate(LinksLibrary::GetLinkFromLinkId("vant_website").GetOrElse(std::string()));
}

// The event is logged after access has been granted, so it counts opened links rather than taps.
// Address and event are captured by value because the gate answers after this call has returned.
// RateApp and OpenWebsite pass no event and log none.
void MoreApps::OpenBehindGate(const std::string& url, const std::string& event) {
    kidLock->SetAccessGrantedDelegate([url, event] {
        if (!event.empty()) Analytics::instance().LogEvent(event);
        OpenAddress(url);
    });
    kidLock->InitLock();
}

COMPONENTS(MoreApps, MoreAppsButton)

} // namespace services
