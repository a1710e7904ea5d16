#include "engine/motion/pose.h"

#include "engine/basics/console.h"
#include "engine/objects/scene_object.h"

#include <span>

namespace engine {

// ---- binding

size_t Pose::Bind(const std::shared_ptr<const ClipData>& clip, SceneObject& root) {
    std::vector<uint16_t> objects;
    for (const std::string& path : clip->paths) {
        objects.push_back(ObjectAt(path, root));
        if (!m_Objects[objects.back()])
            Console::WriteOnce(Severity::Error, clip->file + ": " + root.Name() + " has no child \"" + path + "\"");
    }
    auto known = std::ranges::find(m_Bound, clip, &Bound::clip);
    if (known == m_Bound.end()) {
        Bound bound{clip, {}};
        for (const ClipCurve& curve : clip->curves)
            bound.slots.push_back(static_cast<uint16_t>(SlotsOf(objects[curve.object], curve.what) + curve.number));
        known = m_Bound.insert(known, std::move(bound));
    }
    return static_cast<size_t>(known - m_Bound.begin());
}

uint16_t Pose::ObjectAt(const std::string& path, SceneObject& root) {
    auto index = static_cast<size_t>(std::ranges::find(m_Paths, path) - m_Paths.begin());
    if (index == m_Paths.size()) {
        m_Paths.push_back(path);
        m_Objects.emplace_back();
    }
    if (!m_Objects[index]) m_Objects[index] = MovedObject(root.Find(path));
    return static_cast<uint16_t>(index);
}

uint16_t Pose::SlotsOf(uint16_t object, Animated what) {
    for (const Property& property : m_Properties)
        if (property.object == object && property.what == what) return property.first;
    auto first = static_cast<uint16_t>(m_Slots.size());
    m_Properties.push_back({object, first, what});
    MovedObject::Numbers now = m_Objects[object].Read(what);
    for (size_t i = 0; i < NumbersOf(what); i++) m_Slots.push_back({what, now[i], now[i]});
    return first;
}

// ---- blending

void Pose::Begin() {
    for (Slot& slot : m_Slots) {
        slot.value = slot.base;
        slot.covered = false;
    }
}

// Returns the equivalent angle within 180 degrees of `other`.
static float NearAngle(float angle, float other) { return angle - 360 * std::round((angle - other) / 360); }

void Pose::Add(size_t clip, float seconds, float weight) {
    if (weight <= 0) return;
    const Bound& bound = m_Bound[clip];
    for (size_t i = 0; i < bound.slots.size(); i++) {
        Slot& slot = m_Slots[bound.slots[i]];
        float value = bound.clip->curves[i].curve.Evaluate(seconds);
        if (IsBlendable(slot.what)) {
            if (slot.what == Animated::Turn && slot.weight > 0) value = NearAngle(value, slot.sum / slot.weight);
            slot.sum += value * weight;
        } else if (weight > slot.heaviest) {
            slot.heaviest = weight;
            slot.sum = value;
        }
        slot.weight += weight;
    }
}

void Pose::EndLayer(float weight) {
    for (Slot& slot : m_Slots) {
        if (slot.weight == 0) continue;
        float part = std::min(slot.weight, 1.0f) * weight;
        if (!IsBlendable(slot.what)) {
            if (part >= 0.5f) slot.value = slot.sum;
        } else {
            float mixed = slot.sum / slot.weight;
            if (slot.what == Animated::Turn && part < 1) mixed = NearAngle(mixed, slot.value);
            slot.value = part < 1 ? Lerp(slot.value, mixed, part) : mixed;
        }
        slot.covered = true;
        slot.sum = slot.weight = slot.heaviest = 0;
    }
}

void Pose::RememberDistance(size_t clip, float seconds) {
    Begin();
    Add(clip, seconds, 1);
    EndLayer(1);
    for (const Property& property : m_Properties) {
        MovedObject::Numbers now = m_Objects[property.object].Read(property.what);
        for (size_t i = 0; i < NumbersOf(property.what); i++) {
            Slot& slot = m_Slots[property.first + i];
            float from = slot.what == Animated::Turn ? NearAngle(now[i], slot.value) : now[i];
            slot.distance = slot.covered && IsBlendable(slot.what) ? from - slot.value : 0;
        }
    }
}

void Pose::AddDistance(float part) {
    for (Slot& slot : m_Slots) slot.value += slot.distance * part;
}

void Pose::Write() {
    for (size_t p = 0; p < m_Properties.size(); p++) Write(m_Properties[p]);
}

// Activating or deactivating an object runs its steps, which may bind clips to this pose, so the write comes last.
void Pose::Write(Property property) {
    MovedObject object = m_Objects[property.object];
    std::span<Slot> slots(&m_Slots[property.first], NumbersOf(property.what));
    auto changes = [this](const Slot& slot) {
        return slot.covered || (slot.wasCovered && m_Unanimated == Unanimated::Resets);
    };
    auto changed = static_cast<size_t>(std::ranges::count_if(slots, changes));
    if (changed == 0) return;
    // A rotation is written as a whole; other channels that no clip animates keep their values.
    bool whole = changed == slots.size() || property.what == Animated::Turn;
    MovedObject::Numbers values = whole ? MovedObject::Numbers{} : object.Read(property.what);
    for (size_t i = 0; i < slots.size(); i++) {
        if (whole || changes(slots[i])) values[i] = slots[i].value;
        slots[i].wasCovered = slots[i].covered;
    }
    object.Write(property.what, values);
}

} // namespace engine
