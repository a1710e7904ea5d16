#pragma once

#include "engine/interface/sprite_graphic.h"
#include "engine/objects/operations.h"
#include "library/interface/buttons/ui_button.h"
#include "library/interface/lists/dynamic_layout.h"
#include "library/reactive/read_only_list.h"
#include "library/tweens/serialized/glido_timeline.h"
#include "library/tweens/tween_manager.h"

namespace hospital {

// The components of tools/workshop. The samples do what a real screen's code would, and are meant to be copied from.

// Loads the scene that `--set scene=NAME` names, or else its own.
class WorkshopStart final : public Component {
public:
    std::string m_Scene;

    void CreationStep() override;
    void Fields(FieldList&) override;
};

// Gives the `UIButton` beside it an override and calls from data.
class SampleButton final : public Component {
public:
    bool m_Disabled = false, m_Alternative = false;
    WiredCalls m_OnClick;

    void CreationStep() override;
    void Fields(FieldList&) override;
};

// Fills its layout group with a sliding button for each page. The open page's button has the alternative look.
class SampleMenu final : public Component {
public:
    Ref<UIButtonWithText> m_Button; // a template
    Refs<SceneObject> m_Pages;

    void ShowOrHide() { m_Shown.value(!m_Shown.value()); }

    void FirstFrameStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    RxRef<bool> m_Shown{true};
    RxRef<Ref<SceneObject>> m_Open{Ref<SceneObject>()};
};

// Fills the `DynamicLayout` beside it with numbered entries.
class SampleList final : public Component {
public:
    Ref<Rectangle> m_Entry; // a template with a `Label` below it
    int32_t m_Count = 1000;
    std::vector<Vector2> m_Sizes; // if there are any, the entries are pooled and take these sizes in turn

    void FirstFrameStep() override;
    void Fields(FieldList&) override;
};

// Shows the first few of its sprites, each in a copy of a picture.
class SampleItems final : public Component {
public:
    Ref<SpriteGraphic> m_Item; // the copies become its siblings
    Refs<Sprite> m_Sprites;
    int32_t m_Count = 1;

    // Shows one more, or one again after the last.
    void Next();

    void FirstFrameStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    void Publish();

    RxRef<IReadOnlyList<Ref<Sprite>>> m_Shown{IReadOnlyList<Ref<Sprite>>()};
};

// Plays the `GlidoTimeline` beside it.
class SampleTimelinePlayer final : public Component {
public:
    void Resume(bool forwards);

    void Operations(OperationList&) override;

private:
    TweenManager::Handle m_Manager;
};

} // namespace hospital
