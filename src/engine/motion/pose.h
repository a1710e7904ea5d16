#pragma once

#include "engine/motion/clip.h"
#include "engine/motion/moved_object.h"

namespace engine {

// The animated properties of an object and its descendants. Clips are blended into them in layers, and the result is
// written in one go. Objects and properties are looked up when a clip is bound, not while it plays.
class Pose {
public:
    // What happens to a property that no clip animates any more.
    enum class Unanimated { KeepsValue, Resets };
    explicit Pose(Unanimated unanimated)
        : m_Unanimated(unanimated) {}

    // Returns the clip's index for `Add`. `root` must be the same each time. Binding again is cheap, and finds objects
    // added since.
    size_t Bind(const std::shared_ptr<const ClipData>& clip, SceneObject& root);

    // Starts a pass: begin, add clips, blend each layer over the earlier ones, write. If the weights sum to less than
    // 1, the rest comes from the value that the property had when it was first bound.
    void Begin();
    void Add(size_t clip, float seconds, float weight);
    void EndLayer(float weight);
    void Write();

    // Stores the offset of the current pose from the clip's pose at that time. A pass can add a fraction of it before
    // writing, to blend into the clip without damping its movement.
    void RememberDistance(size_t clip, float seconds);
    void AddDistance(float part);

private:
    // One channel of a property.
    struct Slot {
        Animated what;
        float base = 0;
        float value = 0;
        float sum = 0, weight = 0; // of the layer that is being added
        float heaviest = 0;        // for values that can't be blended
        float distance = 0;
        bool covered = false, wasCovered = false;
    };
    struct Property {
        uint16_t object;
        uint16_t first; // its slots are contiguous
        Animated what;
    };
    struct Bound {
        std::shared_ptr<const ClipData> clip;
        std::vector<uint16_t> slots; // by curve
    };

    uint16_t ObjectAt(const std::string& path, SceneObject& root);
    uint16_t SlotsOf(uint16_t object, Animated what);
    void Write(Property property);

    Unanimated m_Unanimated;
    std::vector<std::string> m_Paths;
    std::vector<MovedObject> m_Objects; // by path
    std::vector<Property> m_Properties;
    std::vector<Slot> m_Slots;
    std::vector<Bound> m_Bound;
};

} // namespace engine
