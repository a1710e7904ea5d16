/*
 * Picks a random picture for each touch and remembers its index, which is also the saved state. A
 * restored index is stored unchecked, since the next touch tests the range before building on it.
 */
#include "hospital/desk/keyboard.h"

#include "engine/maths/random.h"
#include "engine/objects/component_class.h"
#include "library/core/show_only.h"

namespace hospital {

FIELDS(Keyboard, AudioOnDown, m_ScreenFillsRoot)

void Keyboard::ActionDown(Vector3 mousePosition, int index) {
    int count = static_cast<int>(m_ScreenFillsRoot->Children().size());
    // An index out of range gets a free choice. Otherwise a step of 1 to count - 1 is added, so
    // the picture differs from the last: with 5 pictures, index 3 and step 2 give (3 + 2) % 5 = 0.
    // A single picture just stays.
    if (m_CurrentItem < 0 || m_CurrentItem >= count)
        m_CurrentItem = Random::Game().Between(0, count);
    else if (count > 1)
        m_CurrentItem = (m_CurrentItem + Random::Game().Between(1, count)) % count;
    ShowCurrent();
    AudioOnDown::ActionDown(mousePosition, index);
}

bool Keyboard::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const IntMicroSaveData*>(&data);
    if (!state) return false;
    m_CurrentItem = state->ValueI;
    ShowCurrent();
    return true;
}

void Keyboard::ShowCurrent() const { ShowOnlyChild(*m_ScreenFillsRoot, m_CurrentItem); }

COMPONENTS(Keyboard)

} // namespace hospital
