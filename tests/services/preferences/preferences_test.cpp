#include "services/preferences/pref_val.h"

#include "engine/basics/console.h"
#include "engine/data/preferences.h"
#include "library/reactive/trackers.h"
#include "services/content_test.h"
#include "services/preferences/json_helpers.h"
#include "services/preferences/preferences_utils.h"

namespace services {
namespace {

enum class Fruit : int32_t { Apple = 1, Pear = 2, Plum = 4 };
ENUM_NAMES(Fruit, Apple, Pear, Plum)

using Texts = std::vector<std::string>;

struct Basket {
    std::string owner;
    int32_t count = 0;
    RECORD(NoBase, owner, count)
};

class StoredPreferences : public ContentTest {
protected:
    void SetUp() override {
        ContentTest::SetUp();
        Preferences::Reload();
    }
    ConsoleRecord m_Console;
};

TEST_F(StoredPreferences, KeepTheirStoredFormsOnDisk) {
    auto texts = IdentitySerializer<std::string>::instance();
    PrefVal::UInt("uint", 7).Set(0);
    PrefVal::Bool("bool", false).Set(true);
    PrefVal::Float("float", 0).Set(1.5f);
    PrefVal::Enum("enum", Fruit::Apple).Set(Fruit::Plum);
    PrefVal::DateTime("date", {}).Set({638'000'000'000'000'000});
    PrefVal::StringArray("array", {}).Set({"a", "", "b"});
    PrefVal::StringSet("set", {}).Set({"x", "y"});
    PrefVal::Dict<std::string, Fruit>("dict", texts, EnumStringSerializer<Fruit>::instance(), {})
        .Set({{"k", Fruit::Pear}});
    PrefVal::Int("untouched", 3).Set(3);

    Preferences::Reload();
    EXPECT_EQ(Preferences::Int("uint"), INT32_MIN);
    EXPECT_TRUE(PreferencesUtils::GetBool("bool", false));
    EXPECT_EQ(PrefVal::Float("float", 0).Get(), 1.5f);
    EXPECT_EQ(Preferences::Int("enum"), 4);
    EXPECT_EQ(Preferences::Text("date"), "638000000000000000");
    EXPECT_EQ(Preferences::Text("array"), "aオオb");
    EXPECT_EQ(PrefVal::StringArray("array", {}).Get(), (Texts{"a", "b"}));
    EXPECT_EQ(PrefVal::StringSet("set", {}).Get().size(), 2u);
    EXPECT_EQ(Preferences::Text("dict"), "kカ2");
    EXPECT_FALSE(Preferences::Has("untouched"));
}

TEST_F(StoredPreferences, AnUnreadableEntryReadsAsTheDefaultAndIsReplacedByIt) {
    Preferences::SetInt("flag", 2);
    IStoredValue<bool> flag = PrefVal::Bool("flag", false);
    EXPECT_FALSE(flag.Get());
    EXPECT_EQ(m_Console.Count("Error parsing: key=flag, result=2. Falling back to default value=False."), 1);
    flag.Set(false);
    EXPECT_EQ(Preferences::Int("flag", -1), 0);
}

TEST_F(StoredPreferences, NotifySubscribersOfChangesOnly) {
    IStoredValue<int32_t> count = PrefVal::Int("count", 1);
    std::vector<int32_t> seen;
    DisposableTracker tracker;
    Subscribe(count, tracker, [&](int32_t value) { seen.push_back(value); });
    for (int32_t value : {1, 2, 2, 3}) count.Set(value);
    tracker.Dispose();
    EXPECT_EQ(seen, (std::vector{1, 2, 3}));
}

TEST_F(StoredPreferences, ACustomSetSkipsWhatDoesNotParse) {
    Preferences::SetText("numbers", "1オxオ3");
    auto toText = [](int32_t number) { return ToText(number); };
    auto numbers = PrefVal::CustomStringSetWithFail<int32_t>("numbers", {}, toText, StoredText::ParseInt);
    EXPECT_EQ(numbers.Get(), (std::set{1, 3}));
    EXPECT_EQ(m_Console.Count("key=numbers, str=x. Skipping it."), 1);
    PrefVal::CustomStringSet<int32_t>("numbers", {}, toText, [](const std::string&) { return 0; }).Set({5, 6});
    EXPECT_EQ(numbers.Get(), (std::set{5, 6}));
}

TEST(PreferenceSerializers, ReadWhatIsValidAndRefuseTheRest) {
    std::pair<std::string, Option<int32_t>> enums[] = {
        {" +2 ", Some::a(2)}, {"9", Some::a(9)}, {"Apple, Plum", Some::a(5)}, {"apple", None::_}, {"", None::_}};
    for (const auto& [text, expected] : enums)
        EXPECT_EQ(EnumStringSerializer<Fruit>().Read(text).Map([](Fruit f) { return int32_t(f); }), expected) << text;
    for (const char* text : {"-1", "3155378976000000000", "1e3", ""}) EXPECT_FALSE(DateTimeSerializer().Read(text));
    EXPECT_EQ(*EnumIntSetSerializer<Fruit>().Read("1オxオ4"), (std::set{Fruit::Apple, Fruit::Plum}));

    auto texts = IdentitySerializer<std::string>::instance();
    StringDictSerializer<std::string, std::string> dictionary(texts, texts);
    EXPECT_TRUE(dictionary.Read("")->empty());
    EXPECT_EQ(dictionary.Read("aカ1オaカ2")->at("a"), "2");
    EXPECT_FALSE(dictionary.Read("aカ1オb"));
    EXPECT_FALSE(dictionary.Read("aカ1カ2"));
}

TEST_F(StoredPreferences, JsonHelpersDifferInWhatTheyRefuse) {
    using JsonConvert2::StrType;
    const std::string extra = R"({"owner":"Pia","count":2,"colour":"red"})";
    EXPECT_TRUE(Utils::ParseJson<Basket>(extra).isLeft());
    EXPECT_EQ(JsonConvert2::ReadFromJsonSync<Basket>(extra, StrType::Json, "basket").count, 2);
    EXPECT_THROW(JsonConvert2::DeserializeObjectFaster<Basket>(R"({"count":"two"})"), FormatError);
    EXPECT_TRUE(Utils::ParseJson<std::vector<int32_t>>("[60, 99999999999]").isLeft()) << "more than 32 bits";
    EXPECT_ANY_THROW(Utils::LoadAndParseResource<Basket>("Nowhere"));

    WriteFile(DataFolder() / "basket.json", extra);
    auto read = JsonConvert2::ReadFromJsonAsync<Basket>(DataFolder() / "basket.json", StrType::FilePath, "");
    auto missing = JsonConvert2::ReadFromJsonAsync<Basket>(DataFolder() / "none.json", StrType::FilePath, "");
    while (!read.Done() || !missing.Done()) Frames(1);
    EXPECT_EQ(read.Result().owner, "Pia");
    EXPECT_TRUE(missing.Error());

    EXPECT_EQ(Utils::HashCodeCombineIgnoreOrder(1, 2, 3), Utils::HashCodeCombineIgnoreOrder(3, 2, 1));
}

} // namespace
} // namespace services
