/*
 * Takes the program from its command line to its exit code, along one of two routes. A script runs
 * with a fixed clock, seed and language, so that its runs are repeatable, and its faults decide
 * the exit code; a player gets real time, sound and a pause whenever the window is hidden or loses
 * the focus. Both routes set the data folder, lock it, open the subsystems, loop over PlayFrame
 * until the application is quitting, and then call Close. The clocks and random numbers are set up
 * before Open, because Open already starts the first scene.
 */
#include "engine/play/play.h"

#include "engine/basics/console.h"
#include "engine/basics/settings.h"
#include "engine/basics/time.h"
#include "engine/data/files.h"
#include "engine/data/folder_lock.h"
#include "engine/data/preferences.h"
#include "engine/data/resources.h"
#include "engine/data/scene_load.h"
#include "engine/data/temporary_folder.h"
#include "engine/drawing/drawing.h"
#include "engine/drawing/file_texture.h"
#include "engine/drawing/image.h"
#include "engine/interface/interface.h"
#include "engine/maths/random.h"
#include "engine/objects/world.h"
#include "engine/outside/web_request.h"
#include "engine/play/application.h"
#include "engine/play/frame.h"
#include "engine/play/options.h"
#include "engine/play/pace.h"
#include "engine/play/script_run.h"
#include "engine/sound/sound_device.h"
#include "engine/tasks/task.h"
#include "engine/window/window.h"

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <random>

namespace engine {

namespace {

constexpr const char* ScriptedDate = "2025-01-01T12:00";

// Tries the folder beside the executable, then the installed one, then the program's own fallback.
// For an executable in /usr/bin, the installed candidate lies under /usr/share/games. Lookup
// errors count as "not there", so the next candidate gets its turn.
std::filesystem::path ContentFolder(const Program& program) {
    std::error_code ignored;
    auto here = std::filesystem::read_symlink("/proc/self/exe", ignored).parent_path();
    if (std::filesystem::is_directory(here / "content", ignored)) return here / "content";
    auto installed = here.parent_path() / "share/games/medvale";
    return std::filesystem::is_directory(installed, ignored) ? installed / "content" : program.content;
}

// Sets the window's icon. A faulty icon is logged and skipped.
void SetIcon(const std::string& picture) {
    auto file = Resources::FileOf("pictures", picture);
    if (!file) return;
    try {
        Image image = Image::FromBytes(ReadFile(*file).value_or(""));
        Window::SetIcon(image.pixels, image.width);
    } catch (const std::exception& error) {
        Console::Write(Severity::Error, file->string() + ": " + error.what());
    }
}

// Parses "2025-12-24" or "2025-12-24T18:30", in UTC.
void SetDate(const std::string& text) {
    using namespace std::chrono;
    int y = 0, hour = 0, minute = 0;
    unsigned m = 0, d = 0;
    int found = std::sscanf(text.c_str(), "%d-%u-%uT%d:%d", &y, &m, &d, &hour, &minute);
    year_month_day day{year(y), month(m), std::chrono::day(d)};
    // Three fields are a date alone and five a date with a time; "2025-12-24T18" yields four and
    // is refused. The check of the day rejects dates that the calendar lacks, such as 2025-02-30.
    if ((found != 3 && found != 5) || !day.ok())
        throw ArgumentError("--set date: expected something like 2025-12-24 or 2025-12-24T18:30, not " + text);
    seconds sinceMidnight = hours(hour) + minutes(minute);
    Time::SetDate(static_cast<double>((sys_days(day).time_since_epoch() + sinceMidnight).count()));
}

void SetUpClocksAndRandom(const Options& options, bool scripted) {
    if (scripted) {
        Time::FollowFrames();
        SetDate(ScriptedDate);
        Settings::Set("language", "en");
        WebRequest::WaitEachFrame(true);
        setenv("TZ", "UTC", 1); // the same day on every machine
    }
    // A seed from the options wins. Without one, a script always gets 1, and a player gets a
    // different game each time.
    uint64_t seed = options.seed ? *options.seed : scripted ? 1 : std::random_device()();
    Random::Game().Seed(seed);
    Random::SeedIndependent(seed);
    // Follows the scripted defaults so that the command line can override them, the language for
    // instance. The date is applied last, since it may come from these settings and must replace
    // ScriptedDate.
    for (const auto& [name, value] : options.settings) Settings::Set(name, value);
    if (const std::string& date = Settings::Text("date"); !date.empty()) SetDate(date);
}

void Open(const Program& program, const Options& options, bool scripted) {
    std::vector<std::filesystem::path> content{ContentFolder(program)};
    content.insert(content.end(), options.content.begin(), options.content.end());
    Resources::Open(content);
    // Checked before the window opens, so missing content ends the start with a message and no
    // window appears.
    if (!Resources::FileOf("scenes", program.firstScene))
        throw Exception("the game's content is missing from " + content.front().string());
    // The window is fitted to the screen only for a player who gave no size; a script keeps the
    // size in its options, on which its pixel positions depend.
    Window::Open({.width = options.width,
                  .height = options.height,
                  .headless = options.headless,
                  .fullscreen = options.fullscreen,
                  .handsOff = scripted,
                  .fitsScreen = !scripted && !options.sizeGiven});
    if (!options.headless) SetIcon(program.icon);
    if (!scripted) SoundDevice::Open();
    SceneLoads::Start(program.firstScene);
}

// The order matters. Objects hear of the quit while they still exist, and preferences are flushed
// after the world is gone, so that changes made on the way out are included. Resources, sound and
// the window close last, when no object is left to use them.
void Close() {
    World::NotifyQuit();
    World::Clear();
    ClearTasks();
    Preferences::Flush();
    FinishWrites();
    Resources::Close();
    SoundDevice::Close();
    Window::Close();
}

// An uncaught exception loses one frame, not everything that the player has done since the last save.
void PlayFrame(double seconds) {
    try {
        RunFrame(seconds);
    } catch (...) {
        Console::Write(std::current_exception());
    }
}

// Shows the paused game in a window that was resized or uncovered, without advancing it.
void Repaint() {
    // The layout comes before the painting because the window may have a new size. After an error
    // the window is still shown, with whatever has been drawn.
    try {
        Interface::Arrange();
        Drawing::PaintScreen(nullptr);
    } catch (...) {
        Console::Write(std::current_exception());
    }
    Window::Show();
}

// Each turn takes the window's events, brings `focused` and `paused` up to date, and then either
// plays a frame or waits. Both flags hold what the game was last told, so it is notified of
// changes only, not in every turn.
void PlayInteractively() {
    Pace pace;
    bool focused = true, paused = false;
    while (!Application::Quitting()) {
        Window::TakeEvents();
        if (Window::QuitAsked()) return Application::Quit();
        // The assignment flips the flag and passes on its new value; the pause below works the
        // same way.
        if (Window::HasFocus() != focused) World::NotifyFocus(focused = !focused);
        // A window behind another one or behind a lock screen isn't hidden: it only loses the focus.
        if ((Window::IsHidden() || !focused) != paused) {
            World::NotifyPause(paused = !paused);
            SoundDevice::Pause(paused);
        }
        if (paused) {
            if (!Window::IsHidden() && Window::TakeRepaint()) Repaint();
            WebRequest::StepAll(); // or those under way would time out
            // Blocks until something happens or the wait runs out, so a paused game doesn't keep a
            // processor busy. The wait is bounded because the web requests above need regular
            // steps.
            Window::WaitForEvents(1);
            // Starts the timing afresh, so that the pause isn't measured as one very long frame.
            pace = {};
            continue;
        }
        SoundDevice::Reconnect();
        PlayFrame(pace.NextFrame());
        Window::Show();
    }
}

// Each frame advances the game by exactly 1/60 second, however long it takes to compute, so a
// command due at 2 seconds belongs to frame 120 on any machine. The script acts on both sides of
// the frame: before it to give input, and after it to see the results.
void PlayScript(ScriptRun& run, bool headless) {
    while (!Application::Quitting()) {
        Window::TakeEvents();
        if (Window::QuitAsked()) return Application::Quit();
        run.BeforeFrame();
        PlayFrame(1.0 / Script::FramesPerSecond);
        run.AfterFrame();
        if (!headless) Window::Show();
    }
}

int PlayScripted(const Program& program, const Options& options) {
    // Reading comes first, so a mistake in the script ends the run before a folder is locked or a
    // window opened.
    ScriptRun run(ReadScript(options.script, ContentFolder(program) / "scripts"), options.lastCommands);
    // Filled only if the options name no data folder. It is declared before the lock, so at the
    // end the lock is released first and the temporary folder goes after it.
    std::optional<TemporaryFolder> own;
    SetDataFolder(options.data ? *options.data : own.emplace().Path());
    FolderLock lock(DataFolder());
    SetUpClocksAndRandom(options, true);
    Open(program, options, true);
    Drawing::ShowFrames(!options.headless); // `shot` draws its own picture
    FileTexture::s_PreparesAhead = !options.headless;
    PlayScript(run, options.headless);
    Close();
    auto faults = run.Faults();
    for (const std::string& fault : faults) std::fprintf(stderr, "FAILED %s\n", fault.c_str());
    return faults.empty() ? 0 : 1;
}

int PlayFreely(const Program& program, const Options& options) {
    SetUpClocksAndRandom(options, false); // a wrong option is reported only in the terminal that it was typed in
    if (options.data) SetDataFolder(*options.data);
    // Covers the lock as well, so a player also sees a message if the data folder can't be locked.
    try {
        FolderLock lock(DataFolder());
        Open(program, options, false);
        PlayInteractively();
        Close();
        return 0;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        if (!options.headless) Window::ShowMessage(error.what()); // who started the game from a menu sees no terminal
        return 1;
    }
}

} // namespace

int Play(const Program& program, int argc, const char* const* argv) {
    try {
        Application::SetVersion(program.version);
        // Must precede the reading of a script, which refuses names that aren't registered yet.
        AddEngineCommands();
        Options options = ReadOptions({argv + 1, argv + argc});
        if (options.help) {
            std::fputs(Options::Usage, stdout);
            return 0;
        }
        return options.script.empty() ? PlayFreely(program, options) : PlayScripted(program, options);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}

} // namespace engine
