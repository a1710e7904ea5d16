#pragma once

#include "engine/basics/event.h"
#include "engine/objects/component.h"
#include "layers.h"

#include <vector>

namespace game {

// One thing that could happen to a released object. Smaller depths are nearer to the child.
struct PostDragResolve {
    float Zet = 0;
    Action<> Delegate;
};

// Gathers what a released object's surroundings offer, and lets the nearest offer happen that nothing in front hides.
class PostDragResolver {
public:
    // A second offer of the same component replaces its first and keeps that one's place. Offers of physics bodies are
    // what hides: everything at or behind them is dropped.
    void AddPostDragAlternative(Component& c, float zet, Action<> d);
    void ResolvePostDrag();

private:
    struct Offer {
        Ref<Component> from;
        PostDragResolve resolve;
    };
    std::vector<Offer> m_PostDragAlternatives; // in the order of the first offers
};

} // namespace game
