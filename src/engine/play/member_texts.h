#pragma once

#include <string>
#include <utility>
#include <vector>

namespace engine {

struct FieldTable;

// Lists every value in a record with its path, both as a script writes them: {"m_Color.a", "0.5"}, {"m_Items.size",
// "2"}. An enumeration is its name; a reference is its object's name, or "null".
std::vector<std::pair<std::string, std::string>> MemberTexts(const FieldTable& table, void* record);

} // namespace engine
