/*
 * Builds scene components from JSON text and checks what toggle elements, tweeners, callbacks and
 * eases do to a rig of scene objects. Most tests hold a table whose rows name a kind, its JSON
 * data and the values expected afterwards. The text is loaded into a button or a timeline on a
 * fresh rig, and Check runs it on a copy of that rig. ValuesOf flattens the object named Target
 * into a map of texts, so one comparison serves very different kinds. Effects outside Target, such
 * as a changed material asset or a layout rebuild, are tested directly.
 */
#include "engine/drawing/sprite_renderer.h"
#include "engine/interface/label.h"
#include "engine/interface/scroll_view.h"
#include "engine/motion/animator.h"
#include "engine/motion/particles.h"
#include "engine/play/member_texts.h"
#include "library/interface/buttons/ui_button.h"
#include "library/interface/toggles/special_elements.h"
#include "library/interface/toolkit_fixture.h"
#include "library/tweens/serialized/component_ease.h"
#include "library/tweens/serialized/glido_manager_v2.h"

#include <map>
#include <sstream>

namespace library {

namespace {

using Values = std::map<std::string, std::string>;

// Reads everything that an element could change on the rig's target.
Values ValuesOf(const SceneObject& rig) {
    // The rig must hold an object named Target with each component read below, because the results
    // of Find and Get are dereferenced without a test.
    SceneObject& target = *rig.Find("Target");
    Values values;
    for (Component* component : target.Components()) {
        // Keys begin with the class name, as in SpriteGraphic.m_Color.a. A second component of the
        // same class on Target would overwrite the values of the first.
        const std::string& name = component->GetClass().name;
        for (const auto& [path, text] : MemberTexts(component->GetClass().fields, component))
            values[name + "." + path] = text;
        // ToText writes flags as True and False, while MemberTexts writes them as true and false.
        // Rows must follow this: Mask.enabled=False, but Mask.m_ShowsGraphic=false.
        values[name + ".enabled"] = ToText(component->Enabled());
    }
    // Two-dimensional vectors are converted to Vector3 on the way in, so they get a z entry as
    // well, which the rows simply do not mention.
    auto put = [&values](const std::string& name, Vector3 v) {
        values[name + ".x"] = ToText(v.x), values[name + ".y"] = ToText(v.y), values[name + ".z"] = ToText(v.z);
    };
    const Rectangle& rectangle = *target.Get<Rectangle>();
    put("at", target.LocalPosition()), put("scale", target.LocalScale()), put("turn", target.LocalAngles());
    put("size", rectangle.Size()), put("anchored", rectangle.AnchoredPosition());
    put("anchorMin", rectangle.AnchorMin()), put("anchorMax", rectangle.AnchorMax());
    put("offsetMin", rectangle.OffsetMin()), put("offsetMax", rectangle.OffsetMax());
    put("scrolled", target.Get<ScrollView>()->NormalizedPosition());
    values["active"] = ToText(target.ActiveSelf());
    values["label"] = target.Get<Label>(In::Below)->m_Text;
    // The shown colour is recorded apart from the renderer's m_Color field, because a material
    // property can change the one and leave the other: the MaterialProperty row expects 0.2 here
    // and still 1 in the field.
    values["material.g"] = ToText(target.Get<SpriteRenderer>()->ShownColor().g);
    // From here on the values are states at run time, asked for through methods because the member
    // texts are not relied on to contain them.
    values["emitting"] = ToText(target.Get<Particles>()->IsPlaying());
    values["playing"] = ToText(target.Get<GlidoManagerV2>()->manager()->isPlaying());
    values["Count"] = ToText(target.Get<Animator>()->GetInt("Count"));
    values["On"] = ToText(target.Get<Animator>()->GetBool("On"));
    return values;
}

// One line of a table. `data` is JSON text: a bare value for a toggle element, but a list of
// members without braces for a timeline element. `expected` holds pairs separated by blanks, with
// names as ValuesOf makes them, so a value cannot itself contain a blank.
struct Row {
    std::string kind, data;
    std::string expected; // "at.x=1 at.y=2"
};

// Check needs nothing but a rig and something to run on it, so it serves buttons and timelines
// alike. RigWithTimeline and PlayHalf are for the tests that go through a GlidoManagerV2.
class Catalogue : public ToolkitTest {
protected:
    // Runs a copy of the rig. The original must not change.
    static void Check(SceneObject& original, const Row& row, const std::function<void(SceneObject&)>& run) {
        SCOPED_TRACE(row.kind);
        // Taken before the copy is made, so that a change to the original caused by the copying
        // itself would also show in the last comparison.
        Values before = ValuesOf(original);
        SceneObject& copy = World::Copy(original);
        run(copy);
        Values values = ValuesOf(copy);
        std::istringstream pairs(row.expected);
        // Skips blanks, reads a name up to the equals sign, then a value up to the next blank.
        // "at.x=1 at.y=2" gives at.x with 1, then at.y with 2; after that getline finds nothing
        // and the loop ends.
        for (std::string name, text; std::getline(pairs >> std::ws, name, '=') && pairs >> text;) {
            // Indexing the map with an unknown name would insert an empty text, which std::stof
            // cannot convert. A misspelt name therefore ends the check here, with the name in the
            // message.
            ASSERT_TRUE(values.contains(name)) << name;
            // The first character selects the comparison. True, tall and No7%s7 are compared as
            // text, while 0.3 and -50 are compared as numbers with a tolerance of 0.01.
            if (std::isalpha(text[0]))
                EXPECT_EQ(values[name], text) << name;
            else
                EXPECT_NEAR(std::stof(values[name]), std::stof(text), 0.01f) << name;
        }
        // Pairs such as anchored.y=0 can hold on an untouched rig, so at least one recorded value
        // must also differ from the start.
        EXPECT_NE(values, before);
        // Fails if the copy still refers to the objects of the original, since the run would then
        // have changed the original's Target.
        EXPECT_EQ(ValuesOf(original), before);
    }
    // Puts one element on the timeline of a new rig and returns the rig. `members` follows the
    // type after a comma, so it must not be empty. It is pasted in unchecked, which lets a caller
    // close the element and open a second one, as the callback test does.
    static SceneObject& RigWithTimeline(const std::string& kind, const std::string& members) {
        std::string element = R"({"$type": ")" + kind + R"(", )" + members + "}";
        return Set(*MakeRig().Get<GlidoManagerV2>(), R"({"_timeline": {"_elements": [{"_element": )" + element + "}]}}")
            .Host();
    }
    static void PlayHalf(SceneObject& rig) { rig.Get<GlidoManagerV2>()->setPercentageEditor(0.5f); }
};

// Each kind is tried twice, once listed directly among the button's states and once inside a
// DelegateToAnotherStateToggle. Both ways must lead to the same values.
TEST_F(Catalogue, EveryToggleElementWritesItsProperty) {
    const std::string color = "[0.1, 0.2, 0.3, 0.4]", animator = R"({"animator": "./Target", "parameterName": )";
    // Kinds whose target is more than a plain path to the object. Some need an object with a
    // parameter or property name, some take a list, and some name a component after a colon, as in
    // ./Target:Mask.
    const std::map<std::string, std::string> targets = {
        {"AnimatorParameterInt", animator + R"("Count"})"},
        {"AnimatorParameterBool", animator + R"("On"})"},
        {"MaterialProperty", R"({"spriteRenderer": "./Target", "propertyName": "_Color"})"},
        {"ToggleParticlesEmissions", R"(["./Target"])"},
        {"ToggleSceneObjects", R"(["./Target"])"},
        {"ToggleSceneBehaviour", R"("./Target:Mask")"},
        {"ToggleRenderer", R"("./Target:SpriteRenderer")"}};
    // Many rows also name a neighbouring value that must stay as it was. RectTransformSizeX with 7
    // must keep the height of 100, and RectTransformMinOffsetX with 5 must keep offsetMin.y at
    // -50. These numbers come from the rig, whose Target is 100 by 100 around anchors at 0.5.
    const Row rows[] = {
        {"LocalScale", "[2, 3, 4]", "scale.x=2 scale.y=3 scale.z=4"},
        {"GraphicColor", color, "SpriteGraphic.m_Color.a=0.4"},
        {"SpriteRendererColor", color, "SpriteRenderer.m_Color.b=0.3"},
        {"ParticleSystemColor", R"({"max": )" + color + "}", "Particles.m_StartColor.max.g=0.2"},
        {"AnchoredPositionX", "5", "anchored.x=5 anchored.y=0"},
        {"AnchoredPositionY", "5", "anchored.x=0 anchored.y=5"},
        {"LocalPosition2D", "[1, 2]", "at.x=1 at.y=2"},
        {"LocalRotation2D", "30", "turn.z=30"},
        {"RectTransformSimpleAnchorsX", "0.2", "anchorMin.x=0.2 anchorMax.x=0.2 anchorMax.y=0.5"},
        {"RectTransformSimpleAnchorsY", "0.2", "anchorMin.y=0.2 anchorMax.y=0.2 anchorMax.x=0.5"},
        {"RectTransformAnchorsX", "[0.1, 0.9]", "anchorMin.x=0.1 anchorMax.x=0.9"},
        {"RectTransformAnchorsY", "[0.1, 0.9]", "anchorMin.y=0.1 anchorMax.y=0.9"},
        {"RectTransformOffsets", "[1, 2, 3, 4]", "offsetMin.x=1 offsetMin.y=2 offsetMax.x=3 offsetMax.y=4"},
        {"RectTransformMinOffsetX", "5", "offsetMin.x=5 offsetMin.y=-50 offsetMax.x=50"},
        {"RectTransformMinOffsetY", "5", "offsetMin.y=5 offsetMin.x=-50"},
        {"RectTransformMaxOffsetX", "5", "offsetMax.x=5 offsetMax.y=50 offsetMin.x=-50"},
        {"RectTransformMaxOffsetY", "5", "offsetMax.y=5 offsetMax.x=50"},
        {"RectTransformPivotY", "0.1", "Rectangle.m_Pivot.y=0.1 Rectangle.m_Pivot.x=0.5"},
        {"RectTransformSizeX", "7", "size.x=7 size.y=100"},
        {"RectTransformSizeY", "7", "size.x=100 size.y=7"},
        {"RectTransformSize", "[7, 8]", "size.x=7 size.y=8"},
        {"CanvasGroupAlpha", "0.3", "AlphaGroup.m_Alpha=0.3"},
        {"AnimatorParameterInt", "3", "Count=3"},
        {"AnimatorParameterBool", "true", "On=True"},
        {"MaterialProperty", color, "material.g=0.2 SpriteRenderer.m_Color.g=1"},
        {"ImageSprite", R"("tall")", "SpriteGraphic.m_Sprite=tall"},
        {"ImagePixelsPerUnitMultiplier", "2", "SpriteGraphic.m_BorderDensity=2"},
        {"SpriteRendererSprite", R"("tall")", "SpriteRenderer.m_Sprite=tall"},
        {"ToggleParticleEmission", "false", "Particles.m_Emission=false"},
        {"ToggleParticlesEmissions", "false", "Particles.m_Emission=false"},
        {"ToggleShowMaskGraphic", "false", "Mask.m_ShowsGraphic=false"},
        {"ToggleSceneObject", "false", "active=False"},
        {"ToggleSceneObjects", "false", "active=False"},
        {"ToggleSceneBehaviour", "false", "Mask.enabled=False"},
        {"ToggleRenderer", "false", "SpriteRenderer.enabled=False"},
        {"RunTweenAction", R"("PlayForwards")", "playing=True"},
    };
    for (const Row& row : rows) {
        std::string target = targets.contains(row.kind) ? targets.at(row.kind) : R"("./Target")";
        // One value in the list is enough, because the test applies no state but Normal.
        std::string element = R"({"$type": "StateToggleElement.)" + row.kind + R"(", "_target": )" + target +
                              R"(, "_values": [)" + row.data + "]}";
        std::string group =
            R"({"$type": "StateToggleElement.DelegateToAnotherStateToggle", "_elements": [)" + element + "]}";
        for (const std::string& listed : {element, group}) {
            // A new rig for each form, so that nothing the first form did can make the second one
            // pass.
            SceneObject& rig =
                Set(*MakeRig().Get<UIButton>(), R"({"_states": {"_elements": [)" + listed + "]}}").Host();
            Check(rig, row, [](SceneObject& copy) { copy.Get<UIButton>()->Apply(UIButton::State::Normal); });
        }
    }
}

TEST_F(Catalogue, GradientsMixKeyByKey) {
    auto mix = StateToggleElement::ParticleSystemColor::LerpGradients;
    Gradient from({{{0, 0, 0, 1}, 0}}, {{1, 0}}), to({{{1, 0, 0, 1}, 0.5f}}, {{0, 1}});
    Gradient half = mix(0.5f, from, to);
    EXPECT_EQ(half.ColorKeys().at(0).color.r, 0.5f);
    EXPECT_EQ(half.ColorKeys().at(0).time, 0.25f);
    EXPECT_EQ(half.AlphaKeys().at(0).alpha, 0.5f);
    // One colour key against two leaves no pairs to mix. Already at 0.1 the first key has the full
    // green of 1 instead of 0.1.
    Gradient longer({{{0, 1, 0, 1}, 0}, {{0, 1, 0, 1}, 1}}, {{1, 0}});
    EXPECT_EQ(mix(0.1f, from, longer).ColorKeys().at(0).color.g, 1) << "with other numbers of keys, it jumps";
}

TEST_F(Catalogue, AnAnimatorParameterMustExistAndHaveTheElementsType) {
    auto* animator = MakeRig().Find("Target")->Get<Animator>();
    // Count has the type asked for and gives no error, which the empty text stands for. On exists
    // with another type and Gone does not exist, and the two need different messages.
    for (auto [name, fault] : {std::pair{"Count", ""},
                               {"On", "Parameter `On` is not of type `Int`"},
                               {"Gone", "Parameter `Gone` not found"}}) {
        auto errors = StateToggleElement::AnimatorParameterTarget{animator, name}.Validate(ParameterType::Int);
        EXPECT_EQ(errors.empty() ? "" : errors[0].message, fault);
    }
}

// At half the duration each value must be the mean of its start and end, so 0.2 and 0.4 give 0.3.
// A tweener for one axis must also leave the other axes alone, which several rows check.
TEST_F(Catalogue, EveryTweenerIsHalfwayAtHalfItsDuration) {
    const std::string one = R"("_start": 0.2, "_end": 0.4)", two = R"("_start": [0, 0.2], "_end": [0.2, 0.4])";
    const std::string three = R"("_start": [1, 2, 3], "_end": [3, 4, 5])", markers = R"("_start": "A", "_end": "B")";
    const std::string color = R"("_start": [0, 0, 0, 0], "_end": [0.2, 0.4, 0.6, 0.8])";
    // In the LocalRotation row the end quaternion (0, 0, 0.70711, 0.70711) is a turn of 90 degrees
    // about z, so halfway the angle is 45. The colour rows each look at one channel: green from 0
    // to 0.4 gives 0.2, and alpha from 0 to 0.8 gives 0.4.
    const Row rows[] = {
        {"PositionBetweenTargets", markers, "at.x=3 at.y=6 at.z=9"},
        {"PositionBetweenTargetsXY", markers, "at.x=3 at.y=6 at.z=0"},
        {"ScaleBetweenTargets", markers, "scale.x=3 scale.y=3"},
        {"RectSizeBetweenTargets", markers, "size.x=20 size.y=30"},
        {"ScrollRectNormalizedPosition", two, "scrolled.x=0.1 scrolled.y=0.3"},
        {"AnchoredPosition", two, "anchored.x=0.1 anchored.y=0.3"},
        {"AnchoredPositionX", one, "anchored.x=0.3 anchored.y=0"},
        {"AnchoredPositionY", one, "anchored.x=0 anchored.y=0.3"},
        {"PivotY", one, "Rectangle.m_Pivot.y=0.3"},
        {"RectTransformOffsetMin", two, "offsetMin.x=0.1 offsetMin.y=0.3 offsetMax.x=50"},
        {"RectTransformOffsetMax", two, "offsetMax.x=0.1 offsetMax.y=0.3 offsetMin.x=-50"},
        {"RectTransformSize", two, "size.x=0.1 size.y=0.3"},
        {"RectTransformSizeX", one, "size.x=0.3 size.y=100"},
        {"RectTransformSizeY", one, "size.x=100 size.y=0.3"},
        {"RectTransformSimpleAnchors", two, "anchorMin.x=0.1 anchorMax.x=0.1 anchorMin.y=0.3 anchorMax.y=0.3"},
        {"RectTransformSimpleAnchorsX", one, "anchorMin.x=0.3 anchorMax.x=0.3"},
        {"RectTransformSimpleAnchorsY", one, "anchorMin.y=0.3 anchorMax.y=0.3"},
        {"RectTransformAnchorsX", two, "anchorMin.x=0.1 anchorMax.x=0.3"},
        {"RectTransformAnchorsY", two, "anchorMin.y=0.1 anchorMax.y=0.3"},
        {"LocalPosition", three, "at.x=2 at.y=3 at.z=4"},
        {"LocalPositionXY", two, "at.x=0.1 at.y=0.3"},
        {"LocalPositionX", one, "at.x=0.3"},
        {"LocalPositionY", one, "at.y=0.3"},
        {"LocalPositionZ", one, "at.z=0.3"},
        {"LocalScale", three, "scale.x=2 scale.y=3 scale.z=4"},
        {"LocalScaleX", one, "scale.x=0.3 scale.y=1"},
        {"LocalScaleY", one, "scale.y=0.3 scale.x=1"},
        {"LocalScaleZ", one, "scale.z=0.3"},
        {"LocalRotation", R"("_start": [0, 0, 0, 1], "_end": [0, 0, 0.70711, 0.70711])", "turn.z=45"},
        {"LocalRotation2D", one, "turn.z=0.3"},
        {"LocalRotationX", one, "turn.x=0.3"},
        {"LocalRotationY", one, "turn.y=0.3"},
        {"LocalRotationZ", one, "turn.z=0.3"},
        {"ImageColor", color, "SpriteGraphic.m_Color.g=0.2"},
        {"GraphicColor", color, "SpriteGraphic.m_Color.b=0.3"},
        {"ImageAlpha", one, "SpriteGraphic.m_Color.a=0.3 SpriteGraphic.m_Color.r=1"},
        {"ImageFillAmount", one, "SpriteGraphic.m_FillAmount=0.3"},
        {"CanvasGroupAlpha", one, "AlphaGroup.m_Alpha=0.3"},
        {"SpriteRendererColor", color, "SpriteRenderer.m_Color.a=0.4"},
        {"SpriteRendererSizeX", one, "SpriteRenderer.m_Size.x=0.3 SpriteRenderer.m_Size.y=1"},
        {"SpriteRendererSizeY", one, "SpriteRenderer.m_Size.x=2 SpriteRenderer.m_Size.y=0.3"},
        {"AudioSourceVolume", one, "SoundSource.m_Volume=0.3"},
        {"TweenManager", R"("_timeScale": 2)", "AlphaGroup.m_Alpha=0.6"},
    };
    for (const Row& row : rows)
        Check(RigWithTimeline("tweeners." + row.kind, R"("_target": "Target", )" + row.data), row, PlayHalf);

    // This tweener writes to the material asset and not to the rig, so Check would find no change.
    // The asset is loaded by name and read instead: green is halfway from 0 to 0.4.
    PlayHalf(RigWithTimeline("tweeners.MaterialColor", R"("_target": "paint", )" + color));
    EXPECT_FLOAT_EQ(dynamic_cast<Material&>(*Resources::Load<DataAsset>("paint")).m_Color.g, 0.2f);

    SceneObject& rig = RigWithTimeline("tweeners.UpdateLayout", R"("_target": "A")");
    rig.Find("A")->Add(*FindComponentClass("VerticalLayoutGroup"));
    // Adding the group can itself mark a layout. Such marks are worked off before counting, so
    // that the single further rebuild below can come only from the tweener.
    Layout::RebuildMarked();
    int64_t rebuilds = Layout::RebuildCount();
    PlayHalf(rig);
    Layout::RebuildMarked();
    EXPECT_EQ(Layout::RebuildCount(), rebuilds + 1);
}

TEST_F(Catalogue, EveryCallbackActsWhenItIsPassed) {
    // The placeholder occurs twice and both must be filled in, while %s must stay as it is. The
    // range from 7 to 8 must always give 7, so its upper end is excluded.
    const std::string number = R"("_template": "No{0}%s{0}", "_range": {"min": 7, "max": 8})";
    // With a single sprite in the list, the random choice has a certain result.
    const std::string sprites = R"("_renderer": "Target", "_sprites": ["tall"])";
    // The three Enable callbacks are given no flag, and without one they are expected to switch
    // their target off.
    const Row rows[] = {
        {"EnableSceneObjectCallback", R"("_sceneObject": "Target")", "active=False"},
        {"EnableBehaviourCallback", R"("_behaviour": "Target:Mask")", "Mask.enabled=False"},
        {"EnableRendererCallback", R"("_renderer": "Target:SpriteRenderer")", "SpriteRenderer.enabled=False"},
        {"ChangeImageSprite", R"("_image": "Target", "_sprite": "tall")", "SpriteGraphic.m_Sprite=tall"},
        {"ParticleSystemPlay", R"("_particleSystems": ["Target"])", "emitting=True"},
        {"TweenManagerCallback", R"("_manager": "Target")", "playing=True"},
        {"RandomNumberInRangeEngineTextCallback", R"("_text": "Target", )" + number, "TextRenderer.m_Text=No7%s7"},
        {"RandomNumberInRangeTextCallback", R"("_text": "Content", )" + number, "label=No7%s7"},
        {"RandomSpriteInSpriteRendererCallback", sprites, "SpriteRenderer.m_Sprite=tall"},
        {"RandomSpriteInImageCallback", sprites, "SpriteGraphic.m_Sprite=tall"},
    };
    auto pass = [](SceneObject& rig) {
        rig.Get<GlidoManagerV2>()->timeline()->setRelativeTimePassed({0, 1, true, true});
    };
    // Adds a second element behind the callback. The text closes the callback's braces and opens a
    // tweeners.UpdateLayout, whose own braces RigWithTimeline then closes, so the timeline holds
    // the callback followed by a tweener.
    auto rigFor = [](const Row& row) -> SceneObject& {
        std::string wait = R"(}}, {"_element": {"$type": "tweeners.UpdateLayout", "_target": "A")";
        return RigWithTimeline(row.kind, row.data + wait);
    };
    for (int draw = 0; draw < 4; draw++) // some are random
        for (const Row& row : rows) Check(rigFor(row), row, pass);

    Row stop{"ParticleSystemStop", R"("_particleSystems": ["Target"])", "emitting=False"};
    SceneObject& rig = rigFor(stop);
    // Stopping can be seen only on particles that are playing. The original is started so that its
    // values say emitting=True before the run, and the copy is started again in the run, so the
    // test does not depend on playback being copied.
    rig.Get<Particles>(In::Below)->Play();
    Check(rig, stop, [&pass](SceneObject& copy) { copy.Get<Particles>(In::Below)->Play(), pass(copy); });
}

TEST_F(Catalogue, EveryEaseIsFoundByItsName) {
    using namespace Eases;
    // The order must be that of the names in SimpleSerializedEase, because names and functions are
    // matched by position alone.
    const std::vector<Ease> functions = {
        linear,       quadIn,      quadOut,       quadInOut, cubicIn,    cubicOut,  cubicInOut, quartIn,
        quartOut,     quartInOut,  quintIn,       quintOut,  quintInOut, sineIn,    sineOut,    sineInOut,
        circularIn,   circularOut, circularInOut, expoIn,    expoOut,    expoInOut, elasticIn,  elasticOut,
        elasticInOut, backIn,      backOut,       backInOut, bounceIn,   bounceOut, bounceInOut};
    constexpr float Time = 0.3f;
    std::vector<std::pair<std::string, float>> eases;
    // The arguments are evaluated before the pair is added, so eases.size() is the position of the
    // current name. Too many names make `at` throw, and too few are caught by the assertion after
    // the loop.
    for (const EnumName& ease : NamesOf<SimpleSerializedEase>())
        eases.emplace_back(R"("_simple": ")" + std::string(ease.name) + '"', functions.at(eases.size())(Time));
    ASSERT_EQ(eases.size(), functions.size());
    const std::string complex = R"("_isComplex": true, "_complex": {"$type": "ComplexEase_)";
    // The curve and the shake are left at their defaults. The default curve must return the time
    // itself. The default shake at 0.3 must give 0.3 * sin(0.3 * 0.3 * 20), which is about 0.292.
    eases.emplace_back(complex + R"(AnimationCurve"})", Time);
    eases.emplace_back(complex + R"(Punch", "_vibrato": 4})", punch(4, 1)(Time));
    eases.emplace_back(complex + R"(Shake"})", Time * std::sin(Time * Time * 20));

    // One component throughout: an edit must not leave the earlier ease in a cache.
    auto& manager = *MakeRig().Get<GlidoManagerV2>();
    for (const auto& [ease, expected] : eases) {
        // The tween has no start and ends at 1, and it must run from 0. The position x is then the
        // value of the ease itself and can be compared with the function directly.
        Set(manager,
            R"({"_timeline": {"_elements": [{"_element": {"$type": "tweeners.LocalPositionX", "_target": "Target", "_end": 1, "_ease": {)" +
                ease + "}}}]}}");
        // The edit is announced before the seek, as the same manager has already played the ease
        // of the previous round.
        manager.EditedStep();
        manager.setPercentageEditor(Time);
        EXPECT_NEAR(manager.Host().Find("Target")->LocalPosition().x, expected, 1e-4f) << ease;
    }

    // The same kinds of ease also exist as components. Here SerializedEase is given a pointer to
    // one, and must return the same function as the JSON form did.
    SceneObject& host = World::Create("Eases");
    EXPECT_FLOAT_EQ(SerializedEase(&Set(host.Add<Ease_Punch>(), R"({"_vibrato": 4})")).ease()(Time), punch(4, 1)(Time));
    EXPECT_NEAR(SerializedEase(&host.Add<Ease_AnimationCurve>()).ease()(Time), Time, 1e-4f);
}

} // namespace

} // namespace library
