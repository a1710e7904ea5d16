#include "engine/basics/console.h"
#include "engine/basics/errors.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "library/core/components/application_forwarders.h"
#include "library/core/zones/zone_manager.h"

#include <gtest/gtest.h>

namespace library {

namespace {

class Zones : public testing::Test {
protected:
    SceneObject& m_Target = World::Create("target");
    Zone& m_Ward = MakeZone("ward", {0, 0}, {10, 10});
    Zone& m_Bed = MakeZone("bed", {0, 0}, {2, 2});
    Zone& m_Garden = MakeZone("garden", {10, 0}, {10, 10});
    ZoneManager& m_Manager = World::Create("manager").Add<ZoneManager>();
    std::string m_Log;

    Zones() {
        m_Manager._target = &m_Target;
        for (Zone* zone : {&m_Ward, &m_Bed, &m_Garden, &m_Ward}) m_Manager.AddZone(*zone);
        m_Manager.zoneActivationChanged.Subscribe([this](const std::pair<Ref<Zone>, bool>& change) {
            m_Log += (change.second ? "+" : "-") + change.first->zoneName() + " ";
        });
    }
    void TearDown() override { World::Clear(); }
    static Zone& MakeZone(const char* name, Vector2 at, Vector2 size) {
        SceneObject& object = World::Create(name);
        object.SetPosition(at);
        Zone& zone = object.Add<Zone>();
        zone._zoneName = name, zone._size = size;
        return zone;
    }
    std::string AfterASecond() {
        for (int i = 0; i < 4; i++) RunFrame(0.26);
        return std::exchange(m_Log, {});
    }
};

} // namespace

TEST_F(Zones, ExitsAreReportedBeforeEntriesAndSmallZonesFirst) {
    EXPECT_EQ(AfterASecond(), "+bed +ward ");
    m_Target.SetPosition({5, 0}); // the right edge of one is the left edge of the other
    EXPECT_EQ(AfterASecond(), "-bed -ward +garden ");
    m_Garden.Host().SetActive(false);
    EXPECT_EQ(AfterASecond(), "-garden ");
    m_Target.SetPosition({0, 0});
    AfterASecond();
    m_Manager.RemoveZone(m_Bed);
    EXPECT_EQ(AfterASecond(), "-bed ");
    World::DestroyNow(&m_Manager);
    EXPECT_EQ(m_Log, "-ward ");
}

TEST_F(Zones, TheManagerSurvivesDestroyedZonesAndTargetsAndThrowingSubscribers) {
    AfterASecond();
    ConsoleRecord console;
    auto faulty = m_Manager.zoneActivationChanged.Subscribe([](const auto&) { throw Exception("faulty"); });
    World::DestroyNow(&m_Bed.Host());
    EXPECT_EQ(std::exchange(m_Log, {}), "-bed ");
    EXPECT_EQ(AfterASecond(), "");
    World::DestroyNow(&m_Target);
    EXPECT_EQ(AfterASecond(), "-ward ");
    EXPECT_EQ(console.Count("faulty", Severity::Exception), 2);
    faulty->Dispose();
    m_Manager._target = &m_Garden.Host();
    EXPECT_EQ(AfterASecond(), "+garden ");
}

TEST_F(Zones, TheSmallestZoneAtAPointIsFound) {
    EXPECT_EQ(m_Manager.FindZone({0, 0})->zoneName(), "bed");
    EXPECT_EQ(m_Manager.FindZone({-5, -5})->zoneName(), "ward");
    EXPECT_TRUE(m_Manager.FindZone({0, 5}).isNone());
    EXPECT_TRUE(m_Bed.Validate().empty());
    m_Bed._zoneName = "";
    EXPECT_EQ(m_Bed.Validate().at(0).message, "Zone name is empty");
}

TEST(ApplicationForwarders, NotifyTheirSubscribers) {
    SceneObject& object = World::Create("application");
    std::string log;
    object.Add<OnApplicationFocusForwarder>().onApplicationFocusChanged().Subscribe(
        [&](bool on) { log += on ? "focus " : "blur "; });
    object.Add<OnApplicationPauseForwarder>().onApplicationPauseChanged().Subscribe(
        [&](bool on) { log += on ? "pause " : "resume "; });
    auto& quit = object.Add<OnApplicationQuitForwarder>();
    World::NotifyQuit();
    quit.onApplicationQuit += [&] { log += "quit "; };
    World::NotifyFocus(false), World::NotifyPause(true), World::NotifyPause(false), World::NotifyFocus(true),
        World::NotifyQuit();
    EXPECT_EQ(log, "blur pause resume focus quit ");
    World::Clear();
}

} // namespace library
