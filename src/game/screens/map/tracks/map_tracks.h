#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

// An open path through its children. Each child's local x scale is the height there.
class MapTrack : public AdvancedSceneBehaviour {
public:
    void CreationStep() override;
    int GetProjectIndex() const { return m_ToProjectIndex; }
    float GetLength() const { return m_Length; }
    // Both sample the path at a length from its start, and hold their value beyond its ends.
    Vector3 GetPosition(float l) const { return Sample(m_Path, l); }
    float GetHeight(float l) const { return Sample(m_Height, l); }
    void Fields(FieldList&) override;

private:
    template <class T>
    T Sample(const std::vector<T>& values, float l) const {
        for (size_t i = 0; l > 0 && i + 1 < m_Path.size(); i++) {
            float segment = Distance(m_Path[i], m_Path[i + 1]);
            if (l <= segment) return Lerp(values[i], values[i + 1], l / segment);
            l -= segment;
        }
        return values.empty() ? T() : l > 0 ? values.back() : values.front();
    }

    int m_ToProjectIndex = 0;
    std::vector<Vector3> m_Path; // in the world
    std::vector<float> m_Height;
    float m_Length = 0;
};

// A point that goes round a smooth loop of waypoints. Space them evenly: each piece of the curve is timed by the length
// of the segment before it.
class MapTrackMaster final : public Component {
public:
    static constexpr int Order = -10; // before the chains that follow it

    void CreationStep() override;
    void FrameStep() override;
    // Returns the world position at a fraction of the loop, which must have a length.
    Vector3 GetPosition(float fraction) const;
    float GetPositionFactor() const { return m_FPosition; }
    float GetLength() const { return m_Length; }
    void Fields(FieldList&) override;

private:
    float m_Speed = 0;                // units a second on the closed map; the open one is larger
    Ref<SceneObject> m_PathTransform; // its children are the waypoints
    std::vector<Vector3> m_Positions; // local, so that the loop grows with the map when that opens
    std::vector<float> m_Lengths;     // in the world, at creation
    float m_Length = 0;
    float m_FPosition = 0; // 0 to 1
};

// Marks an object whose position an author has taken from another one. Does nothing while the game runs.
class MapTakePositionCopy final : public Component {
public:
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_Transform;
    bool m_LocalZetZero = true;
};

// An authoring aid that draws a white line through its children.
class MapDebugLine : public Component {
public:
    void Show();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    bool m_DoNotLoop = false;
};

class MapTrackDebugLine final : public MapDebugLine {};

} // namespace game
