#pragma once

#include "library/reactive/rx_ref.h"
#include "services/console/console_option.h"
#include "services/console/console_window.h"

#include <vector>

namespace engine {
class Label;
} // namespace engine

namespace library {
class DynamicLayout;
class ITracker;
} // namespace library

namespace services {

// Shows one `ConsoleOption`. Each kind of option has a template, which sets only the fields that the kind needs.
class ConsoleControl final : public Component {
public:
    void Bind(const ConsoleOption& option, ITracker& tracker);

    // Reads the value every frame, because the game may change it too.
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    Ref<Label> m_Title, m_Value;
    Ref<UIButton> m_Button, m_Less, m_More;

    std::function<std::string()> m_ValueText;
};

// The console's scrolling list of options, under a heading for each category.
class ConsolePanel final : public ConsoleWindow {
public:
    // Replaces the list. Categories appear in the order of their first option.
    void SetOptions(const std::vector<ConsoleOption>& options);
    IRxVal<bool> isVisible() const { return m_IsVisible; }

    void CreationStep() override { CloseOnClick(*m_Close); }
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

private:
    Ref<DynamicLayout> m_List;
    Ref<Label> m_Heading;
    Ref<ConsoleControl> m_Button, m_Switch, m_Stepper;
    Ref<UIButton> m_Close;

    RxRef<bool> m_IsVisible{false};
};

} // namespace services
