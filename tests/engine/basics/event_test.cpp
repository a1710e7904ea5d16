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
    event += [&gone] { gone.reset(); };
    event += {gone.get(), &Listener::Hear};
    event += {&last, &Listener::Hear};
    event();
    EXPECT_EQ(last.m_Calls, 1);
}

} // namespace engine
