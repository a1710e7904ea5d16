#include "engine/objects/component_class.h"
#include "library/core/advanced_scene_behaviour.h"

namespace hospital {

// Lists the hats and characters that an author wants to try together, and the pair chosen last. Data only.
class HATTEST_Manager final : public AdvancedSceneBehaviour {
public:
    void Fields(FieldList&) override;

private:
    std::vector<Ref<SceneObject>> m_Hats, m_Characters;
    int32_t m_ExCharacterIndex = 0, m_ExHatIndex = 0;
    Ref<SceneObject> m_ExCharacter, m_ExHat;
};

FIELDS(HATTEST_Manager, AdvancedSceneBehaviour, m_Hats, m_Characters, m_ExCharacterIndex, m_ExHatIndex, m_ExCharacter,
       m_ExHat)

COMPONENTS(HATTEST_Manager)

} // namespace hospital
