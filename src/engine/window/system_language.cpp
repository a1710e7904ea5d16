#include "engine/window/system_language.h"

#include "engine/basics/settings.h"

#include <SDL.h>

namespace engine {

std::string SystemLanguageCode() {
    if (const std::string& set = Settings::Text("language"); !set.empty()) return set;
    SDL_Locale* locales = SDL_GetPreferredLocales();
    std::string code = locales && locales->language ? locales->language : "";
    SDL_free(locales);
    return code;
}

} // namespace engine
