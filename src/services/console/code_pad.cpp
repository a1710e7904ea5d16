#include "services/console/code_pad.h"

#include "engine/interface/label.h"
#include "engine/objects/world.h"
#include "library/interface/buttons/ui_button.h"
#include "library/reactive/scene_object_dispose_tracker.h"

namespace services {

FIELDS(CodePad, ConsoleWindow, NonEmpty(m_Message), NonEmpty(m_Progress), NonEmpty(m_Keys), NonEmpty(m_Key),
       NonEmpty(m_Cancel))

void CodePad::CreationStep() {
    CloseOnClick(*m_Cancel);
    for (char digit : std::string_view("1234567890")) {
        UIButtonWithText& key = World::Copy(*m_Key, m_Keys.Get());
        key.text()->m_Text = std::string(1, digit);
        key.Host().SetName("Key" + key.text()->m_Text);
        key.button()->Apply(UIButton::Data([this, digit] { Enter(digit); }), AsDisposableTracker(*this));
    }
}

void CodePad::Show(std::string code, const std::string& message, Action<bool> onResult) {
    m_Code = std::move(code);
    m_OnResult = std::move(onResult);
    m_Entered.clear();
    m_Message->m_Text = message;
    ShowProgress();
    Open();
}

void CodePad::Enter(char digit) {
    m_Entered += digit;
    if (m_Entered.size() < m_Code.size()) return ShowProgress();
    Close();
    m_OnResult(m_Entered == m_Code);
}

void CodePad::ShowProgress() {
    m_Progress->m_Text.clear();
    for (size_t i = 0; i < m_Code.size(); i++) m_Progress->m_Text += i < m_Entered.size() ? " • " : " – ";
}

COMPONENTS(CodePad)

} // namespace services
