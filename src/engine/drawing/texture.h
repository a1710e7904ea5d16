#pragma once

#include "engine/data/asset.h"
#include "engine/drawing/image.h"
#include "engine/drawing/picture_head.h"

#include <memory>
#include <string>
#include <unordered_set>
#include <vector>

namespace engine {

class GpuTarget;
struct TextureSpot;

// A picture that shapes can be filled with. Those of `content/pictures` are found by path, as "things/ball", and drawn
// from their file when they are first needed, as large as the screen needs them.
class Texture : public Asset {
public:
    explicit Texture(Image image);
    // The bytes of a PNG or an SVG.
    explicit Texture(std::string file);
    ~Texture() override;

    int Width() const { return m_Head.width; }
    int Height() const { return m_Head.height; }
    Vector2 Size() const { return {static_cast<float>(Width()), static_cast<float>(Height())}; }
    const PictureHead& Head() const { return m_Head; }

    // Its pixels at its own size.
    virtual Image Read() const;
    // Begins to draw it on another thread, for a use at `stretch` times its usual size in the world, tiled or not.
    void Prepare(float stretch = 1, bool repeats = false) const;
    // Takes the place of all it showed, size included.
    void Write(Image image);
    // Hands one that is ready to the graphics processor. Called with each frame: a room that opens would stop the game
    // if it handed over all of its pictures at once.
    static void UploadPrepared();
    // Drops the drawings of all textures from files, except those in `used`. An atlas page can't be emptied in part, so
    // a used texture that shares one with an unused texture is prepared anew.
    static void ReleaseAllBut(const std::unordered_set<const Texture*>& used);

    // For `DrawList`: where its pixels lie, drawn so finely that each covers about one pixel of the screen.
    // `pixels` is how many of the screen's one of its own covers.
    virtual const TextureSpot& Spot(float pixels, bool repeats) const;

    // While set, everything is drawn as finely as it should be before it shows. Otherwise what has been drawn for
    // another size serves until the right one is ready, so that zooming never stops the game.
    static bool s_Exact;

protected:
    Texture(int width, int height);

private:
    struct Drawing;
    struct Ahead;
    float ScaleFor(float pixels) const;
    void DrawAhead(float scale) const;
    void PrepareFor(float pixels, bool repeats) const;
    Image Draw() const;
    TextureSpot Upload(const Image& image, bool repeats) const;

    PictureHead m_Head;
    std::shared_ptr<const std::string> m_File; // or:
    Image m_Image;
    mutable std::vector<Drawing> m_Drawings;
    mutable std::unique_ptr<Ahead> m_Ahead;
};

// A texture that cameras draw into.
class RenderTexture final : public Texture {
public:
    RenderTexture(int width, int height);
    ~RenderTexture() override;

    // The last picture drawn into it. Empty in a run without a window.
    Image Read() const override;
    const TextureSpot& Spot(float pixels, bool repeats) const override;
    // Made when it is first needed; none without a window.
    const GpuTarget* Target() const;

private:
    mutable std::unique_ptr<GpuTarget> m_Target;
    mutable std::unique_ptr<TextureSpot> m_Spot;
};

} // namespace engine
