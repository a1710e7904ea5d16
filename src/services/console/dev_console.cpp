#include "services/console/dev_console.h"

#include "engine/basics/settings.h"
#include "engine/data/resources.h"
#include "engine/objects/world.h"
#include "library/core/counters/fps_counter.h"
#include "library/core/counters/memory_counter.h"
#include "library/core/log.h"
#include "library/futures/async.h"
#include "library/futures/coroutine.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "library/reactive/subscribe.h"
#include "services/console/code_pad.h"
#include "services/console/console_panel.h"

namespace services {

namespace {

constexpr int GridColumns = 2, GridRows = 2;
constexpr float GestureSeconds = 2;
constexpr size_t GestureSteps = 10, CodeDigits = 4;

const Subject<Unit> _onSwipeSequenceComplete, _onPinComplete;

// Returns "" if the setting is missing or malformed. The value is a secret: never log it.
std::string ReadSecret(const std::string& name, size_t length, const std::string& digits) {
    const std::string& text = Settings::Text(name);
    if (text.empty() || (text.size() == length && text.find_first_not_of(digits) == text.npos)) return text;
    Log::Error("The setting " + name + " needs " + ToText(length) + " digits, each at most " + digits.back() + ".");
    return "";
}

std::vector<int> ReadGesture() {
    std::vector<int> regions;
    for (char digit : ReadSecret("console-gesture", GestureSteps, "0123")) regions.push_back(digit - '0');
    return regions;
}

} // namespace

DevConsole& DevConsole::Instance() {
    // Never destroyed: the advertisements that its buttons hold would unsubscribe from events that may be gone.
    static auto& instance = *new std::unique_ptr<DevConsole>;
    if (!instance || !instance->m_Root) instance.reset(new DevConsole);
    return *instance;
}

IRxObservable<Unit> DevConsole::onSwipeSequenceComplete() { return _onSwipeSequenceComplete; }
IRxObservable<Unit> DevConsole::onPinComplete() { return _onPinComplete; }

DevConsole::DevConsole()
    : m_Root(&World::Create("DevConsole"))
    , m_Gesture(GridColumns, GridRows, ReadGesture(), GestureSeconds, [this] { OnSwipeSequenceComplete(); }) {
    World::KeepAcrossScenes(*m_Root);
    ASync::EveryFrame(*m_Root, [this] {
        m_Gesture.Poll();
        return true;
    });
    CreateButton("Show FPS", QUALITY_CONTROL, [] { FpsCounter::Instantiate(); });
    CreateButton("Show Memory Usage", QUALITY_CONTROL, [] { MemoryCounter::Instantiate(); });
}

void DevConsole::CreateButton(std::string title, std::string category, Action<> onClick) {
    Add({std::move(title), std::move(category), std::move(onClick)});
}

void DevConsole::Add(ConsoleOption option) {
    m_Options.push_back(std::move(option));
    if (m_Panel) m_Panel->SetOptions(m_Options);
}

void DevConsole::ShowMessage(const std::string& title, const std::string& description,
                             PopupMessage::MessageStyle style) {
    if (!popupMessage) popupMessage = MakeWindow<PopupMessage>("PopupMessage");
    if (popupMessage) popupMessage->Show(title, description, style);
}

void DevConsole::OnSwipeSequenceComplete() {
    _onSwipeSequenceComplete.Push({});
    ShowPinLock();
}

void DevConsole::ShowPinLock() {
    std::string code = ReadSecret("console-code", CodeDigits, "0123456789");
    if (code.empty()) return;
    if (!m_CodePad) m_CodePad = MakeWindow<CodePad>("Console/CodePad");
    if (!m_CodePad) return;
    m_CodePad->Show(code, "Message to user here", [this](bool isRight) {
        if (isRight) OnPinComplete();
    });
}

void DevConsole::OnPinComplete() {
    ShowPanel();
    onFirstOpenPromise.TryComplete({});
    _onPinComplete.Push({});
}

void DevConsole::SetPanelVisible(bool visible) {
    if (m_Panel && visible)
        m_Panel->Open();
    else if (m_Panel)
        m_Panel->Close();
}

void DevConsole::ShowPanel() {
    if (m_Panel) return m_Panel->Open();
    m_Panel = MakeWindow<ConsolePanel>("Console/Panel");
    if (!m_Panel) return;
    m_Panel->SetOptions(m_Options);
    Subscribe(m_Panel->isVisible(), AsDisposableTracker(*m_Panel),
              [this](bool isVisible) { _isOpenRx.value(Option<>::A(isVisible ? m_Root : Ref<SceneObject>())); });
}

template <class Window>
Ref<Window> DevConsole::MakeWindow(const std::string& path) const {
    Ref<SceneObject> original = Resources::LoadTemplate(path);
    Ref<Window> window = original ? World::Copy(*original, m_Root.Get()).Get<Window>() : nullptr;
    if (!window) Log::Error("The developer console's template " + path + " is missing or faulty.");
    return window;
}

} // namespace services
