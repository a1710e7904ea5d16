/*
 * Splits words into runs of one font, measures them in ems and rasterises them into the atlas when
 * they are drawn. TextRun::Of() caches the runs by text and direction, so equal words share their
 * images. Each run keeps one image per pixel size, made on the first call of Spot() that needs it.
 * All runs share the same open font handles, whose size and direction are set anew before each
 * measurement or drawing.
 */
#include "engine/drawing/text_run.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"
#include "engine/drawing/atlas.h"

#include <SDL_ttf.h>
#include <fribidi/fribidi.h>

#include <filesystem>
#include <map>

namespace engine {

namespace {

// A letter is drawn with the first font that has it. From the packages fonts-comfortaa and fonts-noto-core.
constexpr const char* FontFiles[] = {
    "/usr/share/fonts/truetype/comfortaa/Comfortaa-Bold.ttf",
    "/usr/share/fonts/truetype/noto/NotoSans-Bold.ttf",
    "/usr/share/fonts/truetype/noto/NotoKufiArabic-Bold.ttf",
};

constexpr int MeasuringSize = 128; // pixels of an em
// The margins that a run may cover around its base line and advance, in ems.
constexpr float Above = 1.2f, Below = 0.5f, Beside = 0.1f;
constexpr float MinSize = 8, MaxSize = 256; // pixels of an em
constexpr size_t MaxKept = 2000;            // cache limit for unused runs

std::vector<TTF_Font*> OpenFonts() {
    std::vector<TTF_Font*> fonts;
    if (TTF_Init() != 0) throw Exception(std::string("can't draw texts: ") + SDL_GetError());
    for (const char* file : FontFiles) {
        TTF_Font* font = TTF_OpenFont(file, MeasuringSize);
        if (!font) Console::Write(Severity::Warning, std::string("a font is missing: ") + file);
        // A missing font is skipped, so font numbers count the opened fonts, not the entries of
        // FontFiles.
        if (!font) continue;
        TTF_SetFontHinting(font, TTF_HINTING_LIGHT_SUBPIXEL);
        fonts.push_back(font);
    }
    if (fonts.empty()) throw Exception("there is no font: install fonts-comfortaa and fonts-noto-core");
    return fonts;
}

// Opens the fonts on first use. They stay open as long as the program runs.
const std::vector<TTF_Font*>& Fonts() {
    static const auto* fonts = new std::vector<TTF_Font*>(OpenFonts());
    return *fonts;
}

// Returns an index into Fonts(). `before` is the font of the preceding letter, or -1 at the start
// of a word. If no font has the letter, the first one draws its substitute.
int FontFor(uint32_t letter, int before) {
    auto has = [letter](int font) { return TTF_GlyphIsProvided32(Fonts()[static_cast<size_t>(font)], letter) != 0; };
    // Marks, digits and punctuation stay with the letter before them.
    if (before >= 0 && !FRIBIDI_IS_STRONG(fribidi_get_bidi_type(letter)) && has(before)) return before;
    for (int font = 0; font < static_cast<int>(Fonts().size()); font++)
        if (has(font)) return font;
    return 0;
}

// Changes the shared handle, so the result holds only until the next call for the same font.
TTF_Font* Sized(int font, int emPixels, bool rightToLeft) {
    TTF_Font* sized = Fonts()[static_cast<size_t>(font)];
    TTF_SetFontSize(sized, emPixels);
    TTF_SetFontDirection(sized, rightToLeft ? TTF_DIRECTION_RTL : TTF_DIRECTION_LTR);
    TTF_SetFontScriptName(sized, rightToLeft ? "Arab" : "Latn");
    return sized;
}

float Measure(const std::string& text, int font, bool rightToLeft) {
    int width = 0, height = 0;
    TTF_SizeUTF8(Sized(font, MeasuringSize, rightToLeft), text.c_str(), &width, &height);
    // A text 64 pixels wide at the measuring size of 128 is 0.5 ems wide.
    return static_cast<float>(width) / MeasuringSize;
}

// Returns how far below the top of a rendered text its base line lies. SDL_ttf makes room for a letter that rises above
// the font's ascent, as "Ä" does.
int BaseLineRow(TTF_Font* font, std::string_view text) {
    int row = TTF_FontAscent(font);
    for (size_t at = 0; at < text.size();) {
        Letter letter = Letter::At(text, at);
        int top = 0;
        TTF_GlyphMetrics32(font, letter.code, nullptr, nullptr, nullptr, &top, nullptr);
        row = std::max(row, top);
        at += letter.length;
    }
    return row;
}

// Rounds up to one of a few cached sizes. The common sizes are exact.
int StepOf(float emPixels) {
    // The small deduction keeps rounding errors from raising an exact size: 20.005 stays 20. A
    // size of 70.5 becomes 71, then 72, the next multiple of 4.
    int size = static_cast<int>(std::ceil(std::clamp(emPixels - 0.01f, MinSize, MaxSize)));
    int step = size <= 32 ? 1 : size <= 64 ? 2 : size <= 128 ? 4 : 16;
    return (size + step - 1) / step * step;
}

} // namespace

Letter Letter::At(std::string_view text, size_t place) {
    // Reads 0 beyond the end, which is no continuation byte, so a sequence that is cut off counts
    // as invalid.
    auto byte = [&](size_t i) { return place + i < text.size() ? static_cast<uint8_t>(text[place + i]) : 0u; };
    uint32_t first = byte(0);
    // The leading bits give the length; 0 marks a byte that can't start a letter.
    size_t length = first < 0x80 ? 1 : first >> 5 == 6 ? 2 : first >> 4 == 14 ? 3 : first >> 3 == 30 ? 4 : 0;
    // Keeps the payload bits of the first byte. For "Ä", C3 84, that is 3, and the loop makes it 3
    // << 6 | 4 = C4.
    uint32_t code = length < 2 ? first : first & (0x7Fu >> length);
    for (size_t i = 1; i < length; i++) {
        if (byte(i) >> 6 != 2) return {0xFFFD, 1};
        code = code << 6 | (byte(i) & 0x3F);
    }
    return length ? Letter{code, length} : Letter{0xFFFD, 1};
}

struct TextRun::Size {
    int emPixels;
    TextureSpot spot;
};

static std::vector<std::shared_ptr<const TextRun>> Split(std::string_view word, bool rightToLeft) {
    std::vector<std::shared_ptr<const TextRun>> runs;
    int font = -1;
    for (size_t begin = 0, at = 0; at < word.size();) {
        Letter letter = Letter::At(word, at);
        font = FontFor(letter.code, font);
        at += letter.length;
        // Looks one letter ahead by the same rule as the next round, so a run ends exactly where
        // the font changes.
        bool ends = at >= word.size() || FontFor(Letter::At(word, at).code, font) != font;
        if (!ends) continue;
        std::string part(word.substr(begin, at - begin));
        runs.push_back(std::make_shared<TextRun>(part, font, rightToLeft, Measure(part, font, rightToLeft)));
        begin = at;
    }
    return runs;
}

std::vector<std::shared_ptr<const TextRun>> TextRun::Of(std::string_view word, bool rightToLeft) {
    static auto* kept = new std::map<std::pair<std::string, bool>, std::vector<std::shared_ptr<const TextRun>>>;
    std::pair key(std::string(word), rightToLeft);
    if (auto known = kept->find(key); known != kept->end()) return known->second;
    // Callers hold all runs of a word together, so the first one tells whether any are in use. The
    // cache can outgrow the limit while its words are in use.
    if (kept->size() >= MaxKept)
        std::erase_if(*kept,
                      [](const auto& entry) { return entry.second.empty() || entry.second[0].use_count() == 1; });
    return kept->emplace(std::move(key), Split(word, rightToLeft)).first->second;
}

float TextRun::SpaceWidth() {
    // Spaces always have the width of the first font, whatever the fonts of the words around them.
    static const float width = Measure(" ", 0, false);
    return width;
}

TextRun::TextRun(std::string text, int font, bool rightToLeft, float advance)
    : DrawSource(static_cast<int>((advance + 2 * Beside) * MeasuringSize),
                 static_cast<int>((Above + Below) * MeasuringSize))
    , m_Text(std::move(text))
    , m_Font(font)
    , m_RightToLeft(rightToLeft)
    , m_Advance(advance) {}

// Defined here because destroying `m_Sizes` needs the complete type `Size`.
TextRun::~TextRun() = default;

Rect TextRun::Area() const { return {-Beside, -Below, m_Advance + 2 * Beside, Above + Below}; }

// The returned reference points into `m_Sizes`, so it holds only until the next call, which may
// erase or add entries.
const TextureSpot& TextRun::Spot(float pixels, bool) const {
    static const TextureSpot nowhere;
    if (!Gpu::Ready()) return nowhere;
    // `pixels` is relative to the measuring size, at which the constructor states the run's
    // dimensions: 0.25 asks for 32 pixels per em.
    int emPixels = StepOf(pixels * MeasuringSize);
    // Images whose texture is gone are dropped here and drawn again when needed.
    std::erase_if(m_Sizes, [](const Size& size) { return !size.spot.texture->Alive(); });
    for (const Size& size : m_Sizes)
        if (size.emPixels == emPixels) return size.spot;
    return m_Sizes.emplace_back(Size{emPixels, DrawAt(emPixels)}).spot;
}

// Rasterises the run. The image's margins are whole pixels, while the returned spot matches `Area` exactly.
TextureSpot TextRun::DrawAt(int emPixels) const {
    TTF_Font* font = Sized(m_Font, emPixels, m_RightToLeft);
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> drawn(
        TTF_RenderUTF8_Blended(font, m_Text.c_str(), {255, 255, 255, 255}), &SDL_FreeSurface);
    auto em = static_cast<float>(emPixels);
    // One more pixel makes up for the fraction cut off. At 32 pixels per em, the margins of 3.2,
    // 38.4 and 16 become 4, 39 and 17.
    int left = static_cast<int>(Beside * em) + 1, up = static_cast<int>(Above * em) + 1,
        down = static_cast<int>(Below * em) + 1;
    Image image(static_cast<int>(m_Advance * em) + 2 * left + 2, up + down);
    // Puts the base line on row `up`. This is negative if the rendered text rises higher than the
    // margin, hence the bounds check below.
    int top = up - BaseLineRow(font, m_Text);
    for (int y = 0; drawn && y < drawn->h; y++)
        for (int x = 0; x < drawn->w; x++) {
            // SDL_ttf returns 32-bit ARGB pixels, with alpha in the fourth byte on little-endian
            // machines. Rows may be padded, so they are stepped by the pitch.
            uint8_t alpha = static_cast<const uint8_t*>(drawn->pixels)[y * drawn->pitch + x * 4 + 3];
            bool inside = top + y >= 0 && top + y < image.height && left + x < image.width;
            // White with premultiplied alpha has the same value in all four channels; the colour
            // comes from the quad.
            if (inside) image.At(left + x, top + y) = {alpha, alpha, alpha, alpha};
        }
    TextureSpot spot = Atlas::Add(image, ScreenScale());
    Vector2 whole{static_cast<float>(image.width), static_cast<float>(image.height)};
    // The size of a pixel in texture coordinates. Rows count from the top of the image, so
    // `unit.y` leads from the upper edge to the lower one.
    Vector2 unit{(spot.upperRight.x - spot.lowerLeft.x) / whole.x, (spot.lowerLeft.y - spot.upperRight.y) / whole.y};
    Vector2 upperLeft{spot.lowerLeft.x, spot.upperRight.y};
    auto place = [&](float x, float y) { return Vector2{upperLeft.x + x * unit.x, upperLeft.y + y * unit.y}; };
    float start = static_cast<float>(left), base = static_cast<float>(up);
    // Trims the whole-pixel margins back to the exact ones: at 32 pixels per em, the left edge
    // lies at 4 - 3.2 = 0.8 pixels and the upper one at 39 - 38.4 = 0.6. Otherwise the letters
    // would shift slightly from size to size.
    spot.lowerLeft = place(start - Beside * em, base + Below * em);
    spot.upperRight = place(start + (m_Advance + Beside) * em, base - Above * em);
    return spot;
}

} // namespace engine
