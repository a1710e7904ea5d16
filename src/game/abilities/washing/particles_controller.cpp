#include "game/abilities/washing/particles_controller.h"

#include "engine/basics/time.h"
#include "engine/motion/particles.h"
#include "library/core/motion/animation_exts.h"

namespace game {

FIELDS(ParticlesController, InteractableObject, m_DisableTime)

void ParticlesController::Operations(OperationList& list) {
    InteractableObject::Operations(list);
    list.Add("Enable", &ParticlesController::EnableGently); // a call by name has one argument
}

void ParticlesController::Enable(bool e, bool silent) {
    StopRoutines();
    m_Time = -1;
    Run<Particles>([e](Particles& particles) {
        Misc::EnableEmission(particles, e);
        if (!e) return;
        Misc::EnableRenderer(particles, true);
        particles.Play();
    });
    if (e) return;
    if (silent) return HideParticles();
    m_Time = m_DisableTime;
    StartRoutine(HideLater());
}

// Deactivation has ended the routine.
void ParticlesController::EnableStep() {
    StopRoutines();
    if (m_Time > 0) StartRoutine(HideLater());
}

Routine ParticlesController::HideLater() {
    while ((m_Time -= Time::Delta()) > 0) co_yield NextFrame;
    HideParticles();
}

void ParticlesController::HideParticles() const {
    Run<Particles>([](Particles& particles) { Misc::EnableRenderer(particles, false); });
}

std::map<std::string, Color> ParticlesController::GetColors() const {
    std::map<std::string, Color> colors;
    Run<Particles>([&](Particles& particles) { colors[Host().Name()] = Misc::GetStartColor(particles); });
    return colors;
}

COMPONENTS(ParticlesController, BubblesController, Cream1Controller, SmellParticlesController, StinkParticlesController)

} // namespace game
