#include "services/screen/fader.h"

#include "engine/loop/frame.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace services {

static std::string g_Told;

class NotedFader : public FaderObjectBase {
public:
    void SetAlpha(float alpha) override { m_Shown = alpha; }
    void EndOfFader() override { g_Told += "end "; }
    void Destroy() override { g_Told += "destroyed "; }
    float m_Shown = -1;
};

class Faders : public testing::Test {
protected:
    void SetUp() override {
        g_Told.clear();
        World::Create("Fader").Add<Fader>();
    }
    void TearDown() override { World::Clear(); }
    // Returns how many frames of a tenth of a second pass until a callback is recorded.
    static int FramesUntilTold(int most = 30) {
        std::string before = g_Told;
        int count = 0;
        while (g_Told == before && count < most) RunFrame(0.1), count++;
        return count;
    }
};

TEST_F(Faders, ShowOneWholeFrameBeforeTheyEnd) {
    auto fade = std::make_shared<NotedFader>();
    Fader::Instance->FadeIn(fade, [] { g_Told += "covered "; });
    EXPECT_EQ(fade->m_Shown, 0);
    int frames = FramesUntilTold();
    EXPECT_GE(frames, 5 + 10 + 1);
    EXPECT_LE(frames, 5 + 11 + 1);
    EXPECT_GE(fade->m_Shown, 1);

    Fader::Instance->FadeOut([] { g_Told += "free "; });
    FramesUntilTold();
    EXPECT_EQ(g_Told, "covered end free ");
    EXPECT_EQ(FramesUntilTold(), 30);
}

TEST_F(Faders, AreReplacedByTheNextFade) {
    Fader::Instance->FadeOut([] { g_Told += "never "; });
    Fader::Instance->FadeIn(std::make_shared<NotedFader>(), [] {
        g_Told += "covered ";
        Fader::Instance->FadeOut([] { g_Told += "never "; });
    });
    FramesUntilTold();
    RunFrame(0.1);
    Fader::Instance->FadeIn(std::make_shared<NotedFader>(), [] { g_Told += "covered again "; });
    FramesUntilTold();
    EXPECT_EQ(g_Told, "covered destroyed covered again ");
}

} // namespace services
