#pragma once

#include "engine/objects/component.h"

namespace engine {

// Fades its object and all descendants, and can make them ignore touches. Nested groups multiply.
class AlphaGroup final : public Component {
public:
    float m_Alpha = 1;
    bool m_TakesTouches = true; // false: touches pass through the whole group

    void Fields(FieldList&) override;
};

} // namespace engine
