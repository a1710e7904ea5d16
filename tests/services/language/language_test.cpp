/*
 * Follows texts from the language files into a table, whose entries are found by language and key,
 * and from there into labels and sprites. The first tests hand small files straight to the
 * loaders. The others mostly create a LanguageManager with Start(), which sets the language before
 * it copies the manager, and check that localized components pick up the language and its changes.
 * The setting is blanked after each of them.
 */
#include "services/language/language_manager.h"

#include "engine/basics/console.h"
#include "engine/basics/settings.h"
#include "services/content_test.h"
#include "services/language/localized.h"
#include "services/language/localized_string.h"

namespace services {

using Table = LanguageManager::Table;
using enum SystemLanguage;

TEST(LanguageFiles, Csv) {
    // The header Key,German is put in front of each case. An unquoted last value without a line
    // feed is dropped, while one closed by its quote is kept. An empty value is left out, but an
    // empty key is allowed. A row without a comma fails the load and ends it: the rows before it
    // stay, and c,d after it is not loaded.
    struct {
        const char* rows;
        bool accepted;
        Table loaded;
    } cases[] = {
        {"a,b\r\nc,d,ignored\n", true, {{{"German", "a"}, "b"}, {{"German", "c"}, "d"}}},
        {"a,b\nlost,without a line feed", true, {{{"German", "a"}, "b"}}},
        {"a,\"x,\r\n\"\"y\"\"\"", true, {{{"German", "a"}, "x,\n\"y\""}}},
        {"a,in\"side, \"too,", true, {{{"German", "a"}, "inside, too"}}},
        {"empty,\n,no key\n", true, {{{"German", ""}, "no key"}}},
        {"a,b\nshort\nc,d\n", false, {{{"German", "a"}, "b"}}},
    };
    for (const auto& row : cases) {
        Table keys;
        EXPECT_EQ(LanguageManager::Load_CsvFile(std::string("Key,German\n") + row.rows, keys), row.accepted)
            << row.rows;
        EXPECT_EQ(keys, row.loaded) << row.rows;
    }
}

TEST(LanguageFiles, Json) {
    Table keys;
    for (const char* other : {"", "{}", "[]", "Key,German\n"})
        EXPECT_FALSE(LanguageManager::Load_JsonFile(other, false, keys)) << other;
    // Percent codes and plus signs are resolved, and a percent sign with no code after it stays.
    // The empty French text and the entry without a key are left out.
    const char* escaped =
        R"(%7B"Languages": [{"Key": "k", "German": "f%C3%BCr+100%", "French": ""}, {"English": "x"}]})";
    EXPECT_TRUE(LanguageManager::Load_JsonFile(escaped, true, keys));
    EXPECT_EQ(keys, (Table{{{"German", "k"}, "für 100%"}}));
}

class Language : public ContentTest {
protected:
    void TearDown() override {
        Settings::Set("language", "");
        ContentTest::TearDown();
    }
    static LanguageManager& Start(const char* code) {
        Settings::Set("language", code);
        return *Copy("LanguageManager").Get<LanguageManager>();
    }
    static Label& AddLabel(const char* text) {
        Label& label = World::Create("Text").Add<Label>();
        label.m_Text = text;
        return label;
    }
    ConsoleRecord m_Console;
};

TEST_F(Language, EveryTextComesInAllLanguages) {
    Resources::Close();
    Resources::Open({ContentFolder(), ContentFolder() / "../examples/publisher/content"});
    Table keys;
    LanguageManager::LoadLanguageStatic(keys);
    EXPECT_EQ(m_Console.Errors(), 0);
    ASSERT_FALSE(keys.empty());
    for (const auto& [key, text] : keys)
        for (SystemLanguage language : LanguageManager::supportedLanguages)
            EXPECT_TRUE(keys.contains({ToText(language), key.second})) << key.second << " " << ToText(language);
}

TEST_F(Language, StartsInTheSystemsLanguageAndFallsBackToEnglish) {
    SystemLanguage found;
    EXPECT_EQ(Start("nn").GetTextValue("Privacy.Title", found), "Personvern");
    EXPECT_EQ(found, Norwegian);
    // The setting can list several languages; the first one that is supported counts.
    EXPECT_EQ(Start("gl:es").GetLanguage(), Spanish); // the game doesn't speak Galician
    EXPECT_EQ(Start("ja").GetTextValue("Privacy.Title", found), "Privacy");
    EXPECT_EQ(found, English);
    // A missing key comes back as itself behind three question marks.
    EXPECT_EQ(Start("de").GetTextValue("Nothing", found), "???Nothing");
}

TEST_F(Language, TextsFollowAChangeAlsoWhenInactiveOrCopied) {
    Label& label = AddLabel("Terms.Title");
    label.Host().Add<LocalizedText>(); // before the manager
    LanguageManager& manager = Start("de");
    Frames(2);
    EXPECT_EQ(label.m_Text, "Bedingungen");

    Label& copy = World::Copy(label);
    Label& neverActive = AddLabel("Privacy.Title");
    neverActive.Host().SetActive(false);
    neverActive.Host().Add<LocalizedText>();
    // The texts are checked with no frame in between, so the change has to reach them at once, the
    // inactive one too.
    manager.ChangeLanguage(Swedish, false);
    EXPECT_EQ(label.m_Text, "Villkor");
    EXPECT_EQ(copy.m_Text, "Villkor");
    EXPECT_EQ(neverActive.m_Text, "Integritet");

    // Steps on from Swedish and has to end at English; the count depends on how many languages are
    // supported and in which order.
    for (int i = 0; i < 15; i++) manager.ChangeLanguage();
    EXPECT_EQ(label.m_Text, "Terms");
}

TEST_F(Language, ASpriteFallsBackToTheFirstOne) {
    LanguageManager& manager = Start("ja");
    auto play = Resources::Load<Sprite>("screen/button-play"), badge = Resources::Load<Sprite>("screen/badge");
    SpriteGraphic& picture = World::Create("Sign").Add<SpriteGraphic>();
    auto& localized = picture.Host().Add<LocalizedSprite>();
    localized.AddLanguage(English, play);
    localized.AddLanguage(German, badge);
    Frames(1);
    EXPECT_EQ(picture.m_Sprite, play);
    manager.ChangeLanguage(German, false);
    EXPECT_EQ(picture.m_Sprite, badge);
    EXPECT_EQ(picture.Area().Size(), picture.NativeSize());
}

TEST_F(Language, AStringTriesOnceMoreWithoutAManager) {
    LocalizedString title("Terms.Title");
    Label& label = AddLabel("");
    title.Apply(label, "!");
    // Replaces the first request for this label: after the retry fails, the key is shown with "?"
    // and one message is logged.
    title.Apply(label, "?");
    Frames(3);
    EXPECT_EQ(label.m_Text, "Terms.Title?");
    EXPECT_EQ(m_Console.Count("Translation for key `Terms.Title` couldn't be set"), 1);

    title.Apply(label, "!");
    // The manager starts before the retry, which then finds the text.
    Start("en");
    Frames(2);
    EXPECT_EQ(label.m_Text, "Terms!");
    EXPECT_TRUE(title.Validate().empty());
    EXPECT_EQ(LocalizedString("Nothing").Validate().at(0)->AsString(), "Translation for key `Nothing` not found");
}

} // namespace services
