#include "drawing_test_base.h"

#include "engine/drawing/text_renderer.h"

namespace engine {

// Each row is a scene of its own; its picture has the row's name.
struct PictureCase {
    const char* name;
    void (*build)(Camera& camera);
};
void PrintTo(const PictureCase& row, std::ostream* out) { *out << row.name; }

class Pictures : public DrawingTest, public testing::WithParamInterface<PictureCase> {};

TEST_P(Pictures, LookAsTheyDid) {
    OpenScreen();
    GetParam().build(*m_Camera);
    ExpectPicture(GetParam().name);
}

static void Sprites(Camera&) {
    PutSprite(Tile(), {-1.9f, 1.2f});
    PutSprite(Tile(), {-0.6f, 1.2f}, 30);
    PutSprite(Tile(), {0.7f, 1.2f}).m_FlipX = true;
    PutSprite(Tile(), {1.9f, 1.2f}).m_Color = {0.5f, 1, 1, 0.5f};
    PutSprite(Tile(), {-1.4f, -0.8f}).m_Size = {2, 0.8f};
    // The lower one lies nearer, whatever came first.
    PutSprite(Tile(), {1, -1.1f, 1}).m_FlipY = true;
    PutSprite(Tile(), {0.6f, -0.6f, 2});
    PutSprite(Tile(), {1.6f, -0.6f, 2}).Host().SetLocalScale({0.5f, 0.5f, 1});
}

static void CamerasSideBySide(Camera& camera) {
    PutSprite(Tile(), {0, 0});
    camera.m_Viewport = {0, 0, 0.5f, 1};
    camera.Host().SetAngles({0, 0, 20});
    auto& second = Put("Second", {0, 0, -10}).Add<Camera>();
    second.m_Size = 0.5f;
    second.m_Viewport = {0.5f, 0.25f, 0.5f, 0.5f};
    second.m_Background = {0.2f, 0.5f, 0.5f, 1};
}

// A camera that films a turned tile, and a sprite that shows its film twice as large, as it fades out.
static void CameraIntoTexture(Camera&) {
    auto& film = Put("Film", {100, 0, -10}).Add<Camera>();
    film.m_Size = 0.6f;
    film.m_Depth = -1;
    static RenderTexture texture(72, 72);
    film.m_Target = &texture;
    PutSprite(Tile(), {100, 0}, 45);
    static Sprite sprite(texture, {0, 0, 72, 72}, {0.5f, 0.5f});
    PutSprite(sprite, {0, 0}).m_Size = {3, 3};
}

static void Texts(Camera& camera) {
    camera.m_Background = {1, 0.96f, 0.9f, 1};
    auto write = [](const char* text, Vector3 at, float size, float width = 0) -> TextRenderer& {
        auto& renderer = Put("Text", at).Add<TextRenderer>();
        renderer.m_Text = text;
        renderer.m_Size = size;
        renderer.m_Width = width;
        renderer.m_Color = {0.29f, 0.2f, 0.28f, 1};
        return renderer;
    };
    write("Größe ığş Щёй", {0, 1.55f}, 0.6f);
    write("مرحبا 12 أصدقاء", {0, 0.7f}, 0.6f);
    write("Every line is broken to fit", {-1.3f, -0.9f}, 0.42f, 2.2f).m_Align = TextAlign::End;
    write("Hi!", {1.3f, -0.9f}, 1.2f).Host().SetAngles({0, 0, 20});
}

INSTANTIATE_TEST_SUITE_P(All, Pictures,
                         testing::Values(PictureCase{"sprites", Sprites}, PictureCase{"cameras", CamerasSideBySide},
                                         PictureCase{"film", CameraIntoTexture},
                                         PictureCase{"texts", Texts}),
                         [](const auto& row) { return std::string(row.param.name); });

} // namespace engine
