#pragma once

#include "game/characters/health/character_virus_infection_manager.h"
#include "hospital/running_hospital.h"

namespace hospital {

// Finds its way in any world, however untidy, with fingers and nothing else. It rides the elevator, opens doors and
// the selection bar, and moves aside whatever is in the way. Each function throws if the game doesn't let it.
// Objects are named by paths, as in play scripts.
class CarefulPlayer : protected RunningHospital {
public:
    // Plays one gesture of a play script, such as "rub 2".
    void Do(const std::string& gesture);
    // Checks one condition of a play script, such as "not active Snot".
    bool Holds(const std::string& condition) const;
    void Await(const std::string& condition, float seconds);

    // Rides to the object's floor, and scrolls to it.
    void GoTo(const std::string& object);
    void Tap(const std::string& object);
    // Taps a door or lid unless it is in that state already.
    void SetDoor(const std::string& door, bool open);
    // Gets the thing into the finger, from wherever it is.
    void Take(const std::string& thing);
    // Gets a new thing from the dispenser into the finger, and returns its name.
    std::string Draw(const std::string& dispenser);
    // Gets the thing into the finger, on the target's floor.
    void Fetch(const std::string& thing, const std::string& target);
    // Fetches the thing and holds it over the target.
    void HoldOver(const std::string& thing, const std::string& target);
    // Fetches the thing and lets go of it over the target. Tries again, with the surroundings cleared, until `success`
    // holds; by default, until the thing is inside the target.
    void Put(const std::string& thing, const std::string& target, const std::string& success = {});
    // Takes the thing, and sets it down a few steps away.
    void MoveAside(const std::string& thing);
    // Moves aside the things in or on the object.
    void Empty(const std::string& object);
    // Fetches the thing, and sets it down on the ground of that floor.
    void Place(const std::string& thing, const std::string& floor, float x);
    // Puts the thing into the selection bar.
    void Stow(const std::string& thing);
    // Takes the thing out of the selection bar, if it is there.
    void BringIntoWorld(const std::string& thing);
    // Moves aside the loose things near the target.
    void ClearAround(const std::string& target, const std::string& spared, float radius = 3.5f);

    // Opens the cupboard, and returns the name of one of its things of that kind.
    std::string FromCupboard(const std::string& cupboard, const std::string& kind);
    void TakeOffGear(const std::string& person);
    void Feed(const std::string& person, const std::string& food);
    void Cure(const std::string& person, VirusType illness);
    // Returns somebody without that illness, its shield or protective gear. Cures one and waits, if need be.
    std::string Susceptible(VirusType illness);
    // Calls the helicopter home, if it is away.
    void LandHelicopter();

private:
    void RideTo(int floor);
    void TakeFromBar(const std::string& thing); // or the thing that it lies in
    void OpenDoorsUntilShown(const std::string& thing);
    void OpenParcel(const std::string& parcel);
    void Uncover(const std::string& object);
    void SetDown(const std::string& thing, float x);
    void SetBar(bool open);

    int m_Depth = 0; // of the calls that move one thing to get at another
    int m_Moved = 0; // things set aside so far, which varies where they go
};

// Returns the names of the movable things directly in or on the object.
std::vector<std::string> ThingsIn(const std::string& object);
std::vector<std::string> People();
// Returns the templates of the garments that the person wears.
std::vector<std::string> WornBy(const SceneObject& person);
std::string NameOf(VirusType illness);
CharacterVirusInfectionManager& HealthOf(const std::string& person);

} // namespace hospital
