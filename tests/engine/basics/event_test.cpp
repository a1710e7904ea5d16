/*
 * Checks subscribers that consist of an object and a method: the event must notice when the object
 * is gone, and must recognise the pair on removal.
 */
#include "engine/basics/event.h"

#include <gtest/gtest.h>

namespace engine {

struct Listener : Object {
    int m_Calls = 0;
    void Hear() { m_Calls++; }
};

TEST(Event, ASubscriberThatIsDestroyedWhileItWaitsForItsCallIsSkipped) {
    auto gone = std::make_unique<Listener>();
    Listener last;
    Event<> event;
    // Destroys the second subscriber before its turn; the third must still be called.
    event += [&gone] { gone.reset(); };
    event += {gone.get(), &Listener::Hear};
    event += {&last, &Listener::Hear};
    event();
    EXPECT_EQ(last.m_Calls, 1);
}

struct KeenListener : Listener {
    void Join(Event<>& event) { event += {this, &KeenListener::Hear}; }
};

TEST(Event, ABaseClassMayRemoveWhatADerivedClassHasAdded) {
    KeenListener listener;
    Event<> event;
    listener.Join(event);
    // Added through a KeenListener pointer and removed through a Listener pointer, the pair must
    // still compare equal.
    event -= {static_cast<Listener*>(&listener), &Listener::Hear};
    EXPECT_FALSE(event);
}

} // namespace engine
