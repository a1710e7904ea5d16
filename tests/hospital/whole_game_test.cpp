#include "hospital/running_hospital.h"

#include "engine/basics/console.h"
#include "engine/data/files.h"
#include "engine/loop/random.h"
#include "engine/objects/world.h"
#include "engine/touch/touches.h"
#include "game/things/objects/object_pick_drop.h"
#include "game/things/physics/physics_body.h"
#include "game/things/registry/project_misc.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floorer.h"
#include "game/world/selection/character_selection.h"
#include "hospital/random_play.h"

#include <gtest/gtest.h>

namespace hospital {
namespace {

const std::vector<std::string> None;

// Plays with a purpose, but at random: brings things to people, and people to seats, machines and the selection bar;
// presses whatever can be pressed; and pauses, changes floors and leaves at any moment, also with fingers down.
class WholeGamePlayer : RunningHospital {
public:
    explicit WholeGamePlayer(uint64_t seed)
        : m_Random(seed) {}

    void Touch() {
        int move = m_Random.Between(0, 1000);
        if (move < 500)
            Carry();
        else if (move < 800)
            Press();
        else if (move < 960)
            TouchAnywhere(m_Random);
        else if (move < 975)
            CharacterSelection::Instance->TogglePanel();
        else if (move < 988)
            CameraControll::Instance->SwitchFloor(m_Random.Between(0, 4), 0, false);
        else if (move < 997)
            Pause();
        else
            Leave();
        Frames(m_Random.Between(0, 10) == 0 ? m_Random.Between(0, 90) : m_Random.Between(0, 6));
        if (CurrentState<IntroState>()) CurrentState<IntroState>()->OnPlay();
        if (!CurrentState<GameplayState>()) Visit(m_Random.Between(0, 4)); // a stray finger has hit the map button
    }

private:
    // Returns an enabled body of that type on this floor, or null.
    PhysicsBody* AnyBody(PhysicsBodyType type, bool movable) {
        std::vector<PhysicsBody*> bodies;
        World::ForEach<PhysicsBody>(false, [&](PhysicsBody& body) {
            bool moves = body.GetRoot().Get<ObjectPickDrop>() != nullptr;
            if (body.IsEnabled() && body.GetBodyType() == type && (moves || !movable)) bodies.push_back(&body);
        });
        return bodies.empty() ? nullptr
                              : bodies[static_cast<size_t>(m_Random.Between(0, static_cast<int>(bodies.size())))];
    }
    // Moves the view instead of scrolling to the point, which would take most of the test's time.
    static void LookAt(Vector2 point) {
        CameraControll& camera = *CameraControll::Instance;
        if (std::abs(point.x - camera.GetLocalPosition().x) < 5) return;
        Vector3 view{point.x, camera.GetLocalPosition().y, camera.GetLocalPosition().z};
        camera.SetLocalPosition(CameraFloorer::Current()->LimitPositionForCamera(false, view));
        Frames(1);
    }
    int FreeFinger() {
        int finger = m_Random.Between(0, 10);
        if (Touches::IsDown(finger)) Up(finger);
        return finger;
    }
    bool PutDown(int finger, PhysicsBody* body) {
        if (!body) return false;
        Vector2 point = body->GetRandomPoint();
        LookAt(point);
        if (CurrentState<GameplayState>()) Down(finger, point);
        return Touches::IsDown(finger) && CurrentState<GameplayState>();
    }
    void MaybeLift(int finger) {
        if (m_Random.Between(0, 12) > 0) Up(finger);
    }

    void Carry() {
        using enum PhysicsBodyType;
        constexpr PhysicsBodyType Targets[] = {SnapperHolder, SnapperHolder, MountHolder, DynamicInteraction, Click};
        int finger = FreeFinger();
        if (!CurrentState<GameplayState>() || !PutDown(finger, AnyBody(Click, true))) return;
        PhysicsBody* target = AnyBody(Targets[m_Random.Between(0, static_cast<int>(std::size(Targets)))], false);
        Vector2 point = target ? target->GetRandomPoint() : CameraControll::Instance->GetLocalPosition().XY();
        LookAt(point);
        if (!CurrentState<GameplayState>()) return;
        Move(finger, point);
        if (CharacterSelection::Instance && CharacterSelection::Instance->IsOpened() && m_Random.Between(0, 4) == 0)
            Touches::Move(finger, {640, 80});
        Frames(m_Random.Between(5, 40));
        MaybeLift(finger);
    }
    void Press() {
        int finger = FreeFinger();
        if (!CurrentState<GameplayState>() || !PutDown(finger, AnyBody(PhysicsBodyType::Click, false))) return;
        Frames(m_Random.Between(0, 12));
        MaybeLift(finger);
    }
    static void Pause() {
        World::NotifyPause(true);
        World::NotifyPause(false);
    }
    void Leave() {
        CurrentState<GameplayState>()->OnMap();
        WaitFor<MapStateBase>();
    }

    Random m_Random;
};

// Returns the ids of the things that nothing could make again. Garments are left out, since a worn one is no object,
// and so are the things that are meant to be used up.
std::set<std::string> Irreplaceable() {
    std::set<std::string> ids;
    for (const Ref<DynamicObject>& thing : MovableThings()) {
        const std::string& tag = thing->Host().m_Tag;
        bool garment = tag == "Clothes" || tag == "Shoes";
        if (!thing->CanRecycle() && !garment && !thing->GetGOName().ends_with("PillCase")) ids.insert(thing->GetId());
    }
    return ids;
}

// Returns the stored world's things as "id path". Germs are left out, since they come and go from the first frame on,
// and so are the numbers of a chest's spots, which a load gives anew.
std::set<std::string> StoredPlaces() {
    std::set<std::string> places;
    for (const DynamicObjectSaveData& thing : TestWorld::StoredData("Hospital").DynamicObjects)
        if (thing.Id.find("Germ%") == std::string::npos)
            places.insert(thing.Id + " " + thing.Path.substr(0, thing.Path.find("/Spot")));
    return places;
}

std::vector<std::string> Missing(const std::set<std::string>& wanted, const std::set<std::string>& found) {
    std::vector<std::string> missing;
    std::ranges::set_difference(wanted, found, std::back_inserter(missing));
    return missing;
}

} // namespace

class WholeGame : public testing::Test, protected RunningHospital {
protected:
    void SetUp() override { Start(); }
    void TearDown() override { Stop(); }

    static int Setting(const char* name, int usual) { return std::getenv(name) ? std::atoi(std::getenv(name)) : usual; }
    // The save and load modules report what they can't keep at debug level.
    void ExpectNoComplaint() const {
        for (const Console::Line& line : console.Lines()) {
            if (line.text.find("Germ%") != std::string::npos) continue; // as in StoredPlaces
            EXPECT_FALSE(line.text.starts_with("Save. ") || line.text.starts_with("Load. ")) << line.text;
        }
        EXPECT_EQ(console.Errors(), 0);
    }

    ConsoleRecord console;
};

// For a long run, in a release build: MEDVALE_TOUCHES=100000 MEDVALE_SEED=2 hospital_tests
// --gtest_filter='WholeGame.*'. MEDVALE_KEEP=FILE copies the world that it leaves.
TEST_F(WholeGame, SurvivesARandomPlayer) {
    Visit();
    std::set<std::string> before = Irreplaceable();
    WholeGamePlayer player(static_cast<uint64_t>(Setting("MEDVALE_SEED", 1)));
    for (int touch = Setting("MEDVALE_TOUCHES", 300); touch > 0 && console.Errors() == 0; touch--) player.Touch();
    Touches::CancelAll();
    Settle();
    if (!CurrentState<GameplayState>()) Visit();
    CurrentState<GameplayState>()->OnMap();
    WaitFor<MapStateBase>();
    std::set<std::string> left = StoredPlaces();
    if (const char* copy = std::getenv("MEDVALE_KEEP")) WriteFile(copy, *ReadFile(SaveFile("Hospital")));

    Visit();
    CurrentState<GameplayState>()->AutoSave();
    EXPECT_EQ(Missing(left, StoredPlaces()), None);
    EXPECT_EQ(Missing(before, Irreplaceable()), None);
    for (int floor = 0; floor < 4; floor++) {
        CameraControll::Instance->SwitchFloor(floor, 0, true);
        Frames(300); // machines finish, and let go of their things
    }
    EXPECT_EQ(OutOfReach(), None);
    ExpectNoComplaint();
}

// The file is a world that the random player left, and stands for the worlds that players have. If this fails, a
// template, a piece of furniture or a record was renamed or removed, and things would vanish from theirs. Undo that
// change: don't write the file anew.
TEST_F(WholeGame, APlayedWorldLoadsWhole) {
    WriteFile(SaveFile("Hospital"), ReadFile(TestsFolder() / "hospital/played-world.json").value());
    std::set<std::string> stored = StoredPlaces();
    Visit();
    CurrentState<GameplayState>()->AutoSave();
    EXPECT_EQ(Missing(stored, StoredPlaces()), None);
    ExpectNoComplaint();
}

} // namespace hospital
