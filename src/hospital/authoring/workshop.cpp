#include "hospital/authoring/workshop.h"

#include "engine/basics/settings.h"
#include "engine/data/scene_load.h"
#include "engine/interface/label.h"
#include "library/interface/lists/layout_entries.h"
#include "library/interface/lists/pooled_items_controller.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "library/reactive/value_operators.h"
#include "services/menu/main_menu_buttons.h"

namespace hospital {

FIELDS(WorkshopStart, Component, NonEmpty(m_Scene))
FIELDS(SampleButton, Component, m_Disabled, m_Alternative, m_OnClick)
FIELDS(SampleMenu, Component, NonEmpty(m_Button), NonEmpty(m_Pages))
FIELDS(SampleList, Component, NonEmpty(m_Entry), m_Count, m_Sizes)
FIELDS(SampleItems, Component, NonEmpty(m_Item), NonEmpty(m_Sprites), m_Count)
OPERATIONS(SampleMenu, Component, ShowOrHide)
OPERATIONS(SampleItems, Component, Next)
OPERATIONS(SampleTimelinePlayer, Component, Resume)

void WorkshopStart::CreationStep() {
    const std::string& chosen = Settings::Text("scene");
    SceneLoads::Start(chosen.empty() ? m_Scene : chosen);
}

void SampleButton::CreationStep() {
    auto& button = Host().GetOrAdd<UIButton>();
    if (m_Alternative) button.SetStateOverrideToAlternativeState(true);
    button.Apply(m_Disabled ? UIButton::Data::Disabled : UIButton::Data([self = Ref(this)] { self->m_OnClick(); }),
                 AsDisposableTracker(*this));
}

void SampleMenu::FirstFrameStep() {
    m_Open.value(m_Pages[0]);
    for (Ref<SceneObject> page : m_Pages) {
        IRxVal<bool> isOpen = Map(AsVal(m_Open), [page](const Ref<SceneObject>& open) { return open == page; });
        Subscribe(isOpen, AsDisposableTracker(*this), [page](bool open) { page->SetActive(open); });
        UIButton& button = MainMenuButtons::SetupMainMenuUiElement(
            Host(), *m_Button->button(), [open = m_Open, page] { open.value(page); }, m_Shown, -1, Host());
        button.SetStateOverrideToAlternativeState(isOpen);
        button.Host().SetName("To" + page->Name());
        button.Get<UIButtonWithText>()->text()->m_Text = page->Name();
    }
}

void SampleList::FirstFrameStep() {
    auto& layout = Host().GetOrAdd<DynamicLayout>();
    auto pool = std::make_shared<VisualPool<Rectangle>>(m_Entry, &layout.scrollView()->m_Content->Host());
    auto fill = [](int32_t number, Rectangle& entry, ITracker&) {
        entry.Host().SetName("Entry%" + ToText(number));
        entry.Get<Label>(In::Below)->m_Text = ToText(number);
    };
    for (int32_t number = 1; number <= m_Count; number++) {
        if (m_Sizes.empty()) {
            layout.Add(DynamicLayout::WrappedItem<>::A(number, m_Entry, fill));
            continue;
        }
        Vector2 size = m_Sizes[static_cast<size_t>(number) % m_Sizes.size()];
        auto resizeAndFill = [fill, size](int32_t shown, Rectangle& entry, ITracker& tracker) {
            entry.SetSize(size);
            fill(shown, entry, tracker);
        };
        layout.Add(DynamicLayout::WrappedItem<>::A(number, m_Entry, pool, resizeAndFill, [size] { return size; }));
    }
}

void SampleItems::FirstFrameStep() {
    using namespace PooledItemsController;
    auto fill = [](const Ref<Sprite>& sprite, SpriteGraphic& item, ITracker&) { item.m_Sprite = sprite; };
    Publish();
    SetupSimpleItemsPoolOf1(AsVal(m_Shown), TemplateEntrySameParent(Ref<Sprite>(), m_Item, fill),
                            AsDisposableTracker(*this));
}

void SampleItems::Next() {
    m_Count = m_Count < std::ssize(m_Sprites) ? m_Count + 1 : 1;
    Publish();
}

void SampleItems::Publish() {
    std::vector<Ref<Sprite>> shown;
    for (const Ref<Sprite>& sprite : m_Sprites)
        if (std::ssize(shown) < m_Count) shown.push_back(sprite);
    m_Shown.value(ReadOnly(std::move(shown)));
}

void SampleTimelinePlayer::Resume(bool forwards) {
    if (!m_Manager)
        m_Manager = TweenManagerExts::managed(Host().GetOrAdd<GlidoTimeline>().timeline().timeline(), *this,
                                              TweenTime::OnUpdate);
    m_Manager->resume(forwards);
}

COMPONENTS(WorkshopStart, SampleButton, SampleMenu, SampleList, SampleItems, SampleTimelinePlayer)

} // namespace hospital
