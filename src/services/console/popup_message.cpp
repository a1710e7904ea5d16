#include "services/console/popup_message.h"

#include "engine/interface/label.h"
#include "engine/objects/component_class.h"
#include "library/interface/buttons/ui_button.h"

namespace services {

FIELDS(PopupMessage, ConsoleWindow, NonEmpty(_title), NonEmpty(_description), NonEmpty(_okButton))

static Color TitleColor(PopupMessage::MessageStyle style) {
    switch (style) {
    case PopupMessage::MessageStyle::Default: return {0, 0, 0, 1};
    case PopupMessage::MessageStyle::Success: return {0, 1, 0, 1};
    case PopupMessage::MessageStyle::Error: return {1, 0, 0, 1};
    }
    throw ArgumentError("style is out of range");
}

void PopupMessage::CreationStep() {
    CloseOnClick(*_okButton);
    Close();
}

void PopupMessage::Show(const std::string& title, const std::string& description, MessageStyle style) {
    _title->m_Text = title;
    _title->m_Color = TitleColor(style);
    _description->m_Text = description;
    Open();
}

COMPONENTS(PopupMessage)

} // namespace services
