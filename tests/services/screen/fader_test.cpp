#include "services/screen/fader.h"

#include "engine/objects/world.h"
#include "engine/play/frame.h"

#include <gtest/gtest.h>

namespace services {

static std::string g_Calls;

class NotedFader : public FaderObjectBase {
public:
    void SetAlpha(float alpha) override { m_Shown = alpha; }
    void EndOfFader() override { g_Calls += "end "; }
    void Destroy() override { g_Calls += "destroyed "; }
    float m_Shown = -1;
};

class Faders : public testing::Test {
protected:
    void SetUp() override {
        g_Calls.clear();
        World::Create("Fader").Add<Fader>();
    }
    void TearDown() override { World::Clear(); }
    // Returns how many frames of a tenth of a second pass until a callback is recorded.
    static int FramesUntilCall(int most = 30) {
        std::string before = g_Calls;
        int count = 0;
        while (g_Calls == before && count < most) RunFrame(0.1), count++;
        return count;
    }
};

TEST_F(Faders, ShowOneWholeFrameBeforeTheyEnd) {
    auto fade = std::make_shared<NotedFader>();
    Fader::Instance->FadeIn(fade, [] { g_Calls += "covered "; });
    EXPECT_EQ(fade->m_Shown, 0);
    int frames = FramesUntilCall();
    EXPECT_GE(frames, 5 + 10 + 1);
    EXPECT_LE(frames, 5 + 11 + 1);
    EXPECT_GE(fade->m_Shown, 1);

    Fader::Instance->FadeOut([] { g_Calls += "free "; });
    FramesUntilCall();
    EXPECT_EQ(g_Calls, "covered end free ");
    EXPECT_EQ(FramesUntilCall(), 30);
}

TEST_F(Faders, AreReplacedByTheNextFade) {
    Fader::Instance->FadeOut([] { g_Calls += "never "; });
    Fader::Instance->FadeIn(std::make_shared<NotedFader>(), [] {
        g_Calls += "covered ";
        Fader::Instance->FadeOut([] { g_Calls += "never "; });
    });
    FramesUntilCall();
    RunFrame(0.1);
    Fader::Instance->FadeIn(std::make_shared<NotedFader>(), [] { g_Calls += "covered again "; });
    FramesUntilCall();
    EXPECT_EQ(g_Calls, "covered destroyed covered again ");
}

} // namespace services
