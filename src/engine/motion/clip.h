#pragma once

#include "engine/data/asset.h"
#include "engine/data/json.h"
#include "engine/maths/curve.h"
#include "engine/motion/moved_object.h"
#include "engine/objects/operations.h"

#include <filesystem>
#include <memory>
#include <string>
#include <vector>

namespace engine {

// One number of one property of one object.
struct ClipCurve {
    uint16_t object; // among the clip's paths
    Animated what;
    uint8_t number; // 0 to 3: x, y, z or r, g, b, a
    Curve curve;
};

struct ClipEvent {
    float time = 0; // seconds
    std::string operation;
    Argument argument;
};

// What a clip holds. Whatever plays the clip shares it, so it never changes.
struct ClipData {
    std::string file; // for error messages
    float length = 0; // seconds
    bool loops = false;
    std::vector<std::string> paths; // from the animated object
    std::vector<ClipCurve> curves;
    std::vector<ClipEvent> events; // in the order of their times

    // The place in the clip of a time that has counted on over its end.
    float Inside(double seconds) const;
};

// Movement written down: how an object and what is below it change with time, and what is called on the way. A file
// in `content/clips`; this one opens a door with a little swing, and lets its lamp shine up:
//
//     { "curves": {
//         "Door": { "turn": [[0, 0], [0.4, 100, "out"], [0.6, 90]] },
//         "Lamp": { "color": [[0.2, "#ffffff00"], [0.6, "#ffffff"]], "active": true } },
//       "events": [[0.4, "PlayParticle", 2]] }
//
// Curves stand below the path of their object; "" is the animated object itself. They change "at" (or only its "x", "y"
// or "z"), "turn" (degrees), "scale", "color" (or only its "alpha"), "active", "shown" (its renderer) and "sprite".
// What a curve doesn't mention keeps its value: [1, 2] leaves the depth as it is. A value alone stands still.
//
// A key is [seconds, value, way]: how it is reached from the key before it. "smooth" when left out: at rest at turning
// points and at the ends. Others are "linear", "in" (gathers speed), "out" (comes to rest), "back" (swings beyond and
// returns) and "jump".
//
// Events call the operation of that name on the components of the animated object. "loop": true begins again at the
// end. "length" is in seconds; without it, the clip ends with its last key or event.
class Clip final : public Asset {
public:
    explicit Clip(std::shared_ptr<const ClipData> data);
    // Throws FormatError.
    static std::shared_ptr<Clip> Read(const std::filesystem::path& file);
    static std::shared_ptr<Clip> Read(JsonValue value, const std::string& file = "a clip");

    float Length() const { return m_Data->length; }
    const std::shared_ptr<const ClipData>& Content() const { return m_Data; }

    // Puts the object into the pose of that time, at once.
    void Sample(SceneObject& object, float seconds) const;

private:
    std::shared_ptr<const ClipData> m_Data;
};

// Events that were passed and wait to be called, with the clip that holds them.
struct PassedEvent {
    std::shared_ptr<const ClipData> clip;
    const ClipEvent* event;
};

// Adds the events that lie between two times, in their order, once for each pass. Times count on over the end of a
// looping clip; an event at `from` is passed, one at `to` isn't yet.
void AddPassed(const std::shared_ptr<const ClipData>& clip, double from, double to, std::vector<PassedEvent>& passed);
// Calls them on the component's object, as long as that lives.
void CallPassed(const Component& player, const std::vector<PassedEvent>& passed);

} // namespace engine
