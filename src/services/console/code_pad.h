#pragma once

#include "engine/basics/event.h"
#include "services/console/console_window.h"

#include <string>

namespace engine {
class Label;
} // namespace engine

namespace library {
class UIButtonWithText;
} // namespace library

namespace services {

// Asks for a code of digits. It shows a dot for each digit entered, and closes after the last one.
class CodePad final : public ConsoleWindow {
public:
    // Calls `onResult` after closing, with whether the code was right. Cancelling doesn't call it.
    void Show(std::string code, const std::string& message, Action<bool> onResult);

    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    void Enter(char digit);
    void ShowProgress();

    Ref<Label> m_Message, m_Progress;
    Ref<SceneObject> m_Keys; // a grid, which receives a copy of `m_Key` for each digit
    Ref<UIButtonWithText> m_Key;
    Ref<UIButton> m_Cancel;

    std::string m_Code, m_Entered;
    Action<bool> m_OnResult;
};

} // namespace services
