#include "library/core/counters/counter.h"

#include "engine/drawing/drawing.h"
#include "engine/window/screen.h"

namespace library {

static constexpr float UpdateInterval = 1; // seconds of game time
static constexpr Color Blue{0, 0, 1};

void Counter::FirstFrameStep() {
    Drawing::AddScreenPass([self = Ref<Counter>(this)](DrawList& list) {
        if (self && self->ActiveAndEnabled()) self->Draw(list);
    });
    StartRoutine(Update());
}

Routine Counter::Update() {
    for (;;) {
        std::string text = MakeText();
        if (!text.empty()) {
            m_Text = text;
            m_Layout.emplace(m_Text, TextStyle{.size = static_cast<float>(Screen::Height() / 30)});
        }
        co_yield Seconds(UpdateInterval);
    }
}

void Counter::Draw(DrawList& list) const {
    Matrix place;
    place.origin = {m_Place.x, static_cast<float>(Screen::Height()) - m_Place.y};
    if (m_Layout) m_Layout->Draw(list, Blue, place);
}

} // namespace library
