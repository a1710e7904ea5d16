#include "game/abilities/liquids/by_pass_liquid_container.h"

#include "engine/objects/component_class.h"
#include "game/world/objects/dynamic_object.h"

namespace game {

LiquidContainer* ByPassLiquidContainer::ParentContainer() const {
    ObjectBase* root = GetParentObject();
    SceneObject* place = root ? root->Host().Parent() : nullptr;
    auto* carrier = place ? dynamic_cast<DynamicObject*>(Misc::GetParentObject<ObjectBase>(*place)) : nullptr;
    return carrier ? carrier->Get<LiquidContainer>() : nullptr;
}

const LiquidContainer& ByPassLiquidContainer::Vessel() const {
    if (const LiquidContainer* parent = ParentContainer()) return *parent;
    return *this;
}

int ByPassLiquidContainer::ChangeLiquidLevel(int delta, LiquidContainer* source, Color color,
                                             bool ignoreDeltaForColor) {
    m_Source = source;
    LiquidContainer* parent = ParentContainer();
    return parent ? parent->ChangeLiquidLevel(delta, source, color, ignoreDeltaForColor) : delta;
}

int ByPassLiquidContainer::GetLiquidFillRate() const {
    LiquidContainer* parent = ParentContainer();
    return parent ? parent->GetLiquidFillRate() : 0;
}

// The funnel counts as held while its parent is.
bool ByPassLiquidContainer::MustGiveLiquid(LiquidContainer& receiver) {
    LiquidContainer* parent = ParentContainer();
    return parent && parent->IsPressed() && CanFlow(*this, receiver);
}

void ByPassLiquidContainer::EndPour() {
    LiquidContainer::EndPour();
    if (LiquidContainer* parent = ParentContainer()) parent->EndPour();
    m_Source = nullptr;
}

void ByPassLiquidContainer::EndToBePoured(LiquidContainer& giver) {
    if (LiquidContainer* parent = ParentContainer()) parent->EndToBePoured(giver);
    m_Source = nullptr;
}

COMPONENTS(ByPassLiquidContainer)

} // namespace game
