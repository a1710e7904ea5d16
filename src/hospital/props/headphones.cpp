#include "hospital/props/headphones.h"

#include "engine/basics/time.h"
#include "engine/drawing/line_renderer.h"
#include "engine/drawing/material.h"
#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "game/world/camera/camera_floorer.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/registry/object_registries.h"
#include "game/world/selection/character_selection.h"
#include "library/core/geometry/bezier.h"
#include "services/sound/audio_element.h"

#include <cmath>

namespace hospital {
namespace {

constexpr float BulbFadeSeconds = 0.2f, ClipFadeSeconds = 0.3f;
constexpr float FadeInSpeed = 1, FadeOutSpeed = 3; // of the wave's alpha, per second
constexpr float ScrollSpeed = 0.1f;                // texture widths per second
constexpr float Sway = 0.3f;                       // as a part of the distance to the next control point
constexpr int WaveSegments = 16;
constexpr float WaveDepth = 0.2f; // behind the headphones, and so behind their wearer

Walkmen* FindWalkman() {
    auto* registry = RegisterManager::Module<DynamicObjectsRegistrator>();
    Ref<DynamicObject> object = registry ? registry->GetObjectByTruncatedKey("Walkman") : nullptr;
    return object ? object->Get<Walkmen>() : nullptr;
}

} // namespace

FIELDS(Walkmen, Component, m_BulbAnimation, m_WaveTransform)
FIELDS(HeadPhones, EarMount, m_MusicPlayer, m_Animation, m_AnimationStates, m_MaxDistance, m_LineTransform,
       m_LineRenderer)
FIELDS(HeadphonesSelectificator, SelectificatorBase, _headPhones)

void Walkmen::SetBulb(bool on) { m_BulbAnimation->CrossFade(on ? "Run" : "Idle", BulbFadeSeconds); }

// ---- the music

void HeadPhones::HasBeenMounted(Vector3 lpL, Vector3 lpR) {
    EarMount::HasBeenMounted(lpL, lpR);
    m_Mounted = true;
    Refresh();
}

void HeadPhones::HasBeenUnMounted() {
    EarMount::HasBeenUnMounted();
    m_Mounted = false;
    Refresh();
}

void HeadPhones::SetOn(bool on) {
    m_On = on;
    Refresh();
}

void HeadPhones::SetValidDistance(bool valid) {
    m_ValidDistance = valid;
    Refresh();
}

void HeadPhones::Refresh() {
    bool playing = IsPlaying();
    for (Ref<ClipPlayer> part : m_Animation) part->CrossFade(m_AnimationStates.at(playing ? 1 : 0), ClipFadeSeconds);
    if (m_Audio) m_Audio->Stop();
    m_Audio = playing ? m_MusicPlayer.Play(&Host()) : nullptr;
    if (m_Walkmen) m_Walkmen->SetBulb(playing);
}

// Tests the ancestry, because the music player may be in the bar in somebody's hand.
bool HeadPhones::IsInFloor() const {
    CameraFloorer* floorer = CameraFloorer::Current();
    if (!m_Walkmen || !floorer) return false;
    const SceneObject& walkman = m_Walkmen->Host();
    if (CharacterSelection::Instance && walkman.IsBelow(CharacterSelection::Instance->Host())) return false;
    return floorer->GetFloorByPosition(walkman.Position()) == floorer->GetFloorByPosition(Host().Position());
}

void HeadPhones::PhysicsStep() {
    if (!m_On) return;
    if (!m_Walkmen) m_Walkmen = FindWalkman();
    bool valid = IsInFloor() && Distance(Host().Position().XY(), m_Walkmen->Host().Position().XY()) < m_MaxDistance;
    if (valid != m_ValidDistance) SetValidDistance(valid);
}

// ---- the wave

void HeadPhones::FirstFrameStep() { m_Sinuses = {RandomSinus(-1, 1, 0.5f), RandomSinus(-1, 1, 0.5f)}; }

void HeadPhones::LateFrameStep() {
    bool playing = IsPlaying() && m_Walkmen;
    if (playing) SwayWave();
    m_AlphaWholeWave = Clamp01(m_AlphaWholeWave + Time::Delta() * (playing ? FadeInSpeed : -FadeOutSpeed));
    m_LineRenderer->SetEnabled(m_AlphaWholeWave > 0);
    if (m_AlphaWholeWave > 0) m_LineRenderer->OwnMaterial().m_Color = Color{1, 1, 1, m_AlphaWholeWave};
}

void HeadPhones::SwayWave() {
    Vector3 from = Host().Position(), to = m_Walkmen->GetWaveTransform()->Position();
    Vector3 points[] = {from, Lerp(from, to, 0.334f), Lerp(from, to, 0.667f), to};
    for (size_t k = 1; k <= m_Sinuses.size(); k++) {
        RandomSinus& sinus = m_Sinuses[k - 1];
        sinus.AddTime(Time::Delta());
        Vector3 along = points[k + 1] - points[k];
        points[k] += Vector3(along.y, -along.x, 0) * (sinus.GetPosition() * Sway);
    }
    for (size_t k = 0; k < std::size(points); k++) m_LineTransform[k]->SetPosition(points[k]);
    DrawWave();
    m_LineRenderer->OwnMaterial().m_Offset = {m_WaveOffset, 0};
    m_WaveOffset = std::fmod(m_WaveOffset + Time::Delta() * ScrollSpeed, 1.0f);
}

// Lays the line along the Bezier curve of the control points.
void HeadPhones::DrawWave() const {
    auto control = [this](size_t k) { return m_LineTransform[k]->Position(); };
    Vector3 a = control(0), b = control(1), c = control(2), d = control(3);
    std::vector<Vector3>& line = m_LineRenderer->m_Points;
    line.clear();
    for (int i = 0; i <= WaveSegments; i++) {
        Vector3 point = CubicBezier(a, b, c, d, static_cast<float>(i) / WaveSegments);
        line.push_back({point.x, point.y, a.z + WaveDepth});
    }
}

COMPONENTS(Walkmen, HeadPhones, HeadphonesSelectificator)

} // namespace hospital
