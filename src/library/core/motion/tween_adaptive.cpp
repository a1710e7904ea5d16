#include "library/core/motion/tween_adaptive.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"

namespace library {

// The minimum time that passes in a step, so that even the slowest motion ends.
static constexpr float MinTime = 0.0001f;
static constexpr float NearEnough = 0.003f;       // units
static constexpr float NearEnoughAngle = 0.0001f; // degrees

TweenAdaptive::TweenAdaptive() = default;
TweenAdaptive::~TweenAdaptive() = default;

TweenAdaptive& TweenAdaptive::Begin(SceneObject& object) { return object.GetOrAdd<TweenAdaptive>(); }

TweenAdaptiveEntityBase* TweenAdaptive::Find(const std::type_info& type) const {
    for (const auto& entity : m_Entities)
        if (const auto& known = *entity; typeid(known) == type) return entity.get();
    return nullptr;
}

TweenAdaptiveEntityBase& TweenAdaptive::Add(std::unique_ptr<TweenAdaptiveEntityBase> entity) {
    entity->SetParent(*this);
    entity->Reset();
    m_Entities.push_back(std::move(entity));
    return *m_Entities.back();
}

// Iterates by index, because the entities' actions may add entities.
template <class F>
void TweenAdaptive::ForEachEntity(F&& f) {
    for (size_t i = 0; i < m_Entities.size(); i++) f(*m_Entities[i]);
}

TweenAdaptive& TweenAdaptive::Go() {
    SetEnabled(true);
    m_FirstFrameAfterGo = true;
    return *this;
}

TweenAdaptive& TweenAdaptive::Stop() {
    Reset();
    SetEnabled(false);
    return *this;
}

TweenAdaptive& TweenAdaptive::Reset() {
    ForEachEntity([](auto& entity) { entity.Reset(); });
    m_Delay = 0;
    m_DelayUpdateFrames = m_DelayFixedUpdateFrames = 0;
    m_FinishMethod = m_StartMethod = m_UpdateMethod = nullptr;
    m_FirstFrameAfterGo = false;
    return *this;
}

void TweenAdaptive::PhysicsStep() {
    if (m_DelayFixedUpdateFrames > 0) m_DelayFixedUpdateFrames--;
}

void TweenAdaptive::LateFrameStep() {
    if (StepDelay()) return;
    if (m_FirstFrameAfterGo) Start();
    ForEachEntity([](auto& entity) { entity.FrameStep(); });
    if (m_UpdateMethod) m_UpdateMethod();
    ForEachEntity([](auto& entity) { entity.RunUpdateMethod(); });
    if (m_FirstFrameAfterGo) return; // one of these actions has started the next motion
    if (!std::ranges::all_of(m_Entities, [](auto& entity) { return entity->IsCompleted(); })) return;
    Action<> finish = m_FinishMethod;
    Stop();
    if (finish) finish();
}

// Counts the delays down. Returns true if this step is to be skipped entirely.
bool TweenAdaptive::StepDelay() {
    if (m_DelayUpdateFrames > 0) {
        m_DelayUpdateFrames--;
        return true;
    }
    if (m_Delay > 0) {
        m_Delay -= Time::Delta();
        return true;
    }
    return m_DelayFixedUpdateFrames > 0;
}

void TweenAdaptive::Start() {
    m_FirstFrameAfterGo = false;
    ForEachEntity([](auto& entity) { entity.OnFirstFrameAfterGo(); });
    if (m_StartMethod) m_StartMethod();
    ForEachEntity([](auto& entity) { entity.RunStartMethod(); });
}

void TweenAdaptiveEntityBase::Reset() {
    m_Moving = false;
    m_TimeLeft = 0;
    m_Target = {};
    m_SmoothOut = m_SmoothMul = 1;
    m_SmoothIn = 0;
    m_FinishMethod = m_StartMethod = m_UpdateMethod = nullptr;
}

void TweenAdaptiveEntityBase::RunStartMethod() {
    if (m_StartMethod) m_StartMethod();
}
void TweenAdaptiveEntityBase::RunUpdateMethod() {
    if (m_UpdateMethod) m_UpdateMethod();
}

void TweenAdaptiveEntityBase::SetTarget(Vector3 target, float time) {
    m_Target = target;
    m_TimeLeft = time;
    m_Moving = true;
}

void TweenAdaptiveEntityBase::FrameStep() {
    if (!m_Moving) return;
    float delta = Time::Delta();
    if (m_SmoothMul < 1) m_SmoothMul = Clamp01(m_SmoothMul + delta * m_SmoothIn * 0.1f);
    if (!Move(delta)) return;
    m_Moving = false;
    if (m_FinishMethod) m_FinishMethod();
}

bool TweenAdaptiveEntityBase::MoveVector3(Vector3& cur, float delta) {
    if (m_TimeLeft <= MinTime || Distance(cur, m_Target) < NearEnough) {
        cur = m_Target;
        m_TimeLeft = 0;
        return true;
    }
    cur += (m_Target - cur) * std::min(delta / m_TimeLeft, 1.0f) * m_SmoothMul * m_SmoothMul;
    m_TimeLeft -= std::max(m_SmoothOut * delta * m_SmoothMul, MinTime);
    return false;
}

bool TweenAdaptiveEntityBase::MoveFloat(float& cur, float target, float delta) {
    if (m_TimeLeft <= MinTime || std::abs(cur - target) < NearEnoughAngle) {
        cur = target;
        return true;
    }
    cur += (target - cur) * std::min(delta / m_TimeLeft, 1.0f);
    m_TimeLeft -= delta;
    return false;
}

COMPONENTS(TweenAdaptive)

} // namespace library
