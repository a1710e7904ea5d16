#pragma once

namespace engine {

// Lets a source file register what it defines, so that no central list has to name it. Before `main`, a Registration
// only queues its function; `RunAll` calls them, in no particular order.
class Registration {
public:
    explicit Registration(void (*function)());

    // Calls the queued functions. Call it once at the start of the program, before any content is read.
    static void RunAll();
};

} // namespace engine

#define ENGINE_JOIN_WORDS(a, b) a##b
#define ENGINE_JOIN(a, b) ENGINE_JOIN_WORDS(a, b)

// Queues a function without arguments for `Registration::RunAll`. Use at namespace scope in a .cpp.
#define AT_REGISTRATION(...) static const ::engine::Registration ENGINE_JOIN(g_Registration, __LINE__)(&__VA_ARGS__);
