#pragma once

#include "engine/objects/component.h"
#include "engine/records/gradient.h"
#include "layers.h"

namespace engine {
class Particles;
}

namespace game {

// Fits a splash to the width, in units, of the object that makes it.
class ParticleWidthByObjectBottom final : public Component {
public:
    Ref<Particles> m_Particles;
    bool m_ControllSize = true, m_ControllSpeed = true, m_ControllEmission = true;
    float m_EmissionMultiplicator = 16; // particles per unit of width

    // Sets the shape's radius, and each of the following that its flag allows.
    void SetWidth(float width);
    void SetEmmisionFactor(float width);
    void SetStartSize(float width);
    void SetStartSpeed(float width);
    // Plays the particles.
    void Init();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;
};

// Tints a splash.
class ParticleWidthWithColor final : public Component {
public:
    Ref<Particles> m_Particles;

    void SetColor(Color colour);
    void Fields(FieldList&) override;
    // Offers "SetColor" with a string such as "#9ad0da".
    void Operations(OperationList&) override;

private:
    void SetColorFromText(const std::string& text);
};

} // namespace game
