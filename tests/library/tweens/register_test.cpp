#include "engine/objects/component_class.h"
#include "engine/records/data_class.h"
#include "layers.h"

#include <gtest/gtest.h>

namespace library {

TEST(RegisterTweens, ScenesCanNameTheComponentsAndTheirFields) {
    std::pair<const char*, std::vector<const char*>> classes[] = {
        {"TweenLocalScale", {"method", "animationCurve", "callWhenFinished", "m_From", "m_To", "m_Transform"}},
        {"TweenPosition", {"m_From", "m_Type"}},
        {"TweenSpriteColor", {"from", "to", "mImage"}},
        {"TweenTransform", {"from", "to", "parentWhenFinished"}},
        {"ParticlesObjectSheduledDestructor", {"m_DestructAfterTime", "m_StopEmitionAfterTime"}},
        {"EnableOnVisible", {"m_Object", "m_PreInitialization"}},
    };
    for (auto& [name, fields] : classes) {
        const ComponentClass* known = FindComponentClass(name);
        ASSERT_TRUE(known) << name;
        for (const char* field : fields) EXPECT_TRUE(known->fields.Find(field)) << name << "." << field;
    }
    EXPECT_TRUE(FindDataClass("AnimatorValueRandomizer"));
}

} // namespace library
