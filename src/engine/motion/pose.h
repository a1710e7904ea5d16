#pragma once

#include "engine/motion/clip.h"
#include "engine/motion/moved_object.h"

namespace engine {

// The moved properties of one object and of all below it. Several clips at a time each give their part to them, in
// layers that lie over each other; then they are written at once. Objects and properties are looked up when a clip is
// bound, not while it plays.
class Pose {
public:
    // What becomes of a property that no clip moves any more.
    enum class Left { Stays, Returns };
    explicit Pose(Left left)
        : m_Left(left) {}

    // Gives the clip's number for `Add`; the root is the same each time. Binding again is cheap, and finds objects that
    // weren't there before.
    size_t Bind(const std::shared_ptr<const ClipData>& clip, SceneObject& root);

    // A pass: begin, add clips, lay each layer over those before it, write. What clips cover in part is filled up with
    // the values that stood there when the property was first bound.
    void Begin();
    void Add(size_t clip, float seconds, float weight);
    void EndLayer(float weight);
    void Write();

    // Remembers how far everything now stands from what the clip shows then. A pass can add a part of that before it
    // writes, so that things glide into the clip's movement without losing any of it.
    void RememberDistance(size_t clip, float seconds);
    void AddDistance(float part);

private:
    // One number of a property.
    struct Slot {
        Animated what;
        float base = 0;
        float value = 0;
        float sum = 0, weight = 0; // of the layer that is being added
        float heaviest = 0;        // for what can't be mixed
        float distance = 0;
        bool covered = false, wasCovered = false;
    };
    struct Property {
        uint16_t object;
        uint16_t first; // its slots stand together
        Animated what;
    };
    struct Bound {
        std::shared_ptr<const ClipData> clip;
        std::vector<uint16_t> slots; // by curve
    };

    uint16_t ObjectAt(const std::string& path, SceneObject& root);
    uint16_t SlotsOf(uint16_t object, Animated what);
    void Write(Property property);

    Left m_Left;
    std::vector<std::string> m_Paths;
    std::vector<MovedObject> m_Objects; // by path
    std::vector<Property> m_Properties;
    std::vector<Slot> m_Slots;
    std::vector<Bound> m_Bound;
};

} // namespace engine
