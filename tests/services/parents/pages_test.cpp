#include "services/parents/page_popup_controller.h"

#include "services/services_running_test.h"

namespace services {

class Pages : public ServicesRunningTest {
protected:
    static PagePopupController::Init& Controller() { return *World::FindFirst<PagePopupController>()->init(); }
    void Show(PagePopupType type) {
        Controller().ShowPopup(type, nullptr, [this] { m_Skips++; });
    }
    static float SizeOf(const std::string& label) { return RequireObject(label).Get<Label>()->m_Size; }
    int m_Skips = 0;
};

TEST_F(Pages, OnlyTheClickThatClosesSkips) {
    Show(PagePopupType::ToS);
    Click("TermsPage(Clone)/Close");
    PressBack();
    Wait(0.5f);
    EXPECT_EQ(m_Skips, 0);
    Click("TermsPage(Clone)/Close");
    Click("TermsPage(Clone)/Close");
    PressBack();
    Wait(0.5f);
    EXPECT_EQ(m_Skips, 1);
    EXPECT_FALSE(FindObject("TermsPage(Clone)") || IsActive("BackPanel(Clone)/Question"));
}

TEST_F(Pages, RequestsAreServedInTurn) {
    for (auto type : {PagePopupType::ToS, PagePopupType::None, PagePopupType::FAQ}) Show(type);
    Wait(0.5f);
    EXPECT_FALSE(FindObject("QuestionsPage(Clone)"));
    Click("PagePopupController(Clone)/Background");
    Wait(1);
    EXPECT_EQ(m_Skips, 0) << "the background doesn't skip";
    EXPECT_EQ(m_Console.Count("Popup for type None not found"), 1);
    EXPECT_TRUE(IsActive("QuestionsPage(Clone)"));
    PressBack();
    EXPECT_EQ(m_Skips, 1);
}

TEST_F(Pages, ChainingNeedsATemplateAndHappensOnce) {
    Show(PagePopupType::PrivacyPolicy);
    Wait(0.5f);
    Controller().ChainShowNewPopup(PagePopupType::None);
    Wait(0.5f);
    EXPECT_TRUE(IsActive("PrivacyPage(Clone)"));
    Click("PrivacyPage(Clone)/Terms");
    Click("PrivacyPage(Clone)/Questions");
    for (int page = 0; page < 2; page++) {
        Wait(1);
        PressBack();
    }
    Wait(1);
    EXPECT_FALSE(World::FindFirst<PagePopup>(true));
    EXPECT_EQ(m_Skips, 1);
}

TEST_F(Pages, LettersGrowWithTheLengthOfTheScreen) {
    struct {
        int width, height;
        float title, text, termsHeader, pageScale;
    } cases[] = {{1000, 800, 42, 37, 55, 0.64f}, {2400, 800, 52, 47, 75, 0.64f}, {800, 2400, 52, 47, 75, 1.12f}};
    for (const auto& row : cases) {
        Screen::SetSize(row.width, row.height);
        Restart();
        Show(PagePopupType::PrivacyPolicy);
        EXPECT_EQ(SizeOf("KeptTitle"), row.title);
        EXPECT_EQ(SizeOf("Kept"), row.text);
        EXPECT_EQ(RequireObject("PrivacyPage(Clone)").LocalScale().x, row.pageScale);
        Wait(0.5f);
        Click("PrivacyPage(Clone)/Terms");
        Wait(0.5f);
        EXPECT_EQ(SizeOf("TermsPage(Clone)/Header"), row.termsHeader);
    }
    Screen::SetSize(1280, 720);
}

TEST_F(Pages, OpeningAnAnswerKeepsTheDistanceScrolled) {
    Show(PagePopupType::FAQ);
    Wait(0.5f);
    auto& scroll = *RequireObject("QuestionsPage(Clone)/Scroll").Get<ScrollView>();
    auto headings = FindObjects("Question(Clone)/Heading");
    auto toggle = [&](size_t box) { headings.at(box)->Get<Button>()->Click(), Frames(2); };
    auto scrolled = [&] { return scroll.m_Content->AnchoredPosition().y; };
    for (size_t box : {0, 1, 2}) toggle(box);
    EXPECT_NEAR(scrolled(), 0, 0.01f);
    scroll.SetNormalizedAlong(Axis::Vertical, 0.5f);
    float before = scrolled();
    ASSERT_GT(before, 0);
    toggle(3);
    EXPECT_NEAR(scrolled(), before, 0.01f);
    for (size_t box : {0, 1, 2, 3}) toggle(box);
    EXPECT_NEAR(scrolled(), 0, 0.01f);

    headings[0]->Get<Button>()->Click();
    World::DestroyNow(&RequireObject("QuestionsPage(Clone)")); // while the box waits for the next frame
    Frames(2);
    EXPECT_EQ(m_Console.Errors(), 0);
}

} // namespace services
