// The conditions of play scripts about saved state, floors and sounds. docs/scripts.md describes them.
#include "engine/play/script_conditions.h"

#include "engine/basics/errors.h"
#include "engine/basics/registration.h"
#include "engine/objects/world.h"
#include "engine/play/member_texts.h"
#include "engine/play/places.h"
#include "game/characters/health/infection_entity.h"
#include "game/characters/mounts/character_trigger.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floor_mover.h"
#include "game/world/camera/camera_floorer.h"
#include "game/world/objects/dynamic_object.h"
#include "services/sound/audio_controller.h"

#include <map>

namespace game {

namespace {

using Words = ScriptCommands::Words;
using Finding = ScriptCommands::Finding;
using Facts = std::map<std::string, std::string>; // values, by path

std::map<std::string, Facts> g_Remembered; // by the script's name for the object

Finding State(const Words& words) {
    return CheckComponent(words, [&words](Component& component, const std::string& member) -> Finding {
        auto* interactable = dynamic_cast<InteractableObject*>(&component);
        StatePtr state = interactable ? interactable->GetState() : nullptr;
        if (!state) return {std::nullopt, "it saves no record"};
        return CompareMember(DataClassOf(*state).fields, state.get(), member, words);
    });
}

// Collects what a save keeps of the object and of all below it: each thing's parent and position, and the records.
Facts FactsOf(const SceneObject& object) {
    Facts facts;
    object.ForEach<InteractableObject>(In::Below, [&facts](InteractableObject& component) {
        if (component.Get<InfectionEntity>()) return; // germs come, go and wander by themselves
        std::string path = component.Host().Path();
        if (dynamic_cast<DynamicObject*>(&component)) {
            bool sways = component.Get<CharacterTrigger>(In::Above) != nullptr; // with the person who carries it
            Vector3 place = sways ? component.Host().LocalPosition() : component.Host().Position();
            facts[path + " x"] = std::to_string(place.x);
            facts[path + " y"] = std::to_string(place.y);
        }
        if (StatePtr state = component.GetState())
            for (const auto& [member, text] : MemberTexts(DataClassOf(*state).fields, state.get()))
                facts[path + ":" + component.GetClass().name + "." + member] = text;
    });
    return facts;
}

Finding Unchanged(const Words& words) {
    auto before = g_Remembered.find(Joined(words));
    if (before == g_Remembered.end()) throw ArgumentError("no line says: remember " + Joined(words));
    SceneObject* object = FindObject(before->first);
    if (!object) return {std::nullopt, "it is gone"};
    Facts now = FactsOf(*object);
    for (const auto& [what, value] : before->second) {
        auto same = now.extract(what);
        if (!same) return {false, what + " is gone"};
        if (!*Compare(same.mapped(), {"=", value}).holds)
            return {false, what + " was " + value + ", and is " + same.mapped()};
    }
    return now.empty() ? Finding{true, {}} : Finding{false, now.begin()->first + " is new"};
}

Finding Floor(const Words& words) {
    CameraFloorer* floorer = CameraFloorer::Current();
    if (!floorer) return {std::nullopt, "the hospital isn't open"};
    if (floorer->Get<CameraFloorMover>()) return {false, "the camera is between floors"};
    std::string wanted = Joined(words);
    bool isNumber = wanted.find_first_not_of("0123456789") == std::string::npos; // an object may be named "1" too
    if (SceneObject* object = isNumber ? nullptr : FindObject(wanted))
        wanted = std::to_string(floorer->GetFloorByPosition(object->Position()));
    return Compare(std::to_string(floorer->GetCurrentFloor()), {"=", wanted});
}

// Matches by the key's beginning, so that it covers the numbered variations.
Finding Playing(const Words& words) {
    Finding finding{false, "playing:"};
    World::ForEach<AudioController>(false, [&](AudioController& controller) {
        auto* source = controller.Get<SoundSource>();
        if (!source || !source->IsPlaying() || source->m_Volume <= 0) return; // a paused sound plays silently
        finding.seen += " " + controller.GetAudioName();
        if (controller.GetAudioName().starts_with(words.front())) finding.holds = true;
    });
    return finding;
}

} // namespace

static void AddScriptConditions() {
    ScriptCommands::Add(
        "remember", [](const Words& words) { g_Remembered[Joined(words)] = FactsOf(RequireObject(Joined(words))); });
    ScriptCommands::AddCondition("unchanged", Unchanged);
    ScriptCommands::AddCondition("state", State);
    ScriptCommands::AddCondition("floor", Floor);
    ScriptCommands::AddCondition("playing", Playing);
}

AT_REGISTRATION(AddScriptConditions)

} // namespace game
