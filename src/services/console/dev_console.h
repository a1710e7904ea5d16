#pragma once

#include "library/futures/future.h"
#include "library/reactive/rx_ref.h"
#include "library/reactive/subject.h"
#include "library/values/unit.h"
#include "services/console/console_option.h"
#include "services/console/popup_message.h"
#include "services/console/swipe_sequence.h"

namespace services {

class CodePad;
class ConsolePanel;

// The hidden console for testers, to which services add their buttons:
//
//     DevConsole::Instance().CreateButton("Ring", "Bells", [] { ... });
//
// A gesture and then a code open it. Both come from `--set`, and without them it can't be opened; see README.md.
class DevConsole {
public:
    static constexpr const char* QUALITY_CONTROL = "QUALITY CONTROL";

    // Creates it on first use. It lasts as long as the world: after `World::Clear` there is a new, empty one.
    static DevConsole& Instance();

    // One event for each completed gesture, and for each right code.
    static IRxObservable<Unit> onSwipeSequenceComplete();
    static IRxObservable<Unit> onPinComplete();
    Future<Unit> onFirstOpen() const { return onFirstOpenPromise; }
    // Holds the console's root object while the panel is visible.
    IRxVal<Option<Ref<SceneObject>>> isOpenRx() const { return _isOpenRx; }

    // Options are never removed, so their callbacks must refer to components by `Ref`.
    void CreateButton(std::string title, std::string category, Action<> onClick);
    template <class T>
    void CreateOption(std::string title, std::string category, std::function<T()> getter, std::function<void(T)> setter,
                      OptionAttributes attributes = {}) {
        Add(ConsoleOption::Of<T>(std::move(title), std::move(category), getter, setter, attributes));
    }

    void ShowMessage(const std::string& title, const std::string& description,
                     PopupMessage::MessageStyle style = PopupMessage::MessageStyle::Default);
    // Does nothing if no code is set.
    void ShowPinLock();
    // Hides the panel, or shows it again. Does nothing before the first opening.
    void SetPanelVisible(bool visible);

private:
    DevConsole();
    void Add(ConsoleOption option);
    void OnSwipeSequenceComplete();
    void OnPinComplete();
    void ShowPanel();
    template <class Window>
    Ref<Window> MakeWindow(const std::string& path) const;

    Ref<SceneObject> m_Root; // parent of the windows, which are made when they are first shown
    SwipeSequence m_Gesture;
    std::vector<ConsoleOption> m_Options;
    FutureImpl<Unit> onFirstOpenPromise;
    RxRef<Option<Ref<SceneObject>>> _isOpenRx{None::_};
    Ref<ConsolePanel> m_Panel;
    Ref<CodePad> m_CodePad;
    Ref<PopupMessage> popupMessage;
};

} // namespace services
