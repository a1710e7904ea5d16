/*
 * Checks how link markup is taken out of a text and how a point is matched to a link. The parsed
 * links are ranges in the text without markup, and a label uses its layout to find the one at a
 * screen point, or returns -1.
 */
#include "engine/interface/interface_fixture.h"
#include "engine/interface/label.h"

namespace engine {

TEST(LinkedText_, StripsLinkMarkupAndKeepsAllOtherText) {
    struct Case {
        const char *marked, *text, *links;
    };
    const Case cases[] = {
        {"plain <b> text", "plain <b> text", ""},
        {"<link=a>One</link>, <link=b c>two words</link>!", "One, two words!", "a:One b c:two words "},
        {"<link=>x</link>", "x", ":x "},
        {"not <link=a>closed", "not <link=a>closed", ""},
        {"not </link> begun", "not </link> begun", ""},
    };
    for (const Case& c : cases) {
        LinkedText read(c.marked);
        std::string links;
        // Reads each link back from the stripped text, so a range that still counted the markup
        // would show up.
        for (const auto& link : read.links) links += link.id + ":" + read.text.substr(link.begin, link.length) + " ";
        EXPECT_EQ(read.text, c.text);
        EXPECT_EQ(links, c.links) << c.marked;
    }
}

using Label_ = InterfaceTest;

TEST_F(Label_, FindsTheLinkUnderAFinger) {
    SceneObject& object = World::Create("label", &m_Canvas->Host());
    // In the middle of the screen this covers x from 340 to 940 and y from 210 to 510.
    object.Add<Rectangle>().SetSize({600, 300});
    auto& label = object.Add<Label>();
    label.m_Text = "<link=a>first link</link>\nno link\n<link=b>second</link>";
    label.m_Size = 40; // so that a line is 52 high, and the second one lies in the middle of the screen
    EXPECT_EQ(label.Links().size(), 2u);
    // Three lines of 52 are centred at 360, so the first has its middle at 412 and the third at
    // 308.
    EXPECT_EQ(label.LinkAt({640, 412}), 0);
    EXPECT_EQ(label.LinkAt({640, 360}), -1);
    EXPECT_EQ(label.LinkAt({640, 308}), 1);
    EXPECT_EQ(label.LinkAt({400, 308}), -1) << "beside it";
    label.m_Place = TextPlace::Top;
    // At the top the first line lies between 458 and 510.
    EXPECT_EQ(label.LinkAt({640, 484}), 0);
    label.m_Align = TextAlign::End;
    EXPECT_EQ(label.LinkAt({640, 484}), -1);
    EXPECT_EQ(label.LinkAt({930, 484}), 0);
    label.m_Text = "no links";
    // The place that held a link before must not be found from the earlier text.
    EXPECT_EQ(label.LinkAt({930, 484}), -1);
}

TEST_F(Label_, WithoutARectangleItIsAsLargeAsItsText) {
    SceneObject& object = World::Create("label", &m_Canvas->Host());
    // The text has to be set before activation, when the missing rectangle is made to fit it.
    object.SetActive(false);
    auto& label = object.Add<Label>();
    label.m_Text = "One line that nothing breaks";
    object.SetActive(true);
    Vector2 size = object.Get<Rectangle>()->Size();
    EXPECT_GT(size.x, 300);
    EXPECT_FLOAT_EQ(size.y, 32 * 1.3f);
}

} // namespace engine
