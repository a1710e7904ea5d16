#include "hospital/machines/photo_machine_camera.h"
#include "hospital/machines/picture.h"
#include "hospital/machines/vending_machine_base.h"

#include "engine/data/resources.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/window/window.h"
#include "folders.h"
#include "game/world_test.h"
#include "library/core/base64.h"

namespace hospital {

class Machines : public WorldTest {
protected:
    void SetUp() override {
        Open({ContentFolder()});
        Enter();
    }
    static VendingMachineBase& NewMaskMachine() {
        return *World::Copy(*Resources::LoadTemplate("Furniture/Machines/MaskMachine")).Get<VendingMachineBase>();
    }
    static const Sprite* ImageOf(const SceneObject& photo) {
        return photo.Find("Image")->Get<SpriteRenderer>()->m_Sprite.Get();
    }
};

TEST_F(Machines, AStoredIndexBeyondTheItemsWrapsRound) {
    VendingMachineBase& machine = NewMaskMachine();
    for (auto [stored, selected] : {std::pair{4, 1}, {-1, 2}, {3, 0}}) {
        machine.ApplyState(IntMicroSaveData(stored));
        EXPECT_EQ(machine.GetItemIndex(), selected);
    }
}

TEST_F(Machines, AMachineWithOneItemStillDispensesAfterAnArrow) {
    VendingMachineBase& machine = NewMaskMachine();
    for (const char* item : {"Screen/Items/Cat", "Screen/Items/Dots"}) machine.Host().Find(item)->SetParent(nullptr);
    machine.SetItem(1);
    Settle();
    machine.ActionDown({}, 0);
    EXPECT_EQ(machine.Host().Find("Outlet/Place")->Children().size(), 1u);
}

TEST_F(Machines, APhotoComesBackPixelForPixel) {
    Image image(200, 200, {10, 20, 30, 255});
    image.At(3, 150) = {200, 100, 0, 255};
    DynamicObject& photo = Put("Photo", {0, 0});
    photo.Host().Get<Picture>()->LoadLocalTexture(image);
    std::string id = photo.GetId();
    Leave();
    Enter();
    EXPECT_EQ(ImageOf(Find("Floor0/Things/" + id))->GetTexture()->Read().pixels, image.pixels);
}

TEST_F(Machines, APhotoShowsWhatAFingerHolds) {
    Window::Open({.width = 1280, .height = 720, .headless = true});
    SceneObject& booth = World::Copy(*Resources::LoadTemplate("Furniture/Machines/PhotoBooth"));
    booth.SetPosition({0, -3, 52});
    auto& camera = *booth.Find("Camera")->Get<PhotoMachineCamera>();
    Vector2 lens = booth.Find("Lens")->Position().XY();
    Image empty = camera.ExportRenderTexture();
    Down(0, {-3, -3}); // the ball
    Move(0, lens);
    Frames(60);
    EXPECT_NE(camera.ExportRenderTexture().At(100, 100), empty.At(100, 100));
    Up(0);
    Window::Close();
}

TEST_F(Machines, ADamagedPhotoStaysBlank) {
    std::string png = Image(200, 200).ToPng();
    for (const std::string& text :
         {std::string("?"), ToBase64("not a picture"), ToBase64(png.substr(0, 40)), ToBase64(Image(1025, 1).ToPng())}) {
        SceneObject& photo = Put("Photo", {0, 0}).Host();
        photo.Get<Picture>()->ApplyState(StringMicroSaveData(text));
        EXPECT_FALSE(ImageOf(photo));
        EXPECT_FALSE(photo.Get<Picture>()->GetState());
    }
    EXPECT_EQ(console.Errors(), 0);
}

} // namespace hospital
