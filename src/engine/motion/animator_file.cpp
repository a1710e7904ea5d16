/*
 * Reads animator controllers from JSON and registers them as a kind of resource. Parameters are
 * read first, then each layer's states, then its transitions, because every later part refers to
 * earlier ones by name and is stored with their indices. Unknown members and names throw an error
 * with the line, so a mistake in a file stops the load instead of being ignored at run time.
 */
#include "engine/basics/registration.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/data/scene_file.h"
#include "engine/motion/animator_controller.h"

namespace engine {

namespace {

// Visits a single value or each item of a list, so that "from", "when" and "blend" accept both
// forms. A missing value visits nothing.
template <class F>
void ForEachText(JsonValue oneOrList, F&& visit) {
    if (oneOrList.Is(JsonKind::List))
        for (JsonValue text : oneOrList) visit(text);
    else if (oneOrList)
        visit(oneOrList);
}

// Turns a misspelt member into an error, where it would otherwise be silently replaced by its
// default.
void CheckMembers(JsonValue record, std::initializer_list<std::string_view> known) {
    if (!record.Is(JsonKind::Record)) throw JsonError("expected a record", record.Line());
    for (JsonValue member : record)
        if (std::ranges::find(known, member.Name()) == known.end())
            throw JsonError("no member \"" + std::string(member.Name()) + "\" is known here", member.Line());
}

// Fills the controller it is given, in one pass. It holds only a reference, so the controller must
// outlive it, and a thrown error leaves that controller half filled.
class ControllerReader {
public:
    explicit ControllerReader(AnimatorController& controller)
        : m_Controller(controller) {}

    void Read(JsonValue value) {
        CheckMembers(value, {"parameters", "layers"});
        // Parameters must come before layers, whatever their order in the file: states and
        // conditions look them up in the controller.
        for (JsonValue parameter : value["parameters"]) ReadParameter(parameter);
        for (JsonValue layer : value["layers"]) ReadLayer(layer);
    }

private:
    void ReadParameter(JsonValue value) {
        std::string_view type = value.Is(JsonKind::List) ? value.At(0).Text() : value.Text();
        JsonValue begin = value.At(1);
        // Booleans are stored as 1 or 0, so ["bool", true] starts at 1 and ["int", 2] at 2. The
        // `id` member is initialised after `name` and hashes it.
        AnimatorParameter parameter{std::string(value.Name()), {}, begin.Bool() ? 1 : begin.NumberOr(0.0f)};
        if (type == "float")
            parameter.type = ParameterType::Float;
        else if (type == "int")
            parameter.type = ParameterType::Int;
        else if (type == "bool")
            parameter.type = ParameterType::Bool;
        else if (type == "trigger")
            parameter.type = ParameterType::Trigger;
        else
            throw JsonError("expected \"float\", \"int\", \"bool\" or \"trigger\", or one of them with its first value",
                            value.Line());
        m_Controller.m_Parameters.push_back(std::move(parameter));
    }

    // Resolves a name to its index in the controller; `at` only supplies the line for the error.
    int Parameter(JsonValue at, std::string_view name) const {
        int found = m_Controller.FindParameter(name);
        if (found < 0) throw JsonError("there is no parameter \"" + std::string(name) + "\"", at.Line());
        return found;
    }

    void ReadLayer(JsonValue value) {
        CheckMembers(value, {"name", "weight", "states", "transitions"});
        // The layer is filled in place. The reference stays valid because no other layer is added
        // until this one is finished.
        AnimatorLayerPlan& layer = m_Controller.m_Layers.emplace_back();
        layer.name = value["name"].Text();
        layer.weight = value["weight"].NumberOr(1.0f);
        for (JsonValue state : value["states"]) layer.states.push_back(ReadState(state));
        // State 0 is where a layer starts, so it has to exist.
        if (layer.states.empty()) throw JsonError("a layer needs a state", value.Line());
        // Transitions wait until all states are known, so they can lead to a state listed later.
        for (JsonValue transition : value["transitions"])
            layer.transitions.push_back(ReadTransition(transition, layer));
    }

    AnimatorState ReadState(JsonValue value) {
        AnimatorState state{.name = std::string(value.Name())};
        // The short form, such as "Idle": "child/idle", is a single clip with defaults for
        // everything else.
        if (value.Is(JsonKind::Text)) {
            AddClip(state, value, {});
            return state;
        }
        CheckMembers(value, {"clip", "time", "blend", "clips", "speed", "behaviours"});
        if (JsonValue clip = value["clip"]) AddClip(state, clip, {});
        if (JsonValue time = value["time"]) state.time = Parameter(time, time.Text());
        state.speed = value["speed"].NumberOr(1.0f);
        // Of ["PowerX", "PowerY"], the first fills `blendX`, which is still -1, and the second
        // then goes to `blendY`. This must precede the clips, whose expected size depends on
        // `blendY`.
        ForEachText(value["blend"], [&](JsonValue name) {
            (state.blendX < 0 ? state.blendX : state.blendY) = Parameter(name, name.Text());
        });
        if (value["clips"] && state.blendX < 0) throw JsonError("\"clips\" need a \"blend\"", value.Line());
        for (JsonValue clip : value["clips"]) ReadBlended(state, clip);
        for (JsonValue behaviour : value["behaviours"]) state.behaviours.push_back(ReadBehaviour(behaviour));
        return state;
    }

    void ReadBlended(AnimatorState& state, JsonValue value) {
        Vector2 at;
        // With one blend parameter an entry is a position and a path; with two it is like [1, 0,
        // "child/swing"], whose path is at index 2. With one, `at.y` stays 0.
        size_t size = state.blendY < 0 ? 2 : 3;
        if (value.Size() != size || !value.At(0).Number(at.x) || (size == 3 && !value.At(1).Number(at.y)))
            throw JsonError("expected a number for each blended parameter, then a clip", value.Line());
        AddClip(state, value.At(size - 1), at);
    }

    void AddClip(AnimatorState& state, JsonValue path, Vector2 at) {
        Ref<Clip> clip = Resources::Load<Clip>(path.Text());
        if (!clip) throw JsonError("there is no clip \"" + std::string(path.Text()) + "\"", path.Line());
        if (state.clips.size() == AnimatorState::MaxClips)
            throw JsonError("a state blends at most 16 clips", path.Line());
        // Numbers run on across all states and layers, so each clip's number is unique and below
        // the final `m_ClipCount`. `Animator` sizes its table of bound clips by that count and
        // indexes it by these numbers.
        state.clips.push_back({at, clip->Content(), m_Controller.m_ClipCount++});
    }

    // The asset reader collects faults instead of throwing, so the first one is thrown here. The
    // cast then rejects data of another class, and also a null result.
    static std::shared_ptr<StateBehaviour> ReadBehaviour(JsonValue value) {
        Faults faults;
        std::shared_ptr<Data> read;
        AssetReader(value, &faults).Shared(read);
        if (!faults.empty()) throw FormatError(faults.front());
        auto behaviour = std::dynamic_pointer_cast<StateBehaviour>(read);
        if (!behaviour) throw JsonError("expected a StateBehaviour", value.Line());
        return behaviour;
    }

    // Returns the state's index within its own layer; transitions can't refer to another layer's
    // states. If two states share a name, the first is found.
    static int State(JsonValue name, const AnimatorLayerPlan& layer) {
        auto found = std::ranges::find(layer.states, name.Text(), &AnimatorState::name);
        if (found == layer.states.end())
            throw JsonError("there is no state \"" + std::string(name.Text()) + "\"", name.Line());
        return static_cast<int>(found - layer.states.begin());
    }

    AnimatorTransition ReadTransition(JsonValue value, const AnimatorLayerPlan& layer) {
        CheckMembers(value, {"from", "to", "when", "after", "fade"});
        AnimatorTransition transition;
        // Without "from" the list stays empty, which means any state.
        ForEachText(value["from"], [&](JsonValue name) { transition.from.push_back(State(name, layer)); });
        if (!value["to"]) throw JsonError("a transition needs a \"to\"", value.Line());
        transition.to = State(value["to"], layer);
        ForEachText(value["when"], [&](JsonValue text) { transition.when.push_back(ReadCondition(text)); });
        transition.after = value["after"].NumberOr(-1.0);
        // Passes the member's own default, so the fade time is defined only in
        // `AnimatorTransition`.
        transition.fade = value["fade"].NumberOr(transition.fade);
        // An empty list of conditions holds trivially, so without "after" nothing would say when
        // to leave the state.
        if (transition.when.empty() && transition.after < 0)
            throw JsonError("a transition needs \"when\" or \"after\"", value.Line());
        return transition;
    }

    // Parses "Sick", "!Sick" or "Power > 0.5". The operator needs spaces around it.
    AnimatorCondition ReadCondition(JsonValue value) const {
        std::string_view text = value.Text();
        size_t blank = text.find(' ');
        if (blank == std::string_view::npos) {
            bool negated = text.starts_with('!');
            // `negated` counts as 1 or 0 characters to skip. "Sick" becomes a test for unequal to
            // 0 and "!Sick" for equal to 0.
            return {Parameter(value, text.substr(negated)),
                    negated ? AnimatorCondition::Equal : AnimatorCondition::Unequal, 0};
        }
        // Each sign takes two characters, so half its position is the value of the `Test`. For
        // "Power > 0.5", `rest` is "> 0.5", the sign is found at 4, and 4 / 2 is `Above`.
        // Reordering the enum means reordering this string.
        static constexpr std::string_view signs = "= ! > < "; // in the order of the tests
        float number = 0;
        std::string_view rest = text.substr(blank + 1);
        size_t sign = signs.find(rest.substr(0, 2));
        const char* end = rest.data() + rest.size();
        // At least a sign, a space and one digit are needed, and the number must extend to the end
        // of the text, so "Power > 0.5x" is rejected.
        if (rest.size() < 3 || sign == std::string_view::npos ||
            std::from_chars(rest.data() + 2, end, number).ptr != end)
            throw JsonError("expected \"Name\", \"!Name\", or \"Name > 1\" with one of = ! > <", value.Line());
        return {Parameter(value, text.substr(0, blank)), static_cast<AnimatorCondition::Test>(sign / 2), number};
    }

    AnimatorController& m_Controller;
};

} // namespace

// If reading throws, the partly filled controller is released and the caller never receives it.
std::shared_ptr<AnimatorController> AnimatorController::Read(JsonValue value) {
    auto controller = std::make_shared<AnimatorController>();
    ControllerReader(*controller).Read(value);
    return controller;
}

std::shared_ptr<AnimatorController> AnimatorController::Read(const std::filesystem::path& file) {
    // The parsed document is a temporary that lives only until the inner `Read` returns, which is
    // why the reader copies names into strings rather than keeping views.
    return Read(Json(ReadFile(file).value_or("")).Root());
}

// Compares ids, so a name and its number find the same parameter. If ids are equal, the first
// parameter wins.
int AnimatorController::FindParameter(AnimatorName name) const {
    for (size_t i = 0; i < m_Parameters.size(); i++)
        if (m_Parameters[i].id == name.Id()) return static_cast<int>(i);
    return -1;
}

static void AddAnimatorAssets() {
    // The lambda picks the overload that takes a path.
    Resources::AddKind<AnimatorController>(
        "animators", [](const std::filesystem::path& file) { return AnimatorController::Read(file); });
}
AT_REGISTRATION(AddAnimatorAssets)

} // namespace engine
