#pragma once

#include "engine/basics/ordered.h"
#include "engine/tasks/task.h"

#include <string>
#include <string_view>
#include <variant>

namespace engine {

// Settings that a server can change without a new version of the game. This stand-in has no server: after a fetch,
// every setting has the game's default, or the text of `--set remote.KEY=TEXT`. `--set remote=never` simulates a server
// that never answers, `remote=fails` an unreachable one.
class RemoteSettings {
public:
    using Value = std::variant<std::string, int64_t, bool>;
    using Values = OrderedMap<std::string, Value>;

    enum class Source { Missing, Remote, Default };
    struct Found {
        Source source = Source::Missing;
        Value value;

        // These throw if the value can't be converted.
        std::string Text() const;
        int64_t Long() const { return std::get<int64_t>(value); }
        bool Bool() const { return std::get<bool>(value); }
    };

    struct Timing {
        int64_t fetchTimeout = 60'000;              // milliseconds
        int64_t minTimeBetweenFetches = 43'200'000; // milliseconds; until then the last fetch is reused
    };
    static Timing GetTiming();
    static void SetTiming(Timing timing);

    static Task<> SetDefaults(Values defaults);
    static Task<> Fetch();
    // Makes `Get` return the fetched values.
    static Task<> Activate();
    static Found Get(std::string_view key);
};

} // namespace engine
