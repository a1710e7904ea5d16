#include "hospital/whole_game/retold_stories.h"

#include "engine/play/places.h"

namespace hospital {

namespace {

using enum VirusType;
using Name = std::string;

// Returns the id of a thing that matches the path. A bare name may also match a piece of scenery.
Name Id(const std::string& path) {
    for (SceneObject* match : FindObjects(path))
        if (match->Get<DynamicObject>()) return match->Name();
    throw Exception("there is no " + path);
}

std::string HealthField(const Name& person, const std::string& field) {
    return "field " + person + ":CharacterVirusInfectionManager." + field;
}

std::optional<Name> Sufferer(VirusType illness) {
    for (const Name& person : People())
        if (HasAny(HealthOf(person).GetInfectionMask(), illness)) return person;
    return {};
}

void Require(bool holds, const std::string& what) {
    if (!holds) throw Exception("expected: " + what);
}

Name OnlyThingIn(const std::string& object) {
    std::vector<Name> things = ThingsIn(object);
    Require(things.size() == 1, "one thing in " + object);
    return things[0];
}

void Seat(CarefulPlayer& player, const Name& person, const std::string& seat) {
    player.Empty(seat);
    player.Put(person, seat);
}

// Taps a vending machine's button, and returns the thing that comes out.
Name Buy(CarefulPlayer& player, const std::string& machine, const std::string& outlet) {
    player.GoTo(machine);
    player.Empty(machine + "/" + outlet);
    player.ClearAround(machine + "/Button", ""); // it has no body of its own, so Tap wouldn't uncover it
    player.GoTo(machine);
    player.Tap(machine + "/Button");
    player.Do("wait 3");
    return OnlyThingIn(machine + "/" + outlet);
}

void Unload(CarefulPlayer& player) {
    player.LandHelicopter();
    player.Empty("Pilot seat");
    player.SetDoor("Helicopter/Glass", true);
    player.Empty("Stretcher");
}

// Returns the patient, on the stretcher behind the open glass.
Name FlyForPatient(CarefulPlayer& player) {
    Unload(player);
    Name passenger = player.Susceptible(Orange);
    player.Stow(passenger);
    player.Put(passenger == Id("Kofi") ? "Bruno" : "Kofi", "Pilot seat");
    player.Empty("Stretcher"); // somebody who was in the way may have been set down on it
    player.SetDoor("Helicopter/Glass", false);
    player.Await("place Helicopter/Craft x > 55", 15);
    player.Await("field Helicopter:HeliControl.m_Grounded = true", 25);
    Name patient = OnlyThingIn("Stretcher");
    Require(HasAny(HealthOf(patient).GetInfectionMask(), Orange), "an ill patient");
    player.SetDoor("Helicopter/Glass", true);
    return patient;
}

// Only this illness comes anew.
Name OrangePatient(CarefulPlayer& player) {
    std::optional<Name> known = Sufferer(Orange);
    Name patient = known ? *known : FlyForPatient(player);
    player.TakeOffGear(patient);
    return patient;
}

void TestBlood(CarefulPlayer& player, const Name& patient, VirusType illness) {
    player.Empty("Blood chair/Place");
    player.Place("BloodBot", "Floor1", -12);
    player.Empty("BloodBot/Niche");
    player.Empty("Bottle cupboard/Door"); // which makes it restock
    Name bottle = player.FromCupboard("Bottle cupboard", "BloodBottle");
    for (int tries = 0; tries < 4 && !player.Holds("state " + bottle + ":BloodBottle.ValueI = 0"); tries++) {
        player.MoveAside(bottle);
        bottle = player.FromCupboard("Bottle cupboard", "BloodBottle");
    }
    player.Put(bottle, "BloodBot/Niche");
    player.Put(patient, "Blood chair/Place");
    player.Await("state " + bottle + ":BloodBottle.ValueI = 1000", 20);
    player.Put(bottle, "Centrifuge/Holder", "inside " + bottle + " Centrifuge");
    player.Await("active Monitor/" + NameOf(illness) + " found", 10);
}

void SeatOnBench(CarefulPlayer& player, const Name& left, const Name& right) {
    Seat(player, right, "Waiting bench/Right");
    Seat(player, left, "Waiting bench/Left");
    player.GoTo("Waiting bench");
}

// ---- the stories

void Achoo(CarefulPlayer& player) {
    Name ill = OrangePatient(player), well = player.Susceptible(Orange);
    if (ill == well) ill = OrangePatient(player);
    SeatOnBench(player, ill, well);
    for (int second = 0; second < 90 && !HasAny(HealthOf(well).GetInfectionMask(), Orange); second++)
        player.Do("wait 1");
    Require(HasAny(HealthOf(well).GetInfectionMask(), Orange), well + " catches the cold of " + ill);
}

void TheShield(CarefulPlayer& player) {
    Name well = player.Susceptible(Orange);
    player.Empty("Vaccination chair/Place");
    player.Place("VaxxBot", "Floor1", 12);
    player.Empty("VaxxBot/Niche");
    Name dose = player.FromCupboard("Vaccine cupboard", "OrangeVaccine");
    for (int tries = 0; tries < 6 && player.Holds("state " + dose + ":VaccineBottle.ValueI = 0"); tries++) {
        player.MoveAside(dose);
        dose = player.FromCupboard("Vaccine cupboard", "OrangeVaccine");
    }
    player.Put(dose, "VaxxBot/Niche");
    for (int tries = 0; tries < 4; tries++) {
        Seat(player, well, "Vaccination chair/Place");
        if (!HasAny(HealthOf(well).GetInfectionMask(), Orange)) break;
        well = player.Susceptible(Orange); // somebody has sneezed on the way
    }
    player.Await("state " + dose + ":VaccineBottle.ValueI = 0", 20);
    player.Do("wait 1");
    Require(HasAny(HealthOf(well).GetProtectionMask(), Orange), well + " has a shield");
    SeatOnBench(player, OrangePatient(player), well);
    player.Await("playing ShieldChime", 60);
}

void SpringCleaning(CarefulPlayer& player) {
    Name ill = OrangePatient(player);
    Seat(player, ill, "Waiting bench/Left");
    Name mask = Buy(player, "Mask machine", "Outlet");
    player.GoTo("Waiting bench");
    player.Await("exists Glass pane/OrangeGerm", 20);
    player.Put(mask, ill + "/MouthTrigger");
    player.Await(HealthField(ill, "m_HasProtectiveEquipment = true"), 2);
    Name germ = Id("Glass pane/OrangeGerm");
    player.HoldOver("Cleaning robot/Spray/Tool", germ);
    player.Do("rub 1");
    player.Await("not exists " + germ, 3);
    player.Do("release");

    player.Await("exists Mud/Marks/Graphics", 45);
    Name mud = RequireObject("Mud/Marks").Child(0)->Name();
    player.HoldOver("Cleaning robot/Vacuum/Tool", mud);
    player.Do("carry Tool onto " + mud + " by 0 0.7"); // its nozzle hangs below the finger
    player.Await("not exists " + mud, 5);
    player.Do("release");
}

void WhatHasOttoGot(CarefulPlayer& player) {
    Name ill = OrangePatient(player);
    Seat(player, ill, "Fever stand");
    player.Await("active Fever stand/Negative", 8);
    TestBlood(player, ill, Orange);
    player.Cure(ill, Orange);
}

void NoFeverYetIll(CarefulPlayer& player) {
    std::optional<Name> ill = Sufferer(Green);
    if (!ill) return;
    if (HasAny(HealthOf(*ill).GetInfectionMask(), Orange)) player.Cure(*ill, Orange);
    Seat(player, *ill, "Fever stand");
    player.Await("active Fever stand/Positive", 8);
    TestBlood(player, *ill, Green);
    player.Cure(*ill, Green);
}

void ReadyToVisit(CarefulPlayer& player) {
    player.Empty("Scanner arch");
    player.Place("Walter", "Floor0", -32);
    player.TakeOffGear("Walter");
    player.Put(Buy(player, "Mask machine", "Outlet"), "Walter/MouthTrigger");
    player.HoldOver("HandSpray", "Walter/Hands");
    player.Do("rub 0.5");
    player.Put("HandSpray", "Spray cradle");
    player.Put("Walter", "Scanner arch");
    player.Await("active Scanner arch/Positive", 5);
}

void PitStop(CarefulPlayer& player) {
    Unload(player);
    player.Put("Charger/Plug", "Helicopter/Socket", "inside Plug Helicopter");
    player.Await("state Helicopter:HeliCharge.ValueF = 1", 10);
    player.Take("Mechanic robot/Spanner/Tool");
    player.Do("carry Spanner to 31.5 17.5");
    player.Await("playing Ratchet", 1);
    player.Do("release");
    player.Fetch("OilCan", "Floor2");
    player.Do("carry OilCan to 31.5 17.5");
    player.Await("playing OilLoop", 1);
    player.Do("release");
}

void Rescue(CarefulPlayer& player) {
    Name patient = FlyForPatient(player);
    Seat(player, patient, "Moon bed/Place");
    player.Empty("Pilot seat");
    player.Put("Second drip stand/Tool", patient + "/RightArm2 1/DripTrigger",
               "exists " + patient + "/DripTrigger/Tool");
    player.Await(HealthField(patient, "m_Infection = None"), 15);
}

void GoodNightOdile(CarefulPlayer& player) {
    Name sleeper = Sufferer(Blue).value_or("Odile");
    Seat(player, sleeper, "Quilt bed/Place");
    std::string raised = "state Quilt bed/Button:BedAnimationOnButttonWithSnapFactor.ValueF = 1";
    for (int tries = 0; tries < 3 && !player.Holds(raised); tries++) {
        player.Tap("Quilt bed/Button");
        player.Do("hold Quilt bed/Button 1");
    }
    player.Await(raised, 0);
    player.Feed(sleeper, player.FromCupboard("Second pill cupboard", "BluePill"));
    Require(!HasAny(HealthOf(sleeper).GetInfectionMask(), Blue), "the pill cures " + sleeper);
    Name book = Id("Book");
    player.Put(book, sleeper + "/BodyTrigger", "inside " + book + " " + sleeper);
    player.Await("active " + book + "/Open", 2);
    for (int taps = 0; taps < 2 && !player.Holds("active Moon lamp/Lit"); taps++) player.Tap("Moon lamp");
    player.Await("active Moon lamp/Lit", 0);
}

void Paperwork(CarefulPlayer& player) {
    Seat(player, "Amina", "Doctor's chair/Place");
    player.Empty("Amina");
    if (!player.Holds("playing TypingLoop")) player.Tap("Laptop");
    player.Await("playing TypingLoop", 2);
    Name sheet = player.Draw("Note pad/Outlet");
    player.Put(sheet, "Clipboard");
    player.HoldOver(Id("Pen"), "Clipboard");
    player.Do("rub 4");
    player.Await("state " + sheet + ":Paper.Amount = 1", 0);
    player.MoveAside(Id("Pen"));
    player.Empty("Printer");
    player.Tap("Printer");
    player.Do("wait 1.6");
    Name page = Id("Printer/Sheet");
    player.Place("Bruno", "Floor1", -26);
    player.Empty("Bruno");
    player.Put(page, "Bruno/LeftArm1 1/HandTrigger", "inside " + page + " Bruno");
}

void SayCheese(CarefulPlayer& player) {
    // A costume dresses the first person that it is dropped on, so Bruno goes to it.
    for (Name costume : {"DinosaurOutfit", "DinosaurTop"}) {
        if (FindObject(costume)) player.BringIntoWorld(costume);
        if (FindObject(costume)) player.Place("Bruno", costume, -7);
        if (FindObject(costume)) player.Put(costume, "Bruno", "not exists " + costume);
    }
    Name model;
    for (const Name& person : People())
        if (std::ranges::count(WornBy(RequireObject(person)), "DinosaurTop")) model = person;
    Require(!model.empty(), "somebody wears the costume");
    player.Place(model, "Floor1", 13);
    player.Put(Id("Medal"), model + "/NeckTrigger");
    player.Place(model, "Floor1", 17);
    for (int taps = 0; taps < 3 && !player.Holds("active Photo booth/Wallpapers/Stars"); taps++) {
        player.Tap("Photo booth/Next");
        player.Do("wait 1");
    }
    Name photo = Buy(player, "Photo booth", "Slot");
    player.Empty("Quilt bed/Frame");
    player.Put(photo, "Quilt bed/Frame");
}

void BathTime(CarefulPlayer& player) {
    Seat(player, "Bruno", "Bath/Bather");
    player.Empty("Bath/Afloat");
    player.Put(Id("Duck"), "Bath/Afloat/Right", "inside " + Id("Duck") + " Bath");
    player.Place("SportWheelchair", "Floor2", -25);
    for (auto [tool, foams] : {std::pair(Id("Soap"), "true"), std::pair(Id("Sponge"), "false")}) {
        player.HoldOver(tool, "Bruno/Belly");
        player.Do("rub 2");
        player.Await("field Bruno/Belly:SpriteRenderer.enabled = " + std::string(foams), 2);
        player.MoveAside(tool);
    }
    if (player.Holds("active Cubicle/Opaque")) player.Tap("Cubicle/Door");
    player.Do("wait 1");
    player.SetDoor("Cubicle/Door", true);
    player.Empty("Cubicle/Seat");
    player.SetDoor("Cubicle/Toilet", true);
    player.Put("Bruno", "Cubicle/Seat");
    player.SetDoor("Cubicle/Door", false);
    player.Await("active Cubicle/Opaque", 1);
    player.SetDoor("Cubicle/Door", true);
    player.MoveAside("Bruno");
}

void GermCircus(CarefulPlayer& player) {
    player.Empty("Twin jars");
    player.Empty("Tank/Pool");
    player.Empty("Vat/Bowl");
    Name germ = Buy(player, "Germ printer", "Outlet");
    player.Put(germ, "Twin jars/Left");
    player.Do("wait 4");
    Name twin = OnlyThingIn("Twin jars/Right");
    player.Tap("Pink bottle");
    player.Do("wait 2.2");
    player.Put(germ, "Vat/Bowl");
    player.Await("field " + germ + ":Virus.m_Color = Pink", 4);
    player.Put(germ, "Tank/Pool");
    for (std::string element : {"Ice", "Water"}) {
        std::string done = "state " + germ + ":VirusBehaviourModel.Model = Idle" + element;
        for (int taps = 0; taps < 2 && !player.Holds(done); taps++) {
            player.Tap(element + " button");
            player.Do("wait 2");
        }
        player.Await(done, 0);
    }
    player.Put(twin, "Steamer");
    player.Await("not exists " + twin, 5);
}

void JuiceForLin(CarefulPlayer& player) {
    Name fruit = Buy(player, "Fruit machine", "Tray");
    player.Empty("Juicer");
    player.ClearAround("Juicer/Bowl", fruit);
    Name cup = player.Draw("Paper cups");
    player.Put(cup, "Juicer/Spout", "inside " + cup + " Counter");
    player.Put(fruit, "Juicer/Bowl");
    player.Await("state " + cup + ":LiquidContainerVisual.ValueI > 200", 5);
    player.Place("Lin", "Floor3", 17);
    player.Empty("Lin/MouthTrigger");
    player.ClearAround("Lin/CharacterEater", cup);
    player.HoldOver(cup, "Lin/CharacterEater");
    player.Await("state " + cup + ":LiquidContainerVisual.ValueI = 0", 5);
    player.Put(cup, "Rubbish robot/Mouth", "playing MunchLoop");
    player.Await("not exists " + cup, 3);
}

void TvAfternoon(CarefulPlayer& player) {
    player.Place("Noa", "Floor1", 26.5f);
    player.Place("Walkman", "Floor1", 24);
    player.Put("Headphones", "Noa/EarTrigger", "inside Headphones Noa");
    player.Await("playing Tune", 2);
    for (Name game : {"Healing", "Spray", "Soap"}) {
        player.Put(game + "Disc", "Television");
        player.ClearAround("Television/Picture", game + "Disc", 5);
        player.GoTo("Television");
        player.Await("active Television/" + game + " game", 6);
        player.Do("win 120");
    }
}

} // namespace

std::span<const RetoldStory> RetoldStories() {
    static constexpr RetoldStory Stories[] = {
        {"achoo", Achoo},
        {"the-shield", TheShield},
        {"spring-cleaning", SpringCleaning},
        {"what-has-otto-got", WhatHasOttoGot},
        {"no-fever-yet-ill", NoFeverYetIll},
        {"ready-to-visit", ReadyToVisit},
        {"rescue", Rescue},
        {"pit-stop", PitStop},
        {"good-night-odile", GoodNightOdile},
        {"bath-time", BathTime},
        {"germ-circus", GermCircus},
        {"juice-for-lin", JuiceForLin},
        {"say-cheese", SayCheese},
        {"paperwork", Paperwork},
        {"tv-afternoon", TvAfternoon},
    };
    return Stories;
}

} // namespace hospital
