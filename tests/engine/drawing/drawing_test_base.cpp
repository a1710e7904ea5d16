#include "drawing_test_base.h"

#include "engine/data/files.h"
#include "engine/drawing/file_texture.h"
#include "engine/drawing/take_picture.h"
#include "engine/play/frame.h"
#include "engine/window/screen.h"
#include "engine/window/window.h"
#include "folders.h"

namespace engine {

namespace {

const std::filesystem::path ExpectedPictures = TestsFolder() / "engine/drawing/pictures";
constexpr int Tolerance = 12; // of 255: drivers round differently

int Difference(Color32 a, Color32 b) {
    return std::max({std::abs(a.r - b.r), std::abs(a.g - b.g), std::abs(a.b - b.b), std::abs(a.a - b.a)});
}

// Returns a difference image, black where they are equal.
Image Differences(const Image& a, const Image& b, int& wrong) {
    Image differences(a.width, a.height, {0, 0, 0});
    for (size_t i = 0; i < a.pixels.size(); i++) {
        int difference = Difference(a.pixels[i], b.pixels[i]);
        if (difference <= Tolerance) continue;
        auto light = static_cast<uint8_t>(std::min(80 + difference, 255));
        differences.pixels[i] = {light, light, light};
        wrong++;
    }
    return differences;
}

} // namespace

SceneObject& Put(const char* name, Vector3 at, SceneObject* parent) {
    SceneObject& object = World::Create(name, parent);
    object.SetLocalPosition(at);
    return object;
}

SpriteRenderer& PutSprite(Sprite& sprite, Vector3 at, float turn) {
    SceneObject& object = Put("Sprite", at);
    object.SetAngles({0, 0, turn});
    auto& renderer = object.Add<SpriteRenderer>();
    renderer.m_Sprite = &sprite;
    return renderer;
}

Sprite& Tile() {
    static const char* svg = R"(<svg xmlns="http://www.w3.org/2000/svg" width="72" height="72" viewBox="0 0 72 72">
        <rect x="4" y="4" width="64" height="64" fill="#ee7a62"/>
        <rect x="36" y="4" width="32" height="32" fill="#f4bc4a"/></svg>)";
    static Sprite tile(std::make_shared<FileTexture>(std::string(svg)), {0, 0, 72, 72}, {0.5f, 0.5f});
    return tile;
}

void DrawingTest::SetUp() {
    Screen::SetSize(Width, Height);
    m_Camera = &Put("Camera", {0, 0, -10}).Add<Camera>();
    m_Camera->m_Size = 2;
    m_Camera->m_Background = {0.97f, 0.9f, 0.84f, 1};
}

void DrawingTest::OpenScreen() { Window::Open({.width = Width, .height = Height, .headless = true}); }

void DrawingTest::TearDown() {
    World::Clear();
    if (Window::IsOpen()) Window::Close();
}

void DrawingTest::ExpectPicture(const std::string& name) {
    RunFrame(1.0 / 60);
    Image drawn = TakePicture();
    std::filesystem::path expectedFile = ExpectedPictures / (name + ".png");
    if (std::getenv("KEEP_PICTURES")) return WriteFile(expectedFile, drawn.ToPng());
    auto bytes = ReadFile(expectedFile);
    ASSERT_TRUE(bytes) << "there is no " << expectedFile;
    Image expected = Image::FromBytes(*bytes);
    int wrong = 0;
    Image differences(0, 0);
    if (expected.width == drawn.width && expected.height == drawn.height)
        differences = Differences(expected, drawn, wrong);
    else
        wrong = drawn.width * drawn.height;
    if (wrong <= drawn.width * drawn.height / 2000) return;
    WriteFile(name + ".drawn.png", drawn.ToPng());
    if (differences.width) WriteFile(name + ".differs.png", differences.ToPng());
    ADD_FAILURE() << wrong << " pixels differ from " << expectedFile << "; see "
                  << std::filesystem::absolute(name + ".drawn.png");
}

} // namespace engine
