#pragma once

#include "engine/basics/console.h"
#include "engine/basics/time.h"
#include "engine/data/preferences.h"
#include "engine/interface/button.h"
#include "engine/interface/interface.h"
#include "engine/play/places.h"
#include "engine/touch/touches.h"
#include "engine/window/screen.h"
#include "services/content_test.h"
#include "services/popups/intro_privacy.h"
#include "services/remote/remote_config.h"

namespace services {

// With all services running, as on a launch after the first.
class ServicesRunningTest : public ContentTest {
protected:
    void SetUp() override {
        ContentTest::SetUp();
        Preferences::Reload();
        Screen::SetSize(1280, 720);
        IntroPrivacyPopup::wasShown(true);
        Restart();
    }
    void TearDown() override {
        ContentTest::TearDown();
        RemoteConfig::Reset();
        Interface::Clear();
        Touches::Clear();
    }

    static void Restart() {
        World::Clear();
        ClearTasks();
        Copy("Services");
        Frames(2);
    }
    static void Wait(float seconds) { Frames(static_cast<int>(seconds * 60)); }
    static void Click(const std::string& path) { RequireObject(path).Get<Button>()->Click(); }
    static void PressBack() {
        Touches::PressKey(Touches::BackKey);
        Frames(1);
    }
    static bool IsActive(const std::string& path) { return FindObject(path) && FindObject(path)->Active(); }

    ConsoleRecord m_Console;
};

} // namespace services
