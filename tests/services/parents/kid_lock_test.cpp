#include "services/parents/kid_lock.h"

#include "engine/maths/random.h"
#include "services/parents/rich_text_link_handler.h"
#include "services/services_running_test.h"

namespace services {

class Gate : public ServicesRunningTest {
protected:
    static KidLock& Lock() { return *KidLock::Instance; }
    void Ask() {
        Lock().SetAccessGrantedDelegate([this] { m_Granted++; });
        Lock().SetAccessDeniedDelegate([this] { m_Denied++; });
        Lock().InitLock();
    }
    static void Type(std::string digits) {
        for (char digit : digits) Click(std::string("KidLock(Clone)/Panel/") + digit);
    }
    int m_Granted = 0, m_Denied = 0;
};

TEST_F(Gate, AnswersAreRightAndNeedTwoDifferentKeys) {
    ASSERT_GE(Lock().m_Questions.size(), 20u);
    ASSERT_EQ(Lock().m_Answers.size(), Lock().m_Questions.size());
    for (size_t i = 0; i < Lock().m_Questions.size(); i++) {
        const std::string& question = Lock().m_Questions[i];
        int left = std::stoi(question), right = std::stoi(question.substr(question.rfind(' ')));
        int answer = std::stoi(Lock().m_Answers[i]);
        EXPECT_TRUE(question.find("×") != question.npos ? left * right == answer : answer * right == left) << question;
        EXPECT_TRUE(answer > 10 && answer < 100 && answer % 10 != 0 && answer % 11 != 0) << question;
    }
}

TEST_F(Gate, OpensOnceForTheRightAnswer) {
    Ask();
    EXPECT_EQ(RequireObject("KidLock(Clone)/Panel").LocalPosition().y, 720) << "it starts out of sight";
    Type("11");
    EXPECT_TRUE(Lock().isVisibleRx().value());
    EXPECT_EQ(m_Granted, 0);
    Type(Lock().RightAnswer());
    EXPECT_FALSE(Lock().isVisibleRx().value());
    Type(Lock().RightAnswer());
    PressBack();
    EXPECT_EQ(m_Granted, 1);
    EXPECT_EQ(m_Denied, 0);
}

TEST_F(Gate, ForgetsTheDigitsOfAnEarlierTry) {
    Ask();
    Type("1");
    PressBack();
    Wait(3);
    Ask();
    Type(Lock().RightAnswer());
    EXPECT_EQ(m_Granted, 1);
}

TEST_F(Gate, ReopenedWhileClosingGivesTheBackKeyBack) {
    for (const char* button : {"KidLock(Clone)/Panel/Back", "BackgroundBack"}) {
        Ask();
        Wait(0.5f);
        Click(button);
    }
    Wait(3);
    EXPECT_EQ(m_Denied, 2);
    PressBack();
    EXPECT_TRUE(IsActive("BackPanel(Clone)/Question"));
}

TEST_F(Gate, StaysShutWithoutAllAnswers) {
    Lock().m_Answers.pop_back();
    Ask();
    EXPECT_FALSE(Lock().isVisibleRx().value());
    EXPECT_EQ(m_Granted, 0);
    EXPECT_EQ(m_Console.Errors(), 1);
}

TEST_F(Gate, IsNotAskedForALinkWithoutAnAddress) {
    OpenLinkBehindGate("vant_website", Lock());
    EXPECT_FALSE(Lock().isVisibleRx().value());
    EXPECT_EQ(m_Console.Count("Website was not found for linkId \"vant_website\".", Severity::Error), 1);
}

TEST_F(Gate, RandomTouchesOpenNoAddress) {
    Random random(1);
    for (int touch = 0; touch < 1500; touch++) {
        int finger = random.Between(0, 3);
        Vector2 anywhere(random.Between(0.0f, 1280.0f), random.Between(0.0f, 720.0f));
        Vector2 nearButtons(random.Between(0.0f, 200.0f), random.Between(620.0f, 720.0f));
        if (Touches::IsDown(finger))
            Touches::Up(finger);
        else
            Touches::Down(finger, touch % 5 == 0 ? nearButtons : anywhere);
        if (touch % 100 == 0) PressBack();
        Frames(random.Between(1, 6));
    }
    EXPECT_FALSE(ReadFile(DataFolder() / "links.log"));
    EXPECT_EQ(m_Console.Errors(), 0);
}

} // namespace services
