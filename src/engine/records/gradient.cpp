/*
 * Samples colour and alpha from two separate key lists and joins the results. SetKeys puts both
 * lists in time order, which the binary search in ValueAt relies on.
 */
#include "engine/records/gradient.h"

#include "engine/records/fields.h"

#include <algorithm>

namespace engine {

FIELDS(ColorKey, NoBase, color, time)
FIELDS(AlphaKey, NoBase, alpha, time)
FIELDS(Gradient, NoBase, m_Colors, m_Alphas, m_Mode)

Gradient::Gradient(std::vector<ColorKey> colors, std::vector<AlphaKey> alphas, GradientMode mode)
    : m_Mode(mode) {
    SetKeys(std::move(colors), std::move(alphas));
}

template <class Key>
static void Arrange(std::vector<Key>& keys) {
    for (Key& key : keys) key.time = Clamp01(key.time);
    // Stable, so keys that share a time keep their given order, which decides the values on either
    // side of a jump.
    std::ranges::stable_sort(keys, {}, &Key::time);
}

void Gradient::SetKeys(std::vector<ColorKey> colors, std::vector<AlphaKey> alphas) {
    m_Colors = std::move(colors);
    m_Alphas = std::move(alphas);
    Arrange(m_Colors);
    Arrange(m_Alphas);
}

template <class Key, class Value>
static Value ValueAt(const std::vector<Key>& keys, Value Key::*value, float time, GradientMode mode) {
    // Without keys, alpha is 1.
    if (keys.empty()) return Key{}.*value;
    auto next = std::ranges::lower_bound(keys, time, {}, &Key::time);
    if (next == keys.end()) return keys.back().*value;
    // The first key has none before it to blend from.
    if (next == keys.begin() || mode == GradientMode::Fixed) return (*next).*value;
    const Key& before = *(next - 1);
    // Never divides by zero, since before.time < time <= next->time. Keys at 0.2 and 0.6 give 0.25
    // at time 0.3.
    return Lerp(before.*value, (*next).*value, (time - before.time) / (next->time - before.time));
}

Color Gradient::Evaluate(float time) const {
    return ValueAt(m_Colors, &ColorKey::color, time, m_Mode)
        .WithAlpha(ValueAt(m_Alphas, &AlphaKey::alpha, time, m_Mode));
}

} // namespace engine
