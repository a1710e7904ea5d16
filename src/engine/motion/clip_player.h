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

// The playback state of one clip in a ClipPlayer. Lives until the clip is removed from the player.
class ClipState {
public:
    const std::string& Name() const { return m_Name; }
    Clip* GetClip() const { return m_Clip.Get(); }
    float Length() const { return m_Data->length; }

    // Seconds from the clip's start. A new time is applied before the next drawing, and is kept while nothing plays.
    float Time() const { return m_Data->Inside(m_Time); }
    void SetTime(float seconds);
    void SetNormalizedTime(float part) { SetTime(part * Length()); }

    float m_Speed = 1; // 0 holds the pose but counts as playing; negative plays backwards

    // Returns true while it plays, holds its last pose, or fades out.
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
    size_t m_Bound = 0; // index in the ClipPlayer's pose
    double m_Time = 0;  // keeps growing past the end of a looping clip
    float m_Weight = 0, m_Goal = 0;
    float m_FadeLeft = 0; // seconds until the weight is at its goal
    bool m_Ended = false; // a non-looping clip reached its end
};

// Plays one clip at a time on its object and its descendants. Disabling it freezes the pose; enabling it resumes.
class ClipPlayer final : public Component {
public:
    static constexpr float DefaultFade = 0.3f; // seconds

    Ref<Clip> m_Clip;                // the default clip
    Refs<Clip> m_Clips;              // the others, looked up by name
    bool m_PlayAutomatically = true; // plays `m_Clip` whenever it is enabled and nothing else plays

    // Plays the clip now and stops all others. A playing clip continues; an ended one restarts. An unknown name is
    // ignored.
    void Play(const std::string& name = {});
    // Like `Play`, but blends from the current pose. Does nothing if that clip is already playing.
    void CrossFade(const std::string& name, float seconds = DefaultFade);
    // Plays the clip when the current one ends, which a looping clip never does.
    void Queue(const std::string& name);
    // Stops and rewinds all clips, leaving the pose as it is.
    void Stop();
    // Restarts the playing clips.
    void Rewind();
    // Writes the pose now. If nothing plays, uses the last played clip, or else the default one.
    void Sample();
    // Returns false once a non-looping clip has ended.
    bool IsPlaying() const;
    bool IsPlaying(std::string_view name) const;

    // Adds the clip under `name`, by default its own. Replaces a clip of that name.
    void Add(Clip& clip, std::string name = {});
    void Remove(std::string_view name);
    bool Has(std::string_view name) { return State(name) != nullptr; }
    // Returns null for an unknown name, and the state of `m_Clip` for an empty one.
    ClipState* State(std::string_view name);
    ClipState* State();
    std::vector<ClipState*> States();

    void EnableStep() override;
    void DisableStep() override;
    void MotionStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

    // Applies changes made after the motion step. Only the frame loop calls this, right before drawing.
    static void ShowChanges();

private:
    friend class ClipState;
    std::vector<std::unique_ptr<ClipState>>& EnsureStates();
    void TimeSet(ClipState& state);
    void Changed();
    void Start(ClipState& state, float fade);
    void PlayQueued();
    void WritePose();

    std::vector<std::unique_ptr<ClipState>> m_States;
    ClipState* m_Current = nullptr; // started last, or set while nothing played
    std::vector<std::string> m_Queue;
    Pose m_Pose{Pose::Unanimated::KeepsValue};
    bool m_Prepared = false;
    bool m_Glides = false; // blend from the current pose to the next one written
    bool m_Fading = false; // the last written pose hadn't reached the current clip's yet
    bool m_Running = false;
    bool m_Changed = false; // since the pose was written
};

} // namespace engine
