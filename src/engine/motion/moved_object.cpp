#include "engine/motion/moved_object.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/scene_object.h"

#include <unordered_map>

namespace engine {

// ---- sprites as numbers

static std::vector<Ref<Sprite>>& Sprites() {
    static auto* sprites = new std::vector<Ref<Sprite>>(1);
    return *sprites;
}

float SpriteNumber(const Ref<Sprite>& sprite) {
    static auto* numbers = new std::unordered_map<int32_t, size_t>; // by hash code, which is never reused
    if (!sprite) return 0;
    auto [known, isNew] = numbers->try_emplace(sprite->HashCode(), Sprites().size());
    if (isNew) Sprites().push_back(sprite);
    return static_cast<float>(known->second);
}

const Ref<Sprite>& SpriteOf(float number) { return Sprites()[static_cast<size_t>(number)]; }

// ---- objects as numbers

MovedObject::MovedObject(SceneObject* object)
    : m_Object(object)
    , m_Renderer(object ? object->Get<Renderer>() : nullptr) {}

static MovedObject::Numbers From(Vector3 v) { return {v.x, v.y, v.z}; }
static MovedObject::Numbers From(Color c) { return {c.r, c.g, c.b, c.a}; }

MovedObject::Numbers MovedObject::Read(Animated what) const {
    if (!m_Object) return {};
    auto* pictured = what == Animated::Sprite ? dynamic_cast<SpriteRenderer*>(m_Renderer.Get()) : nullptr;
    switch (what) {
    case Animated::At: return From(m_Object->LocalPosition());
    case Animated::Turn: return From(m_Object->LocalAngles());
    case Animated::Scale: return From(m_Object->LocalScale());
    case Animated::Color: return From(m_Renderer ? m_Renderer->m_Color : Color());
    case Animated::Active: return {m_Object->ActiveSelf() ? 1.0f : 0.0f};
    case Animated::Shown: return {m_Renderer && m_Renderer->Enabled() ? 1.0f : 0.0f};
    case Animated::Sprite: return {pictured ? SpriteNumber(pictured->m_Sprite) : 0};
    }
    return {};
}

void MovedObject::Write(Animated what, const Numbers& v) const {
    if (!m_Object) return;
    switch (what) {
    case Animated::At: return m_Object->SetLocalPosition({v[0], v[1], v[2]});
    case Animated::Turn: return m_Object->SetLocalAngles({v[0], v[1], v[2]});
    case Animated::Scale: return m_Object->SetLocalScale({v[0], v[1], v[2]});
    case Animated::Active: return m_Object->SetActive(v[0] != 0);
    case Animated::Color:
        if (m_Renderer) m_Renderer->m_Color = {v[0], v[1], v[2], v[3]};
        return;
    case Animated::Shown:
        if (m_Renderer) m_Renderer->SetEnabled(v[0] != 0);
        return;
    case Animated::Sprite:
        if (auto* renderer = dynamic_cast<SpriteRenderer*>(m_Renderer.Get())) renderer->m_Sprite = SpriteOf(v[0]);
        return;
    }
}

} // namespace engine
