/*
 * Converts between picture files and pixels in memory, and offers a few operations on those
 * pixels. Loading decodes the bytes with SDL_image, brings them to one pixel format, copies them
 * into an `Image` and finally draws the outline that an SVG may ask for. Saving runs the other
 * way, through an SDL stream that collects the PNG in a string. SDL's objects are held by owning
 * pointers or freed before an error is thrown.
 */
#include "engine/drawing/image.h"

#include "engine/basics/errors.h"
#include "engine/drawing/outline.h"
#include "engine/drawing/picture_head.h"

#include <SDL_image.h>

#include <cstring>
#include <memory>
#include <sstream>

namespace engine {

namespace {

constexpr float OutlineWidth = 1.35f; // pixels at an SVG's declared size
// The leading space keeps it from matching the tail of a longer attribute name, and the closing
// quote makes the value start right behind the match.
constexpr std::string_view JointAttribute = R"( data-joint=")";

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

// Takes ownership of the surface and turns SDL's null result into an exception.
Surface Checked(SDL_Surface* surface) {
    if (!surface) throw FormatError(std::string("not a picture: ") + SDL_GetError());
    return {surface, &SDL_FreeSurface};
}

Surface Decode(const std::string& bytes, float scale) {
    [[maybe_unused]] static const int ready = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG); // once: it isn't thread-safe
    // The stream reads straight from `bytes` without a copy, so `bytes` must outlive it. SDL
    // returns null for a size of 0.
    SDL_RWops* source = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    if (!source) throw FormatError("not a picture: it is empty");
    std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> closing(source, &SDL_RWclose);
    // The 0 tells SDL_image not to close the stream, which `closing` does. `scale` has no effect
    // on pictures other than SVGs.
    if (!IMG_isSVG(source)) return Checked(IMG_Load_RW(source, 0));
    PictureHead head = PictureHead::Read(bytes);
    // Rounded up, so a part of a pixel gets a whole one: a width of 33 at scale 0.5 gives 17.
    return Checked(IMG_LoadSizedSVG_RW(source, static_cast<int>(std::ceil(static_cast<float>(head.width) * scale)),
                                       static_cast<int>(std::ceil(static_cast<float>(head.height) * scale))));
}

// Draws the outline that an SVG's root element asks for, if any.
void OutlineAsDeclared(Image& image, std::string_view bytes, float scale) {
    // This runs for other formats too, which normally leave at the next line for want of the tag.
    size_t start = bytes.substr(0, 4096).find("<svg");
    if (start == std::string_view::npos) return;
    std::string_view root = bytes.substr(start, bytes.find('>', start) - start);
    if (root.find(R"( class="outlined")") == std::string_view::npos) return;

    OutlineJoint joint;
    // Reading stops after three numbers, so the closing quote and the attributes behind it don't
    // matter. Without the attribute, the default joint is passed on.
    if (size_t at = root.find(JointAttribute); at != std::string_view::npos) {
        // "x y radius", in declared pixels from the pivot, y downwards.
        std::istringstream(std::string(root.substr(at + JointAttribute.size()))) >> joint.center.x >> joint.center.y >>
            joint.radius;
        Vector2 pivot = PictureHead::Read(bytes).pivot;
        // The pivot is a fraction measured from the bottom, while the joint counts from the top.
        // In a 100 x 200 image, pivot (0.5, 0.25) is at (50, 150); "4 -10 6" at scale 2 then gives
        // the centre (58, 130) and the radius 12.
        Vector2 origin{pivot.x * static_cast<float>(image.width), (1 - pivot.y) * static_cast<float>(image.height)};
        joint = {origin + joint.center * scale, joint.radius * scale};
    }
    DrawOutline(image, OutlineWidth * scale, joint);
}

// The write callback of an SDL stream that appends to a string.
size_t Append(SDL_RWops* out, const void* bytes, size_t size, size_t count) {
    static_cast<std::string*>(out->hidden.unknown.data1)->append(static_cast<const char*>(bytes), size * count);
    // SDL expects the number of items written; a smaller one would mean failure.
    return count;
}

} // namespace

Image Image::FromBytes(const std::string& bytes, float scale) {
    Surface plain = Decode(bytes, scale);
    // This format has the bytes in the order r, g, b, a on every platform, so that rows can be
    // copied straight into `Color32`.
    if (plain->format->format != SDL_PIXELFORMAT_RGBA32)
        plain = Checked(SDL_ConvertSurfaceFormat(plain.get(), SDL_PIXELFORMAT_RGBA32, 0));
    Image image(plain->w, plain->h);
    size_t rowSize = static_cast<size_t>(image.width) * sizeof(Color32);
    // Row by row, because a surface may pad its rows: `pitch` can exceed the size of the pixels.
    for (int y = 0; y < image.height; y++)
        std::memcpy(&image.At(0, y), static_cast<const char*>(plain->pixels) + y * plain->pitch, rowSize);
    OutlineAsDeclared(image, bytes, scale);
    return image;
}

std::string Image::ToPng() const {
    // The surface borrows the pixels and doesn't free them. The cast is only for SDL's signature,
    // as saving just reads.
    Surface surface = Checked(SDL_CreateRGBSurfaceWithFormatFrom(const_cast<Color32*>(pixels.data()), width, height, 32,
                                                                 width * 4, SDL_PIXELFORMAT_RGBA32));
    std::string png;
    SDL_RWops* out = SDL_AllocRW();
    out->type = SDL_RWOPS_UNKNOWN;
    out->hidden.unknown.data1 = &png;
    out->write = &Append;
    // The 0 keeps SDL from closing the stream, for which only a write callback is set.
    int failed = IMG_SavePNG_RW(surface.get(), out, 0);
    SDL_FreeRW(out);
    if (failed) throw Exception(std::string("can't write a picture: ") + SDL_GetError());
    return png;
}

Image Image::Cut(const Rect& area) const {
    int x = static_cast<int>(area.x), w = static_cast<int>(area.width), h = static_cast<int>(area.height);
    // Turns the distance from the bottom into the first row from the top. With a height of 100, y
    // = 10 and h = 30 give row 60, and rows 60 to 89 are copied. A negative result means that the
    // area sticks out at the top.
    int top = height - static_cast<int>(area.y) - h;
    if (x < 0 || top < 0 || w < 0 || h < 0 || x + w > width || top + h > height)
        throw OutOfRangeError("the area is outside the image");
    Image part(w, h);
    // The test of `w` avoids taking the address of a pixel in an empty part.
    for (int row = 0; row < h && w > 0; row++)
        std::copy_n(&pixels[static_cast<size_t>((top + row) * width + x)], w, &part.At(0, row));
    return part;
}

Image Image::Half() const {
    Image half(std::max(width / 2, 1), std::max(height / 2, 1));
    for (int y = 0; y < half.height; y++)
        for (int x = 0; x < half.width; x++) {
            // Clamping matters only for a side of one pixel, which is then counted twice. Of an
            // odd longer side the last line is left out: a width of 5 gives 2, from columns 0 to
            // 3.
            int right = std::min(2 * x + 1, width - 1), low = std::min(2 * y + 1, height - 1);
            const Color32 from[] = {At(2 * x, 2 * y), At(right, 2 * y), At(2 * x, low), At(right, low)};
            int r = 0, g = 0, b = 0, a = 0;
            // Colours are weighted by alpha, so that transparent pixels don't darken the edges.
            // One opaque pixel with red 200 beside three clear ones keeps red 200 and gets alpha
            // 63.
            for (Color32 c : from) {
                r += c.r * c.a;
                g += c.g * c.a;
                b += c.b * c.a;
                a += c.a;
            }
            if (a == 0) a = 1; // then all sums are 0
            half.At(x, y) = {static_cast<uint8_t>(r / a), static_cast<uint8_t>(g / a), static_cast<uint8_t>(b / a),
                             static_cast<uint8_t>(a / 4)};
        }
    return half;
}

Image Premultiplied(Image image) {
    // Opaque pixels would come out unchanged, so they are skipped.
    for (Color32& pixel : image.pixels)
        if (pixel.a != 255) pixel = Premultiplied(pixel);
    return image;
}

} // namespace engine
