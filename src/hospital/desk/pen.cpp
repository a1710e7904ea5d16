/*
 * Collects the sheets that the pressed pen touches and, as it moves, writes on all of them at
 * once. Collider events maintain the list, ActionStay uses it, and ActionUp empties it and
 * silences the loop.
 */
#include "hospital/desk/pen.h"

#include "engine/objects/component_class.h"
#include "hospital/desk/paper.h"

namespace hospital {
namespace {

constexpr float ShortestStroke = 0.05f; // units

} // namespace

FIELDS(Pen, InteractableObject, _writingSoundPlayer)

void Pen::FirstFrameStep() {
    _writingSoundPlayer.Play(&Host());
    _writingSoundPlayer.Pause(true);
}

void Pen::ActionStay(Vector3) {
    _papers.RemoveDead(); // another finger may have clipped a new sheet over one
    // The distance is measured from where the pen last wrote, so slow movement adds up: at 0.02
    // units a frame, the third frame reaches 0.06 and writes.
    bool writing = !_papers.empty() && (Host().Position() - _lastPosition).Length() > ShortestStroke;
    _writingSoundPlayer.Pause(!writing);
    if (!writing) return;
    _lastPosition = Host().Position();
    for (Ref<Paper> paper : _papers) paper->Write();
}

void Pen::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    _writingSoundPlayer.Pause(true);
    _papers.clear();
}

void Pen::ColliderEnters(PhysicsBody& p, PhysicsBody&) {
    auto* paper = p.GetRoot().Get<Paper>();
    if (paper && m_Pressed && !_papers.Contains(paper)) _papers.push_back(paper);
}

void Pen::ColliderExits(PhysicsBody& p, PhysicsBody&) {
    if (auto* paper = p.GetRoot().Get<Paper>()) _papers.Remove(paper);
}

COMPONENTS(Pen)

} // namespace hospital
