/*
 * Plays one current clip on an object and writes its pose. In each motion step the enabled states
 * advance and fade, a queued clip may start, the pose is written, and the passed events are called
 * last. A cross-fade doesn't mix two clips: the new one plays at full weight, and the distance
 * from the earlier pose is added and shrinks to nothing. Changes made outside the step mark the
 * player, and ShowChanges writes those poses later.
 */
#include "engine/motion/clip_player.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

namespace engine {

FIELDS(ClipPlayer, Component, m_Clip, m_Clips, m_PlayAutomatically)
OPERATIONS(ClipPlayer, Component, Play, Stop)

// Players whose pose was changed outside their own step in this frame.
static std::vector<Ref<ClipPlayer>> g_Changed;

// ---- the state of one clip

ClipState::ClipState(ClipPlayer& player, Clip& clip, std::string name)
    : m_Player(player)
    , m_Clip(&clip)
    , m_Data(clip.Content())
    , m_Name(std::move(name)) {}

void ClipState::SetTime(float seconds) {
    m_Time = seconds;
    m_Player.TimeSet(*this);
}

void ClipState::Begin(float fade) {
    // A clip that ran to its end starts over, from the back if it plays backwards. Otherwise the
    // time is kept, so one set beforehand still counts.
    if (m_Ended && AtEnd()) m_Time = m_Speed < 0 ? Length() : 0;
    m_Ended = false;
    m_Goal = 1;
    m_Weight = fade > 0 ? 0 : 1;
    m_FadeLeft = fade;
}

// With a fade this only sets the goal; when the fade is over, Fade calls it again with 0 to reset
// the state.
void ClipState::Leave(float fade) {
    if (!Enabled()) return;
    m_Goal = 0;
    m_FadeLeft = fade;
    if (fade > 0) return;
    m_Weight = 0;
    m_Time = 0;
    m_Ended = false;
}

void ClipState::Advance(float seconds, std::vector<PassedEvent>& passed) {
    double step = static_cast<double>(seconds) * m_Speed;
    if (m_Ended || step == 0 || Length() <= 0) return;
    // The last pose is shown for a frame before the clip counts as ended.
    if (!m_Data->loops && AtEnd()) {
        m_Ended = true;
        return;
    }
    // Needs the time before and after the step, so it comes before m_Time changes. A looping
    // clip's time isn't wrapped, which lets AddPassed tell the rounds apart.
    AddPassed(m_Data, m_Time, m_Time + step, passed);
    m_Time += step;
    if (!m_Data->loops) m_Time = std::clamp<double>(m_Time, 0, Length());
}

void ClipState::Fade(float seconds) {
    if (m_FadeLeft <= 0) return;
    // Taking a share of the remaining way makes the fade linear: with 1 second left, steps of 0.25
    // add 0.25 and then 0.75 * 0.25 / 0.75, which is 0.25 again.
    m_Weight += (m_Goal - m_Weight) * std::min(1.0f, seconds / m_FadeLeft);
    m_FadeLeft -= seconds;
    if (m_FadeLeft > 0) return;
    m_Weight = m_Goal;
    if (m_Goal == 0) Leave(0);
}

// ---- the list of clips

std::vector<std::unique_ptr<ClipState>>& ClipPlayer::EnsureStates() {
    // The flag is set before the clips are added, because Add gets back here through Remove and
    // State and would otherwise recurse.
    if (!std::exchange(m_Prepared, true)) // may be called before CreationStep
        for (const Ref<Clip>& clip : m_Clips)
            if (clip) Add(*clip);
    return m_States;
}

// Replaces a state of the same name, so pointers to the old one become invalid.
void ClipPlayer::Add(Clip& clip, std::string name) {
    if (name.empty()) name = clip.Name();
    Remove(name);
    m_States.emplace_back(new ClipState(*this, clip, std::move(name)));
}

void ClipPlayer::Remove(std::string_view name) {
    ClipState* state = State(name);
    if (!state) return;
    // Cleared before the state is destroyed, or the player would keep a dangling pointer.
    if (m_Current == state) m_Current = nullptr;
    std::erase_if(m_States, [state](const auto& one) { return one.get() == state; });
}

ClipState* ClipPlayer::State(std::string_view name) {
    auto found =
        std::ranges::find(EnsureStates(), name, [](const auto& state) -> std::string_view { return state->m_Name; });
    return found == m_States.end() ? nullptr : found->get();
}

// The state of the default clip, which is added on first use if it isn't in the list.
ClipState* ClipPlayer::State() {
    if (!m_Clip) return nullptr;
    auto found = std::ranges::find(EnsureStates(), m_Clip, [](const auto& state) { return state->m_Clip; });
    if (found != m_States.end()) return found->get();
    Add(*m_Clip);
    return m_States.back().get();
}

std::vector<ClipState*> ClipPlayer::States() {
    std::vector<ClipState*> states;
    for (const auto& state : EnsureStates()) states.push_back(state.get());
    return states;
}

// ---- playing

void ClipPlayer::Start(ClipState& state, float fade) {
    state.m_Bound = m_Pose.Bind(state.m_Data, Host());
    if (!std::exchange(m_Current, &state)) fade = 0; // no earlier clip to fade from
    for (const auto& other : m_States)
        if (other.get() != &state) other->Leave(fade);
    state.Begin(fade);
    // Only noted here; WritePose measures the distance when it next writes this clip.
    m_Glides = m_Fading = fade > 0;
    Changed();
}

void ClipPlayer::Play(const std::string& name) {
    ClipState* state = name.empty() ? State() : State(name);
    if (!state) return;
    m_Queue.clear();
    Start(*state, 0);
}

void ClipPlayer::CrossFade(const std::string& name, float seconds) {
    ClipState* state = State(name);
    // Asking again for the clip that already plays does nothing, so this can be called every frame
    // without restarting it.
    if (!state || (state == m_Current && IsPlaying())) return;
    m_Queue.clear();
    Start(*state, seconds);
}

// Names are looked up when their turn comes, so a clip can be queued before it is added.
void ClipPlayer::Queue(const std::string& name) {
    m_Queue.push_back(name);
    if (!IsPlaying()) PlayQueued();
}

void ClipPlayer::PlayQueued() {
    if (m_Queue.empty()) return;
    ClipState* state = State(m_Queue.front());
    // Removed even if there is no such clip, so that an unknown name can't block the queue.
    m_Queue.erase(m_Queue.begin());
    if (state) Start(*state, 0);
}

void ClipPlayer::Stop() {
    m_Queue.clear();
    for (const auto& state : m_States) state->Leave(0);
}

void ClipPlayer::Rewind() {
    for (const auto& state : m_States)
        if (state->Enabled()) state->SetTime(0);
}

bool ClipPlayer::IsPlaying() const { return m_Current && m_Current->Plays(); }
bool ClipPlayer::IsPlaying(std::string_view name) const { return IsPlaying() && m_Current->m_Name == name; }

// ---- applying the pose

void ClipPlayer::EnableStep() {
    // Set before anything is marked as changed, since Changed lists the player for ShowChanges
    // only while it runs.
    m_Running = true;
    if (m_PlayAutomatically && !IsPlaying()) Play();
    Changed();
}

void ClipPlayer::DisableStep() {
    m_Running = false;
    // ShowChanges passes over players that aren't running, so a pending change is written now.
    if (m_Changed) WritePose();
}

void ClipPlayer::MotionStep() {
    std::vector<PassedEvent> passed;
    for (const auto& state : m_States) {
        if (!state->Enabled()) continue;
        state->Advance(Time::Delta(), passed);
        state->Fade(Time::Delta());
    }
    // Before the pose is written, so a queued clip already shows in the frame in which the one
    // before it ended.
    if (!IsPlaying()) PlayQueued();
    WritePose();
    // Last, because the operations may start other clips or destroy the player; the list is local
    // and doesn't depend on it.
    CallPassed(*this, passed);
}

void ClipPlayer::WritePose() {
    m_Changed = false;
    // A clip that is shorter than its fade holds its last pose until the fade is over.
    bool fadesIn = m_Fading && m_Current && m_Current->m_Goal > 0;
    if (!IsPlaying() && !fadesIn) return;
    // Deferred until now, because the clip's time is often set after it starts.
    if (std::exchange(m_Glides, false)) m_Pose.RememberDistance(m_Current->m_Bound, m_Current->Time());
    m_Pose.Begin();
    m_Pose.Add(m_Current->m_Bound, m_Current->Time(), 1);
    m_Pose.EndLayer(1);
    // At a weight of 0.5, a quarter of the distance is left.
    float left = 1 - m_Current->m_Weight; // squared, it starts fast and eases out
    m_Fading = left > 0;
    if (m_Fading) m_Pose.AddDistance(left * left);
    m_Pose.Write();
}

void ClipPlayer::Sample() {
    if (IsPlaying()) return WritePose();
    // When nothing plays, the current or default clip is applied directly at its own time, without
    // any fade.
    ClipState* state = m_Current ? m_Current : State();
    if (state && state->m_Clip) state->m_Clip->Sample(Host(), state->Time());
}

void ClipPlayer::TimeSet(ClipState& state) {
    // Lets Sample show a clip whose time was set although nothing plays. A playing clip stays
    // current.
    if (!IsPlaying()) m_Current = &state;
    Changed();
}

void ClipPlayer::Changed() {
    m_Changed = true;
    if (m_Running) g_Changed.push_back(this);
}

void ClipPlayer::ShowChanges() {
    std::vector<Ref<ClipPlayer>> changed;
    // The list is emptied first, so changes made while writing wait for the next call. A player
    // listed twice is written once, because WritePose clears m_Changed.
    changed.swap(g_Changed);
    for (const Ref<ClipPlayer>& player : changed)
        if (player && player->m_Running && player->m_Changed) player->WritePose();
}

COMPONENTS(ClipPlayer)

} // namespace engine
