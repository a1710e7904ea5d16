#include "hospital/authoring/testing_manager.h"

#include "engine/objects/component_class.h"
#include "engine/touch/touches.h"
#include "game/characters/face/character_emotions.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "game/characters/health/vaccination_shield.h"
#include "game/world/drag/gui_dragging_placement_model.h"
#include "game/world/input/input_manager.h"
#include "game/world/objects/object_base.h"

namespace hospital {

namespace {

struct ExpressionKey {
    char key;
    ExpressionType type;
    CharacterEmotionsLoop loop = CharacterEmotionsLoop::NoLoop;
};

constexpr ExpressionKey Expressions[] = {{'1', ExpressionType::Null},
                                         {'2', ExpressionType::Positive},
                                         {'3', ExpressionType::Negative},
                                         {'4', ExpressionType::Talk, CharacterEmotionsLoop::LoopIncludingSound},
                                         {'5', ExpressionType::Drink, CharacterEmotionsLoop::LoopOnlyAnimation},
                                         {'6', ExpressionType::Open},
                                         {'7', ExpressionType::Eat}};
constexpr ExpressionKey Backgrounds[] = {{'8', ExpressionType::Suspend_Background},
                                         {'9', ExpressionType::Sick_Background},
                                         {'0', ExpressionType::Neutral_Background}};

void ApplyExpressionKeys(ObjectBase& object) {
    using Face = CharacterEmotionsBase;
    for (const ExpressionKey& entry : Expressions)
        if (Touches::KeyPressed(entry.key))
            object.Run<Face>([&](Face& face) { face.PlayEmotion(entry.type, entry.loop); });
    for (const ExpressionKey& entry : Backgrounds)
        if (Touches::KeyPressed(entry.key))
            object.Run<Face>([&](Face& face) { face.SetBackgroundEmotion(entry.type); });
}

void ApplyHealthKeys(ObjectBase& object) {
    using Health = CharacterVirusInfectionManager;
    constexpr VirusType Virus = VirusType::Orange;
    if (Touches::KeyPressed('U')) object.RunChilds<Health>([](Health& health) { health.Heal(Virus, true); });
    if (Touches::KeyPressed('H')) object.RunChilds<Health>([](Health& health) { health.Heal(Virus, false); });
    if (Touches::KeyPressed('I'))
        object.RunChilds<Health>([](Health& health) { health.ToggleProtection(Virus, true); });
    if (Touches::KeyPressed('J'))
        object.RunChilds<VirusVaccinationShield>([](VirusVaccinationShield& shield) { shield.Expire(); });
    if (Touches::KeyPressed('B')) object.RunChilds<Health>([](Health& health) { health.TryInfect(Virus, health); });
}

} // namespace

void TestingManager::FrameStep() {
    RememberDraggedObject();
    for (const Ref<ObjectBase>& object : m_LastTouchedObject) {
        if (!object) continue;
        ApplyExpressionKeys(*object);
        ApplyHealthKeys(*object);
    }
}

void TestingManager::RememberDraggedObject() {
    if (!InputManager::Instance) return;
    for (const auto& model : InputManager::Instance->GetPLacementModels()) {
        if (!dynamic_cast<InputObjForGUIDraggingPlacementModel*>(model.get())) continue;
        m_LastTouchedObject.clear();
        model->Run<ObjectBase>([this](ObjectBase& object) { m_LastTouchedObject.emplace_back(&object); });
    }
}

COMPONENTS(TestingManager)

} // namespace hospital
