#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

class PhysicsBody;

// A surface that sneezed germs stick to. It sits on the root of its body, which is of type Others.
class VirusInfectionWall final : public AdvancedSceneBehaviour {
public:
    SceneObject& GetHolder() const { return *m_EntityHolder; }
    PhysicsBody& GetBody() const { return *m_Body; }
    // Returns true while there is room for another germ. Germs on their way count.
    bool CanContaminate() const { return std::ssize(m_EntityHolder->Children()) < m_MaxChildCount; }
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_EntityHolder; // the germs' parent; it has no other children
    Ref<PhysicsBody> m_Body;
    int32_t m_MaxChildCount = 7;
};

} // namespace game
