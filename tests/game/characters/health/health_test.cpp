#include "engine/basics/time.h"
#include "folders.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "game/characters/health/infection_entity.h"
#include "game/characters/health/infection_hub.h"
#include "game/characters/health/vaccination_shield.h"
#include "game/world/registry/project_misc.h"
#include "game/world_test.h"

namespace game {

namespace {

using enum VirusType;
using Patient = CharacterVirusInfectionManager;

class Health : public WorldTest {
protected:
    void SetUp() override {
        Open({TestsFolder() / "game/characters/health/content"});
        Enter();
    }
    void TearDown() override {
        EXPECT_EQ(console.Errors(), 0);
        WorldTest::TearDown();
    }

    static Patient& PutPatient(float x, VirusType illnesses) {
        Patient& patient = *Put("Patient", {x, -3.5f}).Get<Patient>();
        patient.TryInfect(illnesses, patient);
        return patient;
    }
    static size_t GermsInTheWorld() {
        size_t count = 0;
        World::ForEach<InfectionEntityWithAnimation>(true, [&count](auto&) { count++; });
        return count;
    }
};

TEST_F(Health, ASneezePassesOnOnlyWhatTheNeighbourIsNotProtectedAgainst) {
    struct Case {
        const char* name;
        VirusType sneezer, neighbour, vaccines;
        bool mask;
        float distance;
        VirusType expected;
        size_t flights;
    };
    for (const Case& c : std::initializer_list<Case>{
             {"unprotected", Blue, VirusType::None, VirusType::None, false, 2.5f, Blue, 1},
             {"out of reach", Blue, VirusType::None, VirusType::None, false, 3.5f, VirusType::None, 0},
             {"one vaccine of two", Orange | Green, VirusType::None, Orange, false, 2.5f, Green, 1},
             {"both vaccines", Orange | Green, VirusType::None, Orange | Green, false, 2.5f, VirusType::None, 1},
             {"a mask", Orange, VirusType::None, VirusType::None, true, 2.5f, VirusType::None, 1},
             {"ill already", Green, Green | Blue, VirusType::None, false, 2.5f, Green | Blue, 0},
         }) {
        SCOPED_TRACE(c.name);
        Patient &sneezer = PutPatient(-7, c.sneezer), &neighbour = PutPatient(-7 + c.distance, c.neighbour);
        neighbour.ToggleProtection(c.vaccines, true);
        SetFlag<VirusSafeMaskProperty>(neighbour, c.mask);
        size_t before = GermsInTheWorld();
        sneezer.CheckCollisions();
        EXPECT_EQ(neighbour.GetInfectionMask(), c.expected);
        EXPECT_EQ(GermsInTheWorld() - before, c.flights);

        // The germ's target is gone before it arrives.
        ProjectMisc::SafeDestroyObject(&sneezer.Host());
        ProjectMisc::SafeDestroyObject(&neighbour.Host());
        Frames(120);
        EXPECT_EQ(GermsInTheWorld(), 0u);
    }
}

TEST_F(Health, HealingProtectsOnlyAgainstWhatItCured) {
    Patient& patient = PutPatient(-7, Orange | Blue);
    patient.Heal(Orange | Green, true);
    EXPECT_EQ(patient.GetInfectionMask(), Blue);
    EXPECT_EQ(patient.GetProtectionMask(), Orange);
    EXPECT_FALSE(IsFlagOn<InfectedOrangeProperty>(patient));
    EXPECT_TRUE(IsFlagOn<VaccinatedOrangeProperty>(patient));
}

TEST_F(Health, GermsThatAreCuredBeforeTheyAppearLeaveNothingBehind) {
    Patient& patient = PutPatient(-7, AllViruses);
    patient.Distribute(true);
    for (Ref<InfectionHub> hub : patient.GetHubs()) EXPECT_EQ(hub->GetEntities().size(), 1u);
    patient.Heal(AllViruses, false);
    Frames(2);
    EXPECT_EQ(GermsInTheWorld(), 0u);
}

TEST_F(Health, AShieldThatExpiresBeforeItIsShownNeverAppears) {
    Patient& patient = PutPatient(-7, VirusType::None);
    patient.ToggleProtection(Green, true);
    patient.Host().Find("Green")->Get<VirusVaccinationShield>()->Expire();
    Frames(180);
    EXPECT_FALSE(patient.Host().Find("Green/Bubble")->Active());
}

TEST_F(Health, LoadingDropsUnknownIllnessesAndProtectionsWithoutAShield) {
    Patient& patient = PutPatient(-7, VirusType::None);
    CharacterVirusMicroSaveData record;
    record.Infection = 8 | 2;
    record.Protection = 1;
    patient.ApplyState(record);
    patient.RunChilds<IPostLoad>([](IPostLoad& one) { one.PostLoad(); });
    EXPECT_EQ(patient.GetInfectionMask(), Green);
    EXPECT_EQ(patient.GetProtectionMask(), VirusType::None);
}

TEST_F(Health, ThePopulationCapRemovesTheOldestObjectThatNoFingerHolds) {
    Ref held = &Put("Dose", {-9, -3.5f}), oldestFree = &Put("Dose", {-7, -3.5f});
    Time::SetDate(Time::Date() - 86400); // a computer without a clock of its own has started again
    Ref third = &Put("Dose", {-5, -3.5f});
    Settle();
    ASSERT_TRUE(held && oldestFree && third); // the population settles at one above the limit
    Down(0, PlaceOf(*held));
    Ref fourth = &Put("Dose", {-1, -3.5f});
    Settle();
    EXPECT_FALSE(oldestFree);
    EXPECT_TRUE(held && third && fourth);
    Up(0);
}

// Stands for a machine that finishes its work when the world is saved.
class DoseMachine final : public InteractableObject, public IPreSave {
    void PreSave() override { TestWorld::Put("Dose", {-1, -3.5f}); }
};

TEST_F(Health, AnObjectThatThePopulationCapRemovesDuringASaveIsNotSaved) {
    for (float x : {-9.0f, -7.0f, -5.0f}) Put("Dose", {x, -3.5f});
    Put("Ball", {3, -3.5f}).Host().Add<DoseMachine>();
    Leave();
    EXPECT_EQ(Stored().find("ShrinkDestroy"), std::string::npos);
}

TEST_F(Health, ALoadRestoresEveryGermOfAWorldSavedInMidSneeze) {
    Patient &neighbour = PutPatient(-4.5f, Green), &sneezer = PutPatient(-7, Orange);
    neighbour.Distribute(true);
    Frames(30);
    sneezer.CheckCollisions();
    Leave();
    std::vector<DynamicObjectSaveData> left = StoredData().DynamicObjects;
    for (int load = 0; load < 6; load++) { // three germs can be shared in two ways
        Enter();
        Leave();
        EXPECT_TRUE(std::ranges::equal(StoredData().DynamicObjects, left, {}, &DynamicObjectSaveData::Id,
                                       &DynamicObjectSaveData::Id));
    }
    EXPECT_EQ(console.Count("Load. "), 0);
    console.Clear(); // the germ's arrival is reported to the analytics, which this world lacks
}

} // namespace
} // namespace game
