#pragma once

#include "engine/interface/button.h"
#include "engine/interface/label.h"
#include "engine/interface/rectangle.h"
#include "engine/interface/sprite_graphic.h"
#include "services/promotion/more_apps_base.h"

namespace services {

// The parts of one game's entry on the more-apps page.
class MoreAppsButton final : public Component {
public:
    Ref<Label> m_AppName;
    Ref<Label> m_Description;           // its object has a LocalizedText
    Ref<SpriteGraphic> m_Icon;          // its object has a Button
    Ref<SpriteGraphic> m_FeaturedImage; // on the main banner only
    Ref<Button> m_Open, m_WatchVideo;

    void Fields(FieldList&) override;
};

// The pictures of one catalogue.
struct MoreAppsComponents {
    std::shared_ptr<Sprite> m_Icon, m_MainBanner;
    std::vector<std::shared_ptr<Sprite>> m_Banners;
};

// The page that lists a publisher's other games. It slides in from the right; every link on it asks the parents' gate.
class MoreApps final : public MoreAppsBase {
public:
    static inline Ref<MoreApps> Instance;

    void CreationStep() override { Instance = this; }
    void FirstFrameStep() override;

    void OpenStore();
    void OnBack();
    void OnBackButton();
    bool IsOpened() const { return m_DialogOpened; }
    void ShowDialog(bool value);

    void RateApp(const std::string& url);
    void OpenWebsite();
    void SetButtonEvent(Button& button, const std::string& url, const std::string& appName);
    // Does nothing for an empty video id.
    void SetVideoButtonEvent(Button& button, const std::string& videoId, const std::string& appName);
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    void Setup() override;
    // Returns false if one is missing.
    bool LoadPictures();
    void Fill(MoreAppsButton& entry, const MoreAppsOtherApps& app, Sprite& icon);
    void OpenBehindGate(const std::string& url, const std::string& event = {});
    void OnHidden();
    Routine LayOut();
    Vector3 HiddenPosition() const { return {m_Dialog->Size().x, 0, 0}; }

    Ref<SceneObject> m_Preloader;
    Ref<MoreAppsButton> m_MainBanner;
    Ref<SceneObject> m_BannerReference; // inactive; copied for each entry
    Ref<Rectangle> m_BannerParent, m_Footer, m_ScrollContent;
    Ref<Button> m_RateButton, m_WebsiteButton;
    bool m_AppsLoaded = false, m_DialogOpened = false;
    Ref<Rectangle> m_Dialog; // the child "Panel"
    std::shared_ptr<BackEntity> m_Back;
    MoreAppsComponents m_Pictures;
};

} // namespace services
