#include "library/values/option_exts.h"

#include "engine/basics/console.h"

namespace library {

void Extensions::WriteTapped(const std::string& label, const std::string& text) {
    Console::Write(Severity::Error, label.empty() ? text : label + "=" + text);
}

} // namespace library
