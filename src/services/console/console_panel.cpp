#include "services/console/console_panel.h"

#include "engine/interface/label.h"
#include "engine/objects/world.h"
#include "library/interface/buttons/ui_button.h"
#include "library/interface/lists/layout_entries.h"

namespace services {

FIELDS(ConsoleControl, Component, NonEmpty(m_Title), m_Value, m_Button, m_Less, m_More)
FIELDS(ConsolePanel, ConsoleWindow, NonEmpty(m_List), NonEmpty(m_Heading), NonEmpty(m_Button), NonEmpty(m_Switch),
       NonEmpty(m_Stepper), NonEmpty(m_Close))

void ConsoleControl::Bind(const ConsoleOption& option, ITracker& tracker) {
    Host().SetName(option.title);
    m_Title->m_Text = option.title;
    m_ValueText = option.valueText;
    LateFrameStep();
    auto bind = [&](UIButton& button, Action<> action) {
        // Guarded: an exception would end the subscription, and the button would work only once.
        button.Apply(UIButton::Data([this, action] { World::Guard(*this, action); }), tracker);
    };
    if (option.onClick) bind(*m_Button, option.onClick);
    if (!option.step) return;
    bind(*m_Less, [step = option.step] { step(-1); });
    bind(*m_More, [step = option.step] { step(1); });
}

void ConsoleControl::LateFrameStep() {
    if (m_ValueText) m_Value->m_Text = m_ValueText();
}

void ConsolePanel::SetOptions(const std::vector<ConsoleOption>& options) {
    OrderedMap<std::string, std::vector<ConsoleOption>> categories;
    for (const ConsoleOption& option : options) categories[option.category].push_back(option);

    m_List->Clear();
    int32_t id = 0; // titles needn't be unique
    for (const auto& [category, members] : categories) {
        m_List->Add(DynamicLayout::WrappedItem<>::A(
            category, m_Heading, [](const std::string& text, Label& heading, ITracker&) { heading.m_Text = text; }));
        for (const ConsoleOption& option : members)
            m_List->Add(DynamicLayout::WrappedItem<>::A(
                id++, option.step ? m_Stepper : (option.valueText ? m_Switch : m_Button),
                [option](int32_t, ConsoleControl& control, ITracker& tracker) { control.Bind(option, tracker); }));
    }
}

void ConsolePanel::EnableStep() {
    ConsoleWindow::EnableStep();
    m_IsVisible.value(true);
}

void ConsolePanel::DisableStep() {
    ConsoleWindow::DisableStep();
    m_IsVisible.value(false);
}

COMPONENTS(ConsoleControl, ConsolePanel)

} // namespace services
