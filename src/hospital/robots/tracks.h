#pragma once

#include "hospital/robots/robot_home.h"
#include "hospital/robots/walking.h"

// Homes that a walker reaches over a chain of points, such as a ramp into a bay. The hospital's own robots have none: a
// behaviour model that wants one registers these placement models.
namespace hospital {

class AutomaticsTrack : public AutomaticsHome {
public:
    const Refs<SceneObject>& GetTrack() const { return m_Track; }
    // Moves the home's spot to the first point, keeping its depth.
    void HomePositionFix();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Refs<SceneObject> m_Track;
};

class RobotHomeWithTrack final : public AutomaticsTrack {
public:
    bool GetFlip() const { return m_Flip; }
    void Fields(FieldList&) override;

private:
    bool m_Flip = false; // the walker's facing on the track
};

// Lays a dropped object along its home's track, anywhere from the second point on. The track needs three points.
class RobotHomeSnapperHolder final : public SnapperHolder {
public:
    void CreationStep() override;
    bool SetPlacementOnSnap(Snapper& snapper, SceneObject& parent, bool effect) override;

private:
    const RobotHomeWithTrack& Home() const;
};

// Walks to the track, and is then handed from point to point.
class AutomaticsMoveAndTrackPlacementModel : public AutomaticsMovePlacementModel {
public:
    void Construct() override;
    void EndPointReached() override;
    void InstantFinalization() override;
    void AllTweensFinished() override;
    // Puts the walker on the point `index`, and starts its glide to the next.
    virtual void Parentize(int index);
    // Called at the last point. Returns the model that follows.
    virtual std::shared_ptr<PlacementModelBase> Finalizing() { return nullptr; }
    virtual Refs<SceneObject> GetTrack() const { return {}; }

protected:
    int32_t m_Index = 0;    // the point that it glides to
    float m_TrackSpeed = 1; // units a second
};

// A robot's way to the RobotHomeWithTrack that its m_HomeName names, ending in "HomeIdle".
class RobotHomeTrackPlacementModel final : public AutomaticsMoveAndTrackPlacementModel {
public:
    RobotHomeTrackPlacementModel() { m_MoveSpeed = m_TrackSpeed = 0.5f; }
    void Construct() override;
    void PhysicsStep() override;
    void FrameStep() override;
    // Puts the robot on the ground, from where it starts again after a wait.
    void InstantFinalization() override;
    void Destruct() override;
    Vector3 GetFinalPosition() const override { return m_Home->GetHomePosition(); }
    void EndPointReached() override;
    void Parentize(int index) override;
    std::shared_ptr<PlacementModelBase> Finalizing() override;
    Refs<SceneObject> GetTrack() const override { return m_Home->GetTrack(); }

private:
    Ref<RobotHomeWithTrack> m_Home;
    bool m_Climbing = false; // it is on the track
    float m_Wait = 0;        // seconds until it walks
    DoorSensor m_Doors;
};

// Settles on the point that is its parent, and rests there.
class AutomaticsTrackIdlePlacementModel : public StandardDynamicPlacementModel {
public:
    static constexpr float Forever = std::numeric_limits<float>::max();

    void Construct() override;
    void PhysicsStep() override;
    void Destruct() override;
    virtual float GetIdleTime() const { return Forever; } // seconds
    virtual void IdleEnd() {}

private:
    float m_Time = 0; // seconds left
};

// Base class of the two glides over a whole track.
class AutomaticsTrackGlidePlacementModel : public StandardDynamicPlacementModel {
public:
    // Puts the walker on the point `index`, and starts its glide to the following one.
    virtual void Parentize(int index) = 0;
    // Called at the end of the track. Returns the model that follows.
    virtual std::shared_ptr<PlacementModelBase> Finalizing() { return nullptr; }
    virtual Refs<SceneObject> GetTrack() const { return {}; }

protected:
    int32_t m_Index = 0;    // the point that it glides to
    float m_TrackSpeed = 1; // units a second
};

// From the first point to the last.
class AutomaticsTrackInPlacementModel : public AutomaticsTrackGlidePlacementModel {
public:
    void Construct() override { Parentize(0); }
    void Parentize(int index) override;
    void AllTweensFinished() override;
    void InstantFinalization() override;
};

// From the last point to the first.
class AutomaticsTrackOutPlacementModel : public AutomaticsTrackGlidePlacementModel {
public:
    void Construct() override;
    void Parentize(int index) override;
    void AllTweensFinished() override;
    void InstantFinalization() override;
};

class AutomaticsTrackOutMarkParams final : public PlacementModelBaseParams {};

} // namespace hospital
