/*
 * Turns playing time into poses and events for clips, and registers clips as a kind of asset.
 * Events are handled in two stages: AddPassed notes those that a step of time went over, and
 * CallPassed later carries them out on the player's object. Each noted event holds its clip, so
 * the pointer to it stays valid in between.
 */
#include "engine/motion/clip.h"

#include "engine/basics/console.h"
#include "engine/basics/registration.h"
#include "engine/data/resources.h"
#include "engine/motion/pose.h"
#include "engine/objects/component.h"
#include "engine/objects/scene_object.h"

#include <limits>

namespace engine {

// In a looping clip of 2 seconds, 5 becomes 1 and -0.5 becomes 1.5. Exactly 2 stays 2, so the last
// pose can be shown; clips that don't loop are clamped.
float ClipData::Inside(double seconds) const {
    if (seconds >= 0 && seconds <= length) return static_cast<float>(seconds);
    if (!loops || length <= 0) return seconds < 0 ? 0 : length;
    return static_cast<float>(seconds - length * std::floor(seconds / length));
}

Clip::Clip(std::shared_ptr<const ClipData> data)
    : m_Data(std::move(data)) {}

void Clip::Sample(SceneObject& object, float seconds) const {
    Pose pose(Pose::Unanimated::KeepsValue);
    size_t self = pose.Bind(m_Data, object);
    pose.Begin();
    pose.Add(self, seconds, 1);
    pose.EndLayer(1);
    pose.Write();
}

static constexpr double endless = std::numeric_limits<double>::infinity();

void AddPassed(const std::shared_ptr<const ClipData>& clip, double from, double to, std::vector<PassedEvent>& passed) {
    double length = clip->length;
    if (clip->events.empty() || length <= 0 || from == to) return;
    bool forwards = from < to;
    double first = std::floor(from / length), last = std::floor(to / length);
    // Without looping there is one round, and a step that starts at or past its end in the playing
    // direction passes nothing.
    if (!clip->loops) {
        if (forwards ? from >= length : from <= 0) return;
        first = last = 0;
        if (forwards ? to >= length : to <= 0) to = (to - from) * endless; // includes events exactly at the end
    }
    // An event at the very end of the round before is due now, unless the clip begins here.
    if (clip->loops && forwards && from != 0) first--;
    auto pass = [&](double start, const ClipEvent& event) {
        double at = start + event.time;
        // The start counts and the end doesn't, so adjoining steps pass an event once. With a
        // length of 2, a step from 2 to 2.5 passes an event at 2 from the round before, then one
        // at 0 from the new round.
        if (forwards ? at >= from && at < to : at <= from && at > to) passed.push_back({clip, &event});
    };
    if (forwards)
        for (double n = first; n <= last; n++)
            for (const ClipEvent& event : clip->events) pass(n * length, event);
    else
        for (double n = first; n >= last; n--)
            for (size_t i = clip->events.size(); i-- > 0;) pass(n * length, clip->events[i]);
}

void CallPassed(const Component& player, const std::vector<PassedEvent>& passed) {
    for (const PassedEvent& one : passed) {
        // Checked before every event, since the one before may have destroyed the player.
        if (!player.Alive()) return;
        std::string_view call = one.event->operation;
        // The last slash ends the path: "Door/Lamp/PlayParticle" calls PlayParticle on
        // "Door/Lamp".
        size_t slash = call.rfind('/');
        bool hasPath = slash != std::string_view::npos;
        SceneObject* target = player.Host().Find(hasPath ? call.substr(0, slash) : "");
        if (!target || !target->Send(hasPath ? call.substr(slash + 1) : call, one.event->argument))
            Console::WriteOnce(Severity::Warning,
                               "a clip calls " + one.event->operation + ", which no component of its object offers",
                               &player);
    }
}

static void AddClipAssets() {
    Resources::AddKind<Clip>("clips", [](const std::filesystem::path& file) { return Clip::Read(file); });
}
AT_REGISTRATION(AddClipAssets)

} // namespace engine
