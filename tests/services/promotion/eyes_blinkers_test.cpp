#include "services/content_test.h"

namespace services {

using Eyes = ContentTest;

TEST_F(Eyes, BlinkBrieflyAndShowOnePairAtATime) {
    WriteFile(DataFolder() / "content/templates/Owl.json", R"({"name": "Owl",
        "components": {"EyesBlinker": {"_eyesOpen": "./Open", "_eyesClosed": "./Closed"}},
        "children": [{"name": "Open"}, {"name": "Closed"}]})");
    Resources::Open({DataFolder() / "content"});
    SceneObject& owl = Copy("Owl");
    Frames(2);
    int closed = 0;
    for (int frame = 0; frame < 1200; frame++) {
        Frames(1);
        ASSERT_NE(owl.Find("Open")->Active(), owl.Find("Closed")->Active());
        closed += owl.Find("Closed")->Active();
    }
    EXPECT_GT(closed, 0);
    EXPECT_LT(closed, 300);
}

} // namespace services
