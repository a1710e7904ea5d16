/*
 * Lets a held object steer a rope. A press reaches the controller through an interactable object,
 * keeps the system awake and pins the atom; from then on each frame draws the atom towards the
 * controller's host, and the constraints pull the rest of the rope after it. A release undoes the
 * pin and the registration, so each press needs its release, or the rope can't fall asleep again.
 */
#include "game/abilities/ropes/verlet_controller.h"

#include "engine/basics/time.h"
#include "engine/data/document.h"
#include "engine/ground/ground.h"
#include "game/abilities/ropes/verlet_atom.h"
#include "game/abilities/ropes/verlet_system.h"
#include "library/core/transform_exts.h"

namespace game {

namespace {

// At 0.02 seconds per frame, the atom covers a fifth of the remaining distance in each frame.
constexpr float InterpolationSpeed = 10; // times the remaining distance, per second

struct VerletControllerSave {
    bool m_Position = false; // stored, not used
    Vector3 SavePosition;
    RECORD(NoBase, m_Position, SavePosition)
};

} // namespace

FIELDS(VerletController, VerletObject, m_A, m_System, m_Position)
FIELDS(PolygonLimitedVerletController, VerletController, m_Polygon, m_Mul, m_Lim)
FIELDS(VerletInteractableObject, InteractableObject, m_Controller)
FIELDS(MultipleVerletInteractableObject, InteractableObject, m_Controller)

VerletAtom* VerletController::GetAtom() const { return m_A.Get(); }

// Needs both m_System and m_A. The hash code identifies this controller among those pressed on the
// same system, so releasing one doesn't cancel the hold of another.
void VerletController::SetPressed(bool pressed) {
    m_System->RegisterControllerNotStandBy(pressed, HashCode());
    m_Position = pressed;
    m_A->SetHeld(pressed);
}

void VerletController::FrameStep() {
    if (!m_Position) return;
    // The clamp matters for frames longer than 0.1 seconds: the atom then lands on the host
    // instead of overshooting it.
    m_A->Position = Lerp(m_A->Position, Host().Position().XY(), Clamp01(Time::Delta() * InterpolationSpeed));
    // Without this, the pull would count as a displacement of the atom and carry on as speed.
    m_A->ResetVelocity();
}

// Stores the local position alone. Whether the controller is pressed isn't restored, and Load
// leaves the current press as it is.
std::string VerletController::Save() {
    return ToDocument(VerletControllerSave{.SavePosition = Host().LocalPosition()});
}

void VerletController::Load(const std::string& state) {
    Host().SetLocalPosition(FromDocument<VerletControllerSave>(state).SavePosition);
}

void VerletInteractableObject::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    // The jump comes before the press, so the hold begins with the object on the atom.
    SetWorldPosition2D(Host(), m_Controller->GetAtom()->Host().Position());
    m_Controller->SetPressed(true);
}

void VerletInteractableObject::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    m_Controller->SetPressed(false);
}

void MultipleVerletInteractableObject::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    for (Ref<VerletController> controller : m_Controller) controller->SetPressed(true);
}

void MultipleVerletInteractableObject::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    for (Ref<VerletController> controller : m_Controller) controller->SetPressed(false);
}

COMPONENTS(VerletController, PolygonLimitedVerletController, VerletInteractableObject, MultipleVerletInteractableObject)

} // namespace game
