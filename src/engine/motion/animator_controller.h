#pragma once

#include "engine/data/data_asset.h"
#include "engine/motion/clip.h"

namespace engine {

class Animator;

// A parameter or state, identified by its name or the name's stable number. Constructing it from a literal is free:
// `static constexpr AnimatorName Shake = "Shake";`
class AnimatorName {
public:
    constexpr AnimatorName(std::string_view text)
        : m_Text(text)
        , m_Id(Hash(text)) {}
    constexpr AnimatorName(const char* text)
        : AnimatorName(std::string_view(text)) {}
    AnimatorName(const std::string& text)
        : AnimatorName(std::string_view(text)) {}
    constexpr AnimatorName(int32_t id)
        : m_Id(id) {}

    constexpr int32_t Id() const { return m_Id; }
    std::string Text() const { return m_Text.empty() ? std::to_string(m_Id) : std::string(m_Text); }
    friend constexpr bool operator==(const AnimatorName& a, const AnimatorName& b) { return a.m_Id == b.m_Id; }

private:
    static constexpr int32_t Hash(std::string_view text) {
        uint32_t hash = 2166136261u;
        for (char c : text) hash = (hash ^ static_cast<uint8_t>(c)) * 16777619u;
        return static_cast<int32_t>(hash);
    }
    std::string_view m_Text; // valid only during a call
    int32_t m_Id;
};

enum class ParameterType { Float, Int, Bool, Trigger };
ENUM_NAMES(ParameterType, Float, Int, Bool, Trigger)

struct AnimatorParameter {
    std::string name;
    ParameterType type = ParameterType::Bool;
    float value = 0; // integers are exact up to 16 million
    int32_t id = AnimatorName(name).Id();
};

// Callbacks for when a layer enters and leaves a state. Derive from it, list the fields that data sets, and register
// the class with `RegisterData`. Each animator has its own instance. `layer`'s current state is the one being entered
// or left.
class StateBehaviour : public Data {
public:
    virtual void EnterStep(Animator& /*animator*/, int /*layer*/) {}
    virtual void LeaveStep(Animator& /*animator*/, int /*layer*/) {}
};

struct AnimatorClip {
    Vector2 at; // the blend position where it has full weight
    std::shared_ptr<const ClipData> clip;
    size_t number; // index among all clips of the controller
};
struct AnimatorState {
    static constexpr size_t MaxClips = 16;
    std::string name;
    std::vector<AnimatorClip> clips; // if empty, the state writes nothing
    int blendX = -1, blendY = -1;    // indices of the blend parameters
    int time = -1;                   // a parameter from 0 to 1 that replaces the time
    float speed = 1;
    std::vector<std::shared_ptr<StateBehaviour>> behaviours;
};
struct AnimatorCondition {
    enum Test { Equal, Unequal, Above, Below };
    int parameter;
    Test test;
    float value;
};
struct AnimatorTransition {
    std::vector<int> from; // empty: any state
    int to = 0;
    std::vector<AnimatorCondition> when; // all must hold
    double after = -1;                   // how many times the state must have played, or -1
    float fade = 0.2f;                   // seconds
};
struct AnimatorLayerPlan {
    std::string name;
    float weight = 1;
    std::vector<AnimatorState> states; // the first is the initial state
    std::vector<AnimatorTransition> transitions;
};

// An animation state machine. A file in `content/animators`:
//
//     { "parameters": { "Sick": "bool", "Power": "float", "IdleIndex": ["int", 2], "Shake": "trigger" },
//       "layers": [
//         { "name": "Body",
//           "states": {
//             "Idle":  "child/idle",
//             "Drag":  { "blend": ["PowerX", "PowerY"], "clips": [[0, 0, "child/hang"], [1, 0, "child/swing"]] },
//             "Bed":   { "clip": "bed/rise", "time": "Power" },
//             "Shake": { "clip": "child/shake", "speed": 2, "behaviours": [{ "$type": "AnimatorSoundPlayer" }] } },
//           "transitions": [
//             { "to": "Shake", "when": "Shake" },
//             { "from": "Shake", "to": "Idle", "after": 1, "fade": 0.3 },
//             { "from": "Idle", "to": "Drag", "when": ["!Sick", "IdleIndex = 2", "Power > 0.5"] } ] },
//         { "name": "Arms", "weight": 0, "states": { "Rest": {}, "Wave": "child/wave" } } ] }
//
// A layer starts in its first state. Later layers override earlier ones by their weight, for the properties that their
// clips animate. A transition without "from" applies in any state; of those, the first whose conditions hold wins.
// "after": 1 waits until the state has played once. "fade" is in seconds, 0.2 by default.
class AnimatorController final : public Asset {
public:
    std::vector<AnimatorParameter> m_Parameters; // with their initial values
    std::vector<AnimatorLayerPlan> m_Layers;
    size_t m_ClipCount = 0;

    // Throws FormatError.
    static std::shared_ptr<AnimatorController> Read(const std::filesystem::path& file);
    static std::shared_ptr<AnimatorController> Read(JsonValue value);

    // Returns -1 if there is no such parameter.
    int FindParameter(AnimatorName name) const;
};

} // namespace engine
