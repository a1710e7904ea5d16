#pragma once

#include "engine/motion/clip.h"
#include "engine/motion/pose.h"
#include "engine/objects/component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class ClipPlayer;

// How one clip of a player stands. Lives until the clip is removed from the player.
class ClipState {
public:
    const std::string& Name() const { return m_Name; }
    Clip* GetClip() const { return m_Clip.Get(); }
    float Length() const { return m_Data->length; }

    // Seconds from the clip's begin. A time that is set shows at the next drawing, and is kept while nothing plays.
    float Time() const { return m_Data->Inside(m_Time); }
    void SetTime(float seconds);
    // The same as a part of the length.
    float NormalizedTime() const { return Length() > 0 ? Time() / Length() : 0; }
    void SetNormalizedTime(float part) { SetTime(part * Length()); }

    float m_Speed = 1; // 0 stands still, and still plays; below 0 plays backwards

    // Plays, rests at its end, or is still being faded away from.
    bool Enabled() const { return m_Weight > 0 || m_Goal > 0; }
    float Weight() const { return m_Weight; }

private:
    friend class ClipPlayer;
    ClipState(ClipPlayer& player, Clip& clip, std::string name);
    bool Plays() const { return Enabled() && !m_Ended; }
    bool AtEnd() const { return m_Speed < 0 ? m_Time <= 0 : m_Time >= Length(); }
    void Begin(float fade);
    void Leave(float fade);
    void Advance(float seconds, std::vector<PassedEvent>& passed);
    void Fade(float seconds);

    ClipPlayer& m_Player;
    Ref<Clip> m_Clip;
    std::shared_ptr<const ClipData> m_Data;
    std::string m_Name;
    size_t m_Bound = 0; // in the player's pose
    double m_Time = 0;  // counts on over the end of a looping clip
    float m_Weight = 0, m_Goal = 0;
    float m_FadeLeft = 0; // seconds until the weight is at its goal
    bool m_Ended = false; // a clip that doesn't loop came to its end
};

// Plays one clip at a time on its object and on what is below. Switched off, it leaves everything as it stands, and
// later goes on from there.
class ClipPlayer final : public Component {
public:
    static constexpr float DefaultFade = 0.3f; // seconds

    Ref<Clip> m_Clip;                // played when no other is named
    Refs<Clip> m_Clips;              // the others, known by their names
    bool m_PlayAutomatically = true; // plays `m_Clip` whenever it is enabled and nothing else plays

    // At once, in place of all others. A clip that plays already goes on, one that came to its end begins again. Names
    // that it doesn't have change nothing.
    void Play(const std::string& name = {});
    // The same, but everything glides into the new movement from where it stands. Nothing happens when that clip is the
    // one that plays.
    void CrossFade(const std::string& name, float seconds = DefaultFade);
    // Plays it as soon as the present clip ends; a looping one never does.
    void Queue(const std::string& name);
    // All are back at their begin, and everything stays as it stands.
    void Stop();
    // The clips that play begin again.
    void Rewind();
    // Writes the pose now. When nothing plays, that of the clip that played last, or of the default one.
    void Sample();
    // False once a clip that doesn't loop has ended.
    bool IsPlaying() const;
    bool IsPlaying(std::string_view name) const;

    // Under its own name when none is given; a clip of that name is replaced.
    void Add(Clip& clip, std::string name = {});
    void Remove(std::string_view name);
    bool Has(std::string_view name) { return State(name) != nullptr; }
    // Null for a name that it doesn't have; without a name, the state of `m_Clip`.
    ClipState* State(std::string_view name);
    ClipState* State();
    std::vector<ClipState*> States();

    void EnableStep() override;
    void DisableStep() override;
    void MotionStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

    // For the frame loop alone, right before drawing: shows what was changed after the motion step.
    static void ShowChanges();

private:
    friend class ClipState;
    std::vector<std::unique_ptr<ClipState>>& Known();
    void TimeSet(ClipState& state);
    void Changed();
    void Start(ClipState& state, float fade);
    void PlayQueued();
    void WritePose();

    std::vector<std::unique_ptr<ClipState>> m_States;
    ClipState* m_Current = nullptr; // started last, or set while nothing played
    std::vector<std::string> m_Queue;
    Pose m_Pose{Pose::Left::Stays};
    bool m_Prepared = false;
    bool m_Glides = false; // from what stands there to the pose that is written next
    bool m_Fading = false; // the last pose written was still short of the current clip's
    bool m_Running = false;
    bool m_Changed = false; // since the pose was written
};

} // namespace engine
