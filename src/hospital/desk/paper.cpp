/*
 * Shows one text per sheet and reveals it through a material cutoff as the amount grows from 0 to
 * 1. ApplyState only stores type and amount, and PostLoad then makes them visible. The clip holder
 * swaps sheets in steps: Snap remembers the old sheet, and PlayEffects destroys it.
 */
#include "hospital/desk/paper.h"

#include "engine/basics/time.h"
#include "engine/drawing/material.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/maths/random.h"
#include "engine/objects/component_class.h"
#include "game/world/registry/project_misc.h"

namespace hospital {
namespace {

constexpr float SecondsToFill = 2;

} // namespace

FIELDS(Paper, Snapper, _paperTexts)

void Paper::PostLoad() {
    // A type restored from a save is kept; only -1 leads to a random choice. It must be settled
    // before SetTextFill, which leaves the material alone while the type is negative.
    if (_type == -1) _type = Random::Game().Between(0, static_cast<int>(_paperTexts.size()));
    int index = 0;
    for (Ref<SpriteRenderer> text : _paperTexts) text->Host().SetActive(index++ == _type);
    SetTextFill(_amount);
}

bool Paper::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const PaperMicroSaveData*>(&data);
    if (!state) return false;
    bool known = state->Type >= 0 && state->Type < static_cast<int>(_paperTexts.size());
    _type = known ? state->Type : -1; // a save may stem from a version with more texts
    _amount = state->Amount;
    return true;
}

StatePtr Paper::GetState() {
    auto state = std::make_shared<PaperMicroSaveData>();
    state->Type = _type;
    state->Amount = _amount;
    return state;
}

void Paper::SetPlacementOnSnaped(SnapperHolder& holder, SceneObject& spot, bool effect) {
    constexpr bool delayedZet = true; // it glides in front of the printer or the clipboard
    TakeSeat(holder, {spot, GetPositionOffset(holder), GetRotationOffset(holder), delayedZet}, effect);
}

void Paper::Write() {
    // At 60 frames a second each call adds 1/60 / 2, about 0.008, so a blank sheet takes some 120
    // calls to fill. A full one is left alone.
    if (_amount < 1) SetTextFill(Clamp01(_amount + Time::Delta() / SecondsToFill));
}

void Paper::SetTextFill(float amount) {
    _amount = amount;
    if (_type >= 0) _paperTexts[static_cast<size_t>(_type)]->OwnMaterial().SetFloat("_Cutoff", amount);
}

void PaperClipSH::Snap(Snapper& snapper) {
    // The old sheet has to be looked up before the base snaps the new one into the same spot,
    // index 0.
    snappedSnapper = GetAnySnappedSnapper();
    SnapperHolder::Snap(snapper);
}

void PaperClipSH::SnapSilent(Snapper& snapper) {
    SnapperHolder::SnapSilent(snapper);
    // The DynamicInteraction body stays enabled because the pen finds the sheet through it.
    snapper.RunChilds<PhysicsBody>([](PhysicsBody& body) {
        if (body.GetBodyType() != PhysicsBodyType::DynamicInteraction) body.EnableBy(false, "");
    });
}

void PaperClipSH::PlayEffects(Snapper& snapper) {
    SnapperHolder::PlayEffects(snapper);
    if (snappedSnapper) ProjectMisc::SafeDestroyObject(&snappedSnapper->Host());
}

COMPONENTS(Paper, PaperClipSH)
RECORDS(PaperMicroSaveData)

} // namespace hospital
