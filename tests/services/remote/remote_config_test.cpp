#include "services/remote/remote_config.h"

#include "engine/basics/console.h"
#include "engine/basics/settings.h"
#include "library/reactive/subscribe.h"
#include "services/content_test.h"
#include "services/remote/init_remote_config.h"

namespace services {

static const RemoteConfigKey Seconds{"IAds_SecondsBetweenAds"}, Icon{"GrownUpsIcon"}, Nothing{"Nothing"};

class RemoteConfigs : public ContentTest {
protected:
    void SetUp() override {
        ContentTest::SetUp();
        RemoteConfig::Reset();
        Copy("AnalyticsManager");
    }
    void TearDown() override {
        Settings::Set("remote", "");
        ContentTest::TearDown();
        RemoteConfig::Reset();
    }
    static RemoteConfig& Config() { return RemoteConfig::instance(); }
    ConsoleRecord m_Console;
};

TEST_F(RemoteConfigs, ReadTheDefaultsUntilOthersAreFetched) {
    int64_t seconds = Config().long_().GetLocal(Seconds);
    EXPECT_GT(seconds, 0);
    EXPECT_EQ(Config().long_().GetUnreliable(Seconds), seconds);
    EXPECT_EQ(Config().string_().GetUnreliable(Icon), "A");
    EXPECT_FALSE(Config().bool_().GetUnreliableOpt({Seconds.key})) << "a number is not a bool";
    EXPECT_EQ(m_Console.Errors(), 0);
    EXPECT_EQ(Config().string_().GetUnreliable(Nothing), "");
    EXPECT_EQ(m_Console.Count("Fetching GetUnreliable for key=Nothing, but was not found.", Severity::Error), 1);

    Task<int64_t> remote = Config().long_().GetRemote(Seconds);
    IRxVal<int64_t> following = Config().long_().GetReactive(Seconds);
    Copy("RemoteConfig");
    Frames(1);
    EXPECT_FALSE(remote.Done());
    EXPECT_FALSE(Config().initialized().isCompleted());
    EXPECT_EQ(following.value(), seconds);

    // From now on the fetched values apply, even those that can't be read.
    Frames(10);
    EXPECT_TRUE(Config().initialized().isCompleted());
    EXPECT_TRUE(Config().remoteFetched().isCompleted());
    EXPECT_EQ(remote.Result(), seconds);
    RemoteSettings::Values changed;
    changed.Add(Seconds.key, int64_t{7});
    changed.Add(Icon.key, true);
    RemoteSettings::SetDefaults(changed).Forget();
    EXPECT_EQ(Config().long_().GetUnreliable(Seconds), 7);
    EXPECT_EQ(Config().long_().GetLocal(Seconds), seconds);
    EXPECT_FALSE(Config().long_().GetUnreliableOpt({Icon.key}));
    EXPECT_EQ(Config().string_().GetUnreliable(Icon), "true");
}

TEST_F(RemoteConfigs, KeepTheDefaultsWhenTheServiceNeverAnswers) {
    for (const char* answer : {"never", "fails"}) {
        Settings::Set("remote", answer);
        auto& fetch = Copy("RemoteConfig");
        Frames(30);
        EXPECT_FALSE(Config().initialized().isCompleted()) << answer;
        EXPECT_EQ(Config().string_().GetUnreliable(Icon), "A");
        World::DestroyNow(&fetch);
    }
    EXPECT_EQ(m_Console.Count("Remote config fetch faulted while FetchAsync", Severity::Error), 1);
    EXPECT_EQ(m_Console.Errors(), 1);
}

TEST_F(RemoteConfigs, WorkWithoutARemoteService) {
    auto config = RemoteConfig::WithoutRemote();
    EXPECT_TRUE(config->initialized().isCompleted());
    EXPECT_EQ(config->remoteFetched().value(), Some::a(Option<std::shared_ptr<IRemoteValues>>()));
    EXPECT_EQ(config->string_().GetRemote(Icon).Result(), "A");
    EXPECT_EQ(ToReactiveConfig(config->string_(), Icon).value(), "A");
    EXPECT_EQ(ToReactiveConfig(config->long_(), RemoteConfigKeyOptional{Nothing.key}, 3).value(), 3);
    EXPECT_EQ(m_Console.Errors(), 0);
}

TEST_F(RemoteConfigs, ContinueWithoutDefaults) {
    Resources::Open({});
    EXPECT_FALSE(Config().string_().GetUnreliableOpt({Icon.key}));
    EXPECT_EQ(m_Console.Count("RemoteConfigData", Severity::Exception), 1);
}

TEST_F(RemoteConfigs, ReadStringValuesFromFiles) {
    auto read = [](const std::string& entry) {
        return RemoteConfigData::Parse("{\"m_Data\": [" + entry + "]}").m_Data.at(0);
    };
    EXPECT_TRUE(read(R"({"Type": 2, "StringValue": "AppServicesData.json", "Key": "a", "Other": 1})")
                    .StringValue.starts_with("{"));
    EXPECT_EQ(read(R"({"Key": "a", "Type": 2, "StringValue": "a.json b"})").StringValue, "a.json b");
}

TEST_F(RemoteConfigs, ReportInvalidDefaults) {
    struct {
        const char *entries, *fault;
    } cases[] = {
        {R"({"Key": "a", "Type": 3})", "no type"},
        {R"({"Key": "a", "Type": 4294967296, "BoolValue": true})",
         "Tried parsing a, but Type was not of correct type."},
        {R"({"Key": "a", "Type": 0})", "Tried parsing a, but could not find key BoolValue."},
        {R"({"Key": "a", "Type": 1, "LongValue": "5"})", "Tried parsing a, but LongValue was not of correct type."},
        {R"({"Key": "a", "Type": 2, "StringValue": "none.json"})", "none.json"},
        {R"({"Key": "a", "Type": 0, "BoolValue": true}, {"Key": "a", "Type": 1, "LongValue": 1})",
         "a is a duplicate key"},
    };
    for (const auto& [entries, fault] : cases) {
        try {
            LocalConfigValues(RemoteConfigData::Parse(std::string("{\"m_Data\": [") + entries + "]}"));
            ADD_FAILURE() << entries;
        } catch (const std::exception& error) {
            EXPECT_NE(std::string(error.what()).find(fault), std::string::npos) << error.what();
        }
    }
}

} // namespace services
