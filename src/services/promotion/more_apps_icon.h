#pragma once

#include "engine/interface/sprite_graphic.h"
#include "services/downloads/universal_server_adverts.h"

namespace services {

struct MoreAppsIconInfo {
    std::string IconBinary; // a PNG in Base64
    RECORD(NoBase, IconBinary)
};

// Keeps the picture of the more-apps icon up to date. The icon is hidden until a subclass shows it.
class MoreAppsIconBase : public UniversalServerAdverts<MoreAppsIconInfo> {
public:
    void FirstFrameStep() override;
    // Loads the stored picture, or downloads that of m_RemoteVersion.
    virtual void Init();
    virtual void OpenStore() {}
    void DownloadMainJson(const std::string& version) override;
    static std::string GetCachedVersion();
    static void SetCachedVersion(const std::string& version);
    // Adds or withdraws this icon's own reason for being hidden. The game's states have theirs.
    static void SetGuiObjects(bool visible);

protected:
    MoreAppsIconBase();
    void RequestPngs(const MoreAppsIconInfo& info) override;
    void DownloadedSuccessfull() override;
    std::filesystem::path GetPersistentPath() const override;
    // Called whenever m_MoreAppsIconInfo has been loaded.
    virtual void Setup() {}

private:
    void LoadFromPersistentIfPossible();

    MoreAppsIconInfo m_MoreAppsIconInfo;
    std::string m_RemoteVersion; // "-" if the request failed
};

// The intro's button to the more-apps page.
class MoreAppsIcon : public MoreAppsIconBase {
public:
    static inline Ref<MoreAppsIcon> Instance;

    void CreationStep() override { Instance = this; }
    void OpenStore() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

protected:
    void Setup() override;
    // Gives m_Sprite the downloaded picture. Returns false if there is none.
    bool ShowStoredPicture();

    Ref<SpriteGraphic> m_Sprite;

private:
    std::shared_ptr<Sprite> m_Downloaded;
};

} // namespace services
