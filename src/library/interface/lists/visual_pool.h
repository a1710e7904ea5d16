#pragma once

#include "engine/objects/world.h"
#include "layers.h"

namespace library {

// Hands out active copies of a template under one parent, and keeps released ones there, inactive, for the next `Get`.
// The parent owns all copies.
template <class TVisual>
class VisualPool {
public:
    VisualPool(Ref<TVisual> visualTemplate, Ref<SceneObject> parent)
        : m_Template(visualTemplate)
        , m_Parent(parent) {}

    TVisual& Get() {
        Ref<TVisual> visual;
        for (; !visual && !m_Idle.empty(); m_Idle.pop_back()) visual = m_Idle.back();
        if (!visual) visual = &World::Copy(*m_Template, &*m_Parent);
        visual->Host().SetActive(true);
        return *visual;
    }
    void Release(const Ref<TVisual>& visual) {
        if (!visual) return;
        visual->Host().SetActive(false);
        m_Idle.push_back(visual);
    }

private:
    Ref<TVisual> m_Template;
    Ref<SceneObject> m_Parent;
    std::vector<Ref<TVisual>> m_Idle;
};

} // namespace library
