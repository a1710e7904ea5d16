#pragma once

#include "services/console/console_window.h"

#include <string>

namespace engine {
class Label;
} // namespace engine

namespace services {

// The console's message to the tester. Show one with `DevConsole::ShowMessage`.
class PopupMessage final : public ConsoleWindow {
public:
    enum class MessageStyle : int32_t { Default, Success, Error };

    // Throws for a number that is no style.
    void Show(const std::string& title, const std::string& description, MessageStyle style);

    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    Ref<Label> _title, _description;
    Ref<UIButton> _okButton;
};

} // namespace services
