#pragma once

#include "library/reactive/subscribe.h"
#include "library/word_script.h"

#include <map>

namespace library {

// Runs a script on a stream of letters and logs the events that each subscriber receives. Subscribers are capitals.
//
//     +A    subscribe        -A    end its subscription      ~A    drop its handle without unsubscribing
//     a     push an event    ?A    log whether its handle is subscribed
//     !     throw            #     log the number of subscribers
//
// A reaction ("Aa": "-B b") is the script that a subscriber runs when it receives an event.
class StreamScript final : public WordScript {
public:
    using Reactions = std::map<std::string, std::string>;

    StreamScript(IRxObservable2<char> stream, std::function<void(char)> push, Reactions reactions)
        : m_Stream(stream)
        , m_Push(std::move(push))
        , m_Reactions(std::move(reactions)) {}
    void Note(const std::string& what) { m_Log += (m_Log.empty() ? "" : " ") + what; }

private:
    void Do(const std::string& word) override {
        if (word == "#") return Note(std::to_string(m_Stream.subscriberCount()));
        if (word.size() == 1) return m_Push(word[0]);
        ISubscription& handle = m_Handles[word[1]];
        switch (word[0]) {
        case '+': return Add(word[1], handle);
        case '-': return void(handle.Unsubscribe());
        case '~': return void(handle = {});
        case '?': return Note(word.substr(1) + (handle.isSubscribed() ? "+" : "-"));
        }
        FAIL() << word;
    }
    void Add(char name, ISubscription& handle) {
        auto onEvent = [this, name](char event) {
            std::string entry{name, event};
            Note(entry);
            if (auto reaction = m_Reactions.find(entry); reaction != m_Reactions.end()) Run(reaction->second);
        };
        m_Stream.Subscribe_UseExtensionMethodInstead(NoOpDisposableTracker::instance, onEvent, handle);
    }

    IRxObservable2<char> m_Stream;
    std::function<void(char)> m_Push;
    Reactions m_Reactions;
    std::map<char, ISubscription> m_Handles;
};

struct ScriptCase {
    const char* name;
    StreamScript::Reactions reactions;
    const char* script;
    const char* log;
    int errors = 0; // lines in the console
};

} // namespace library
