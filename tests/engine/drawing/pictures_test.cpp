#include "drawing_test_base.h"

#include "engine/drawing/image_texture.h"
#include "engine/drawing/line_renderer.h"
#include "engine/drawing/mesh_renderer.h"
#include "engine/drawing/skinned_mesh_renderer.h"
#include "engine/drawing/text_renderer.h"

namespace engine {

// Each row is a scene of its own; its picture has the row's name.
struct PictureCase {
    const char* name;
    void (*build)(Camera& camera);
};
void PrintTo(const PictureCase& row, std::ostream* out) { *out << row.name; }

class Pictures : public DrawingTest, public testing::WithParamInterface<PictureCase> {};

TEST_P(Pictures, MatchTheReferenceImages) {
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
    // The lower one is nearer, regardless of creation order.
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

// A camera that renders a rotated tile to a texture, and a sprite that shows it at twice the size, fading out.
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

static LineRenderer& PutLine(std::vector<Vector3> points, float width) {
    auto& line = Put("Line", {}).Add<LineRenderer>();
    line.m_Points = std::move(points);
    line.m_StartWidth = line.m_EndWidth = width;
    return line;
}

static void Lines(Camera&) {
    const Color Teal{0.18f, 0.52f, 0.51f, 1}, Coral{0.93f, 0.48f, 0.38f, 1};
    LineRenderer& smooth = PutLine({}, 0.1f);
    for (int i = 0; i <= 24; i++)
        smooth.m_Points.push_back(
            {-2.3f + 0.19f * static_cast<float>(i), 1.3f + 0.4f * std::sin(static_cast<float>(i) / 3)});
    smooth.m_EndWidth = 0.5f;
    smooth.m_Gradient = Gradient({{Teal, 0}, {Coral, 1}}, {{1, 0}, {0.4f, 1}});
    // A heartbeat of which only the middle shows, with hard ends.
    LineRenderer& beat = PutLine({{-2.3f, 0}, {-0.7f, 0}, {-0.4f, 0.5f}, {0, -0.6f}, {0.3f, 0}, {2.3f, 0}}, 0.12f);
    beat.m_Color = Teal;
    beat.m_Gradient = Gradient({{{}, 1}}, {{0, 0.2f}, {1, 0.8f}, {0, 1}}, GradientMode::Fixed);
    PutLine({{-2, -1.6f}, {-1, -1}, {0, -1.6f}, {0, -1}, {0.6f, -1.3f}}, 0.3f).m_Color = Coral;
    PutLine({{1.5f, -1.2f}, {1.5f, -1.2f}, {2, -1.2f}}, 0.5f).m_Color = Teal;
    PutLine({{1, 1}}, 1); // a single point shows nothing
}

// An incomplete mesh, one with a repeating and shifted texture, half-done writing, and a tinted letter.
static void Materials(Camera&) {
    static std::unique_ptr<Mesh> broken(Mesh::Grid({0, 0, 1, 1}, 1, 1)), square(Mesh::Grid({-1, -0.7f, 2, 1.4f}, 1, 1));
    broken->m_Triangles.insert(broken->m_Triangles.end(), {0, 1, 700, -1, 2, 3});
    broken->m_Colors = {{238, 122, 98}, {244, 188, 74}};
    auto show = [](Mesh& mesh, Vector3 at) -> MeshRenderer& {
        SceneObject& object = Put("Mesh", at);
        object.Add<MeshFilter>().m_Mesh = &mesh;
        return object.Add<MeshRenderer>();
    };
    show(*broken, {-2.2f, 0.5f});
    for (Vector2& uv : square->m_Uvs) uv = uv * 2;
    MeshRenderer& repeated = show(*square, {1, 1});
    repeated.OwnMaterial().m_MainTex = Tile().GetTexture();
    repeated.OwnMaterial().m_Offset = {0.25f, 0};
    repeated.OwnMaterial().SetColor("_Color", {1, 1, 1, 0.6f});
    SpriteRenderer& writing = PutSprite(Tile(), {0, -1});
    writing.m_Size = {4, 1.6f};
    writing.OwnMaterial().m_Lines = 4;
    writing.OwnMaterial().SetFloat("_Cutoff", 0.6f);
    auto& tinted = Put("Text", {-0.9f, 0.9f}).Add<TextRenderer>();
    tinted.m_Text = "a";
    tinted.m_Size = 1;
    tinted.OwnMaterial().m_Color = {0.18f, 0.52f, 0.51f, 1};
}

// A body between two bones, bare, in its underwear, and dressed with the trousers below and above the shirt.
static void Skin(Camera&) {
    auto shape = [](int top, int bottom, Color32 color) {
        Image image(32, 64);
        for (int y = top; y < bottom; y++)
            for (int x = 4; x < 28; x++) image.At(x, y) = color;
        return std::make_unique<ImageTexture>(std::move(image));
    };
    static auto body = shape(2, 62, {255, 255, 255}), underwear = shape(44, 62, {255, 255, 255});
    static auto shirt = shape(2, 46, {47, 133, 130}), trousers = shape(36, 62, {244, 188, 74});
    for (int i = 0; i < 4; i++) {
        SceneObject& person = Put("Person", {-2 + 1.25f * static_cast<float>(i), 0});
        SceneObject &hip = Put("Hip", {0, -1.2f}, &person), &chest = Put("Chest", {0, 1}, &hip);
        auto& skin = person.Add<SkinnedMeshRenderer>();
        skin.SetEnabled(false);
        skin.m_Bones = {&hip, &chest};
        skin.m_Area = {-0.5f, -1.5f, 1, 2.6f};
        skin.CreationStep(); // as if it had come from a template
        skin.SetEnabled(true);
        Material& material = skin.OwnMaterial();
        material.m_IsSkin = true;
        material.m_Body = body.get();
        material.m_Color = {0.9f, 0.7f, 0.53f, 1};
        if (i > 0) material.SetTexture("_UnderWear", underwear.get());
        if (i > 1) material.SetTexture("_MainTex", shirt.get()), material.SetTexture("_MainTex1", trousers.get());
        material.SetFloat("_LowerInFront", i > 2);
        chest.SetLocalAngles({0, 0, 15.0f * static_cast<float>(i)});
        chest.SetLocalPosition({-0.1f * static_cast<float>(i), 1});
    }
}

// A skirt, standing and seated: the hem's bones rise, but the waist and the hem stay straight and evenly thick.
static void Skirt(Camera&) {
    static ImageTexture cloth([] {
        Image image(64, 64);
        for (int y = 2; y < 62; y++)
            for (int x = 2; x < 62; x++)
                image.At(x, y) = y < 8 || y > 55 ? Color32(70, 50, 70)
                                 : x % 16 < 3    ? Color32(221, 147, 54)
                                                 : Color32(244, 188, 74);
        return image;
    }());
    for (float raised : {0.0f, 0.6f}) {
        SceneObject& person = Put("Person", {raised * 4 - 1.2f, 0});
        SceneObject &waist = Put("Waist", {0, 0.8f}, &person), &left = Put("Left", {-0.4f, -0.8f}, &person),
                    &right = Put("Right", {0.4f, -0.8f}, &person);
        auto& skirt = person.Add<SkinnedMeshRenderer>();
        skirt.SetEnabled(false);
        skirt.m_Bones = {&waist, &left, &right};
        skirt.m_Area = {-0.9f, -1, 1.8f, 2};
        skirt.m_Columns = skirt.m_Rows = 12;
        skirt.CreationStep(); // as if it had come from a template
        skirt.SetEnabled(true);
        skirt.OwnMaterial().m_MainTex = &cloth;
        left.SetLocalPosition({-0.4f - raised / 4, -0.8f + raised});
        right.SetLocalPosition({0.4f + raised / 4, -0.8f + raised});
    }
}

// Nested clips, and a shape of one colour.
class Clipped : public Renderer {
public:
    Bounds WorldBounds() const override { return {{}, {3, 3}}; }
    void Draw(DrawList& list) const override {
        list.BeginClip({-1.5f, -1.5f, 3, 3});
        list.Quad(nullptr, {-3, -3, 6, 6}, {}, {0.18f, 0.52f, 0.51f, 1});
        list.BeginClip({0, 0, 3, 3});
        list.Quad(Tile().GetTexture(), {-1, -1, 2, 2}, {0, 0, 1, 1}, {});
        list.EndClip();
        list.Quad(nullptr, {-1, -1, 0.5f, 0.5f}, {}, {1, 1, 1, 0.5f});
        list.EndClip();
        list.Quad(nullptr, {1.75f, 0, 0.5f, 0.5f}, {}, {0, 0, 0, 1});
    }
};

static void Clips(Camera&) { Put("Clipped", {}).Add<Clipped>(); }

INSTANTIATE_TEST_SUITE_P(All, Pictures,
                         testing::Values(PictureCase{"sprites", Sprites}, PictureCase{"cameras", CamerasSideBySide},
                                         PictureCase{"film", CameraIntoTexture}, PictureCase{"texts", Texts},
                                         PictureCase{"lines", Lines}, PictureCase{"materials", Materials},
                                         PictureCase{"skin", Skin}, PictureCase{"skirt", Skirt},
                                         PictureCase{"clips", Clips}),
                         [](const auto& row) { return std::string(row.param.name); });

} // namespace engine
