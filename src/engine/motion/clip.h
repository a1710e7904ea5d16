#pragma once

#include "engine/data/json.h"
#include "engine/motion/moved_object.h"
#include "engine/objects/asset.h"
#include "engine/objects/operations.h"
#include "engine/records/curve.h"

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// Animates one channel of one property of one object.
struct ClipCurve {
    uint16_t object; // index into the clip's paths
    Animated what;
    uint8_t number; // 0 to 3: x, y, z or r, g, b, a
    Curve curve;
};

struct ClipEvent {
    float time = 0; // seconds
    std::string operation;
    Argument argument;
};

// A clip's contents. Shared by everything that plays the clip, so immutable.
struct ClipData {
    std::string file; // for error messages
    float length = 0; // seconds
    bool loops = false;
    std::vector<std::string> paths; // relative to the animated object
    std::vector<ClipCurve> curves;
    std::vector<ClipEvent> events; // sorted by time

    // Maps a time that may be past the end to a time within the clip.
    float Inside(double seconds) const;
};

// A keyframe animation of an object and its descendants, with timed events. A file in `content/clips`; this one opens a
// door with a little swing, and fades its lamp in:
//
//     { "curves": {
//         "Door": { "turn": [[0, 0], [0.4, 100, "out"], [0.6, 90]] },
//         "Lamp": { "color": [[0.2, "#ffffff00"], [0.6, "#ffffff"]], "active": true } },
//       "events": [[0.4, "PlayParticle", 2]] }
//
// Curves are listed under the path of their object; "" is the animated object itself. They change "at" (or only its
// "x", "y" or "z"), "turn" (degrees), "scale", "color" (or only its "alpha"), "active", "shown" (its renderer) and
// "sprite". Channels that a curve omits keep their value: [1, 2] leaves the depth unchanged. A single value is a
// constant.
//
// A key is [seconds, value, easing]; the easing applies from the previous key. The default is "smooth": zero speed at
// turning points and at the ends. Others are "linear", "in" (accelerates), "out" (decelerates), "back" (overshoots and
// returns) and "jump".
//
// Events call the operation of that name on the components of the animated object. "loop": true restarts at the end.
// "length" is in seconds; without it, the clip ends with its last key or event.
class Clip final : public Asset {
public:
    explicit Clip(std::shared_ptr<const ClipData> data);
    // Throws FormatError.
    static std::shared_ptr<Clip> Read(const std::filesystem::path& file);
    static std::shared_ptr<Clip> Read(JsonValue value, const std::string& file = "a clip");

    float Length() const { return m_Data->length; }
    const std::shared_ptr<const ClipData>& Content() const { return m_Data; }

    // Applies the pose at that time to the object now.
    void Sample(SceneObject& object, float seconds) const;

private:
    std::shared_ptr<const ClipData> m_Data;
};

// An event that was passed but not yet called, with the clip that owns it.
struct PassedEvent {
    std::shared_ptr<const ClipData> clip;
    const ClipEvent* event;
};

// Appends the events in [from, to) in order, once per loop. Times keep growing past the end of a looping clip.
void AddPassed(const std::shared_ptr<const ClipData>& clip, double from, double to, std::vector<PassedEvent>& passed);
// Calls the events on the component's object; stops if that is destroyed.
void CallPassed(const Component& player, const std::vector<PassedEvent>& passed);

} // namespace engine
