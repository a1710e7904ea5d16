#pragma once

#include "engine/basics/errors.h"
#include "layers.h"

#include <sstream>
#include <string>

namespace library {

// Base class of the tests' one-line scripts, whose words are separated by spaces. The word "!" throws.
class WordScript {
public:
    virtual ~WordScript() = default;

    // Runs the words in order, and returns the log so far. May be called again from inside a word.
    std::string Run(const std::string& script) {
        std::istringstream words(script);
        for (std::string word; words >> word;) {
            if (word == "!") throw Exception("asked for");
            Do(word);
        }
        return m_Log;
    }
    const std::string& Log() const { return m_Log; }

protected:
    virtual void Do(const std::string& word) = 0;

    std::string m_Log;
};

} // namespace library
