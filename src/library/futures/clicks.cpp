/*
 * Turns a button's click event into a stream, with the tracker holding the cleanup.
 */
#include "library/futures/clicks.h"

#include "engine/interface/button.h"
#include "library/reactive/subject2.h"
#include "library/reactive/trackers.h"

namespace library {

IRxObservable2<Unit> Extensions::ToRxObservable(Button& button, ITracker& tracker) {
    Subject2<Unit> clicks;
    Action<> onClick = [clicks] { clicks.Push({}); };
    button.m_Clicked += onClick;
    // Keeps the same `onClick` to remove it again, and a `Ref` because the button may be destroyed
    // first.
    Track(tracker, [onClick, button = Ref<Button>(&button)] {
        if (button) button->m_Clicked -= onClick;
    });
    return clicks;
}

} // namespace library
