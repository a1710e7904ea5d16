#pragma once

#include "engine/records/gradient.h"
#include "game/world/objects/interactable_object.h"

#include <map>

namespace game {

// Switches the Particles on its host. Wired calls and clip events call "Enable" with 1 or 0.
class ParticlesController : public InteractableObject {
public:
    // Switching off stops the emission at once, and hides what still flies after m_DisableTime, or at once if `silent`.
    virtual void Enable(bool e, bool silent);
    // Returns the start colour of the Particles on its host, by the host's name.
    std::map<std::string, Color> GetColors() const;
    void EnableStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    void EnableGently(bool e) { Enable(e, false); }
    void HideParticles() const;
    Routine HideLater();

    float m_DisableTime = 3; // seconds
    float m_Time = -1;       // the seconds left of switching off
};

// These differ only in their class, by which other components and wired calls can find them.
class BubblesController final : public ParticlesController {};
class Cream1Controller final : public ParticlesController {};
class SmellParticlesController final : public ParticlesController {};
class StinkParticlesController final : public ParticlesController {};

} // namespace game
