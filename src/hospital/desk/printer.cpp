/*
 * Takes a sheet from tap to removal. A tap creates it, snaps it in with its colliders off and
 * starts the animation, whose end turns them on. Release makes the printer ready for the next tap.
 * The click collider is off for as long as a sheet is in the printer.
 */
#include "hospital/desk/printer.h"

#include "engine/objects/component_class.h"
#include "game/abilities/supplies/object_instance_creator.h"
#include "game/world/physics/bodies_below.h"
#include "hospital/desk/paper.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {

FIELDS(Printer, SnapperHolder, m_Animator, m_PaperCreator, m_ClickCollider, m_PrintSoundPlayer)

void Printer::FirstFrameStep() {
    m_Animator->SetAnimationEndMethod([this](bool) { OnSheetOut(); });
}

void Printer::PostLoad() {
    SnapperHolder::PostLoad();
    // A sheet that is already there was printed earlier, so the printer goes straight to its
    // waiting state, without a print sound.
    if (!GetAnySnappedSnapper()) return;
    m_ClickCollider->EnableBy(false, "");
    m_Animator->Play(true, true);
    OnSheetOut();
}

void Printer::ActionDown(Vector3 mousePosition, int index) {
    SnapperHolder::ActionDown(mousePosition, index);
    Paper* sheet = ExpectCreated<Paper>(m_PaperCreator->CreateObject());
    if (!sheet) return; // it has no template for its paper
    m_ClickCollider->EnableBy(false, "");
    m_Animator->PlayFromStart();
    m_PrintSoundPlayer.Play(&Host());
    // The colliders go off before the sheet is snapped in, so that it can't be grabbed while it is
    // still coming out.
    EnableColliders(sheet->Host(), false);
    FastSnap(*sheet);
    sheet->SetTextFill(1);
}

void Printer::OnSheetOut() const {
    // The holder may be empty when an animation ends, and then there is nothing to enable.
    if (Snapper* sheet = GetAnySnappedSnapper()) EnableColliders(sheet->Host(), true);
}

void Printer::Release(Snapper& snapper) {
    m_ClickCollider->EnableBy(true, "");
    m_Animator->Play(false, true);
    SnapperHolder::Release(snapper);
}

void Printer::EnableColliders(const SceneObject& sheet, bool enabled) const {
    EnableBodiesBelow(sheet, enabled, *this);
}

COMPONENTS(Printer)

} // namespace hospital
