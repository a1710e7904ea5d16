#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Parses text with link markup: "Read <link=privacy>our promise</link> first."
struct LinkedText {
    struct Link {
        std::string id;
        size_t begin, length; // in bytes of the text without markup
    };
    std::string text;
    std::vector<Link> links;

    explicit LinkedText(std::string_view marked);
};

} // namespace engine
