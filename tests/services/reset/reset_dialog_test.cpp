#include "services/reset/reset_dialog.h"

#include "engine/basics/console.h"
#include "services/elements/gui_elements_manager.h"
#include "services/reset/clean_dialog.h"
#include "services/services_running_test.h"

namespace services {

class ResetDialogs : public ServicesRunningTest {
protected:
    void Show() {
        ResetDialog::Instance->ShowDialog([this] { m_Calls += "reset "; }, [this] { m_Calls += "kept "; });
    }
    static CleanDialog& Shown() { return *World::FindFirst<CleanDialog>(); }
    static bool IsOpen() { return !GuiElementsManager::Instance->GetVisualState("Dock"); }
    std::string m_Calls;
};

TEST_F(ResetDialogs, CallTheChosenCallback) {
    Show();
    EXPECT_TRUE(IsOpen());
    Shown().OnCancel();
    EXPECT_FALSE(IsOpen());
    Show();
    Frames(1);
    Shown().OnAccept();
    EXPECT_EQ(m_Calls, "kept reset ");
}

TEST_F(ResetDialogs, ShownTwiceNeedOnlyOneBackKeyPress) {
    Show();
    Show();
    Frames(1);
    Shown().Enable(true);
    EXPECT_EQ(World::FindFirst<ResetDialog>()->Host().Parent()->All<CleanDialog>(In::Below).size(), 1u);
    PressBack();
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(m_Calls, "");
    PressBack(); // now it asks whether to leave
    EXPECT_TRUE(IsOpen());
    PressBack();
    EXPECT_FALSE(IsOpen());
}

} // namespace services
