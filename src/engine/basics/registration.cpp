#include "engine/basics/registration.h"

#include <utility>
#include <vector>

namespace engine {

// Constructed on first use, since other files' statics may be initialised before this file's.
static std::vector<void (*)()>& Queue() {
    static std::vector<void (*)()> queue;
    return queue;
}

Registration::Registration(void (*function)()) { Queue().push_back(function); }

void Registration::RunAll() {
    for (auto function : std::exchange(Queue(), {})) function();
}

} // namespace engine
