#include "services/start/services.h"

#include "engine/basics/console.h"
#include "folders.h"
#include "services/back/back_window.h"
#include "services/content_test.h"
#include "services/screen/loader.h"
#include "services/sound/audio_controller.h"
#include "services/start/services_data.h"
#include "services/states/state_manager.h"

namespace services {

class Start : public ContentTest {
protected:
    // Overlays a folder on the game's content.
    static void Overlay(const char* templateName, const char* text) {
        auto folder = DataFolder() / "content";
        if (templateName) WriteFile(folder / "templates" / (std::string(templateName) + ".json"), text);
        Resources::Close();
        Resources::Open({ContentFolder(), folder});
    }
    ConsoleRecord m_Console;
};

TEST_F(Start, CreatesAndRegistersEveryService) {
    SceneObject& made = Copy("Services");
    EXPECT_EQ(m_Console.Errors(), 0);
    Services& services = *Services::Instance;
    EXPECT_EQ(services.GetObjectIfInitialized<StateManager>(), Some::a(StateManager::Instance));
    EXPECT_EQ(StateManager::Instance->Host().Parent(), made.Find("System"));
    EXPECT_EQ(BackWindow::Instance->Host().Parent(), services.guiParent().Get());
    EXPECT_FALSE(services.GetObjectIfInitialized<AudioController>());
    EXPECT_NE(ServicesData::Instance->GetData().MoreAppsName, "");
}

TEST_F(Start, SkipsMissingOrFaultyServices) {
    Overlay("Loader", "{ \"name\": \"Loader\" }");
    Overlay("Fader", "no template at all");
    Copy("Services");
    EXPECT_EQ(m_Console.Count("Services object null ", Severity::Error), 2);
    EXPECT_TRUE(StateManager::Instance);
}

TEST_F(Start, ReplacesServices) {
    Overlay("Loader_Override", "{ \"name\": \"Own\", \"components\": { \"Loader\": {} } }");
    Copy("Services");
    Services& services = *Services::Instance;
    m_Console.Clear();
    auto own = services.GetObjectOrOverride<Loader>("Loader");
    EXPECT_EQ(own->Host().Parent(), &services.Host());
    EXPECT_TRUE(own->Host().Name().starts_with("Own"));
    EXPECT_FALSE(services.GetObject<Loader>("no such template"));

    Ref<Loader> stock = *services.GetObjectIfInitialized<Loader>();
    services.AddObject(own);
    EXPECT_EQ(m_Console.Count("Services object duplicate ", Severity::Error), 1);
    EXPECT_EQ(*services.GetObjectIfInitialized<Loader>(), own);
    services.DestroyObject(own, true);
    EXPECT_FALSE(own);
    EXPECT_TRUE(stock);
    EXPECT_FALSE(services.GetObjectIfInitialized<Loader>());
    services.DestroyObject(stock, true);
    EXPECT_EQ(m_Console.Count("Services object not found ", Severity::Error), 1);
    EXPECT_TRUE(stock);
}

} // namespace services
