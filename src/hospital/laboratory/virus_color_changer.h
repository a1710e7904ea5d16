#pragma once

#include "engine/drawing/line_renderer.h"
#include "engine/motion/particles.h"
#include "hospital/laboratory/virus_snapper_holder.h"

namespace hospital {

class VirusColorMicroSaveData final : public StateMicroSaveData {
public:
    uint32_t FrontColor = 0, ExplosionColorMin = 0, ExplosionColorMax = 0; // 0xAARRGGBB
    int32_t EnumColor = 0;
    RECORD(StateMicroSaveData, FrontColor, ExplosionColorMin, ExplosionColorMax, EnumColor)
};

// The vat, which gives a germ the colour of its liquid.
class VirusColorChanger final : public VirusSnapperHolder, public IPreSave {
public:
    // Starts to change the liquid's colour, and that of a germ in it.
    void ChangeColor(Color colorFront, VirusColorType colorEnum, Color explosionColorMin, Color explosionColorMax);
    bool CanColorizeSelf(VirusColorType color) const;
    bool CanColorizeVirus() const;
    void SetWaterColor(Color color);
    // Events of both change clips: the colours begin to blend, and the germ is done.
    void OnStart();
    void OnFinish();
    // Completes a change at once.
    void ResetProcess();

    void PlayEffects(Snapper& snapper) override;
    void EnableStep() override;
    void DisableStep() override { ResetProcess(); }
    void PreSave() override { ResetProcess(); }
    void PostLoad() override;
    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    void StartChange(const std::string& clip);
    Routine BlendWater();
    Routine StopWorkingSoon();

    Ref<Renderer> m_FrontWater; // a white picture of the liquid
    Ref<Particles> m_Bubbles, m_Steam;
    Ref<ClipPlayer> m_Animation;
    Ref<SceneObject> m_ExplosionPosition;
    AudioPlayer m_ChangeSoundPlayer, m_FinishSoundPlayer;
    VirusColorType m_ColorEnum = VirusColorType::Blue;
    Color m_ColorFront, m_ExplosionColorMin, m_ExplosionColorMax;
    RoutineHandle m_Blending, m_Stopping;
};

// A bottle above the vat, which pours its colour in at a touch.
class VirusColorChangerBottle final : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void EnableStep() override { HideStream(); }
    void Fields(FieldList&) override;

private:
    Routine FlowAnimation();
    // Returns a stream that is invisible from its first point up to `head`, a share of its length.
    Gradient CreateGradient(float head) const;
    void HideStream();

    Ref<VirusColorChanger> m_Changer;
    Color m_FrontColor, m_ExplosionColorMin, m_ExplosionColorMax;
    Ref<LineRenderer> m_LineRenderer; // the stream, from the vat up to the bottle
    float m_FlowDuration = 2.5f;      // seconds: the stream falls for one half, and stands for the other
    VirusColorType m_ColorType = VirusColorType::Blue;
    AudioPlayer m_FlowSoundPlayer;
};

} // namespace hospital
