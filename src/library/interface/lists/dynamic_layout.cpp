/*
 * Keeps a list of entries and creates visuals only for those that touch the scroll view's window.
 * Adding, dropping and scrolling just mark the layout dirty; UpdateEntries then lets the placement
 * logic give the entries their rectangles, sizes the content, and shows or hides each placed
 * entry. Each visual has a child tracker, whose disposal destroys it, whether it is hidden or the
 * whole component's tracker ends. Rectangles are measured downwards from the content's top, so y
 * is negated wherever they meet scene positions. The search methods rebuild first if needed, and
 * turn a rectangle into a scroll position.
 */
#include "library/interface/lists/dynamic_layout.h"

#include "engine/objects/scene_object.h"
#include "library/core/floats.h"
#include "library/core/pools.h"
#include "library/interface/lists/placements.h"
#include "library/reactive/scene_object_dispose_tracker.h"

#include <cstdio>

namespace library {

FIELDS(DynamicLayout, Component, NonEmpty(_scrollView), _placementLogic, _spacingX, _spacingY, _paddingLeft,
       _paddingRight, _paddingTop, _paddingBottom)
OPERATIONS(DynamicLayout, Component, editor_preview, UpdateEntries)

namespace {

constexpr Color ViewportOutline{0, 0, 1, 1}, ContentOutline{1, 0, 1, 1};
constexpr Color ShownOutline{0, 1, 0, 1}, HiddenOutline{1, 0, 0, 1};

std::string RectText(const Rect& rect) {
    char text[256];
    std::snprintf(text, sizeof text, "(x:%.2f, y:%.2f, width:%.2f, height:%.2f)", rect.x, rect.y, rect.width,
                  rect.height);
    return text;
}

} // namespace

bool DynamicLayout::Key::operator==(const Key& other) const {
    // Comparing the hashes first spares the call to Equals for most unequal entries.
    return GetHashCode() == other.GetHashCode() && entry->Equals(*other.entry);
}
int32_t DynamicLayout::Key::GetHashCode() const { return entry->GetHashCode(); }

DynamicLayout::DynamicLayout()
    : _placementLogic(std::make_shared<IPlacementLogic::Simple>()) {}

ITracker& DynamicLayout::tracker() {
    if (!_tracker) _tracker = &AsDisposableTracker(*this);
    return *_tracker;
}

void DynamicLayout::CreationStep() {
    Clear();
    Action<Vector2> onScroll = [self = Ref(this)](Vector2) {
        // Scrolling changes which entries are in the window, so it needs a new pass.
        if (self) self->SetDirty();
    };
    _scrollView->m_Changed += onScroll;
    // Captures the same action that was added, so that this handler is the one taken off again.
    Track(tracker(), [view = _scrollView, onScroll] {
        if (view) view->m_Changed -= onScroll;
    });
}

// ---- entries

void DynamicLayout::Add(const std::shared_ptr<IEntry>& entry) {
    // An equal entry is replaced, and the old state is dropped after the new one is in the list,
    // so its visual doesn't linger.
    auto old = std::exchange(entries[{entry}], std::make_shared<Entry>(Entry{.entry = entry}));
    if (old) Drop(*old);
    SetDirty();
}

void DynamicLayout::Remove(const std::shared_ptr<IEntry>& entry) {
    const auto* found = entries.Find({entry});
    if (!found) return;
    // Holds the state beyond its removal from the list, as Drop still needs it.
    std::shared_ptr<Entry> state = *found;
    entries.Remove({entry});
    Drop(*state);
}

void DynamicLayout::Clear() {
    // Empties the list before dropping anything, so code called while a visual is destroyed
    // already finds the entries gone.
    for (const auto& [key, state] : std::exchange(entries, {})) Drop(*state);
}

void DynamicLayout::Drop(Entry& state) {
    // UpdateEntries may be working on a copy that still holds this state; the flag tells it not to
    // show the entry.
    state.removed = true;
    Hide(state);
    SetDirty();
}

void DynamicLayout::Show(Entry& state) {
    auto child = std::make_shared<DisposableTracker>(CallerData::Here("UpdateEntries"));
    // Ties the visual to the component's tracker before it is made, so that it ends with the
    // component at the latest.
    tracker().Track(child);
    Ref<Rectangle> visual = state.entry->InstantiateVisual(_scrollView->m_Content->Host(), *child);
    state.maybeVisible = Some::a(Entry::Visible{visual, child});
    Track(*child, [host = Ref(&Host()), entry = state.entry, visual] {
        if (host) entry->DestroyVisual(visual);
    });
    // If the entry was removed while its visual was being made, Hide found nothing to hide then,
    // so it has to run again now.
    if (state.removed) Hide(state); // by its own set-up
}

void DynamicLayout::Hide(Entry& state) {
    if (!state.maybeVisible) return;
    // Clears the field before disposing, so a nested call to Hide returns at once.
    auto child = (*std::exchange(state.maybeVisible, None::_)).tracker;
    child->Dispose();
    // Without this, the component's tracker would collect a spent child each time an entry scrolls
    // out. The field is used directly because the accessor would create a tracker.
    if (_tracker) _tracker->Untrack(child);
}

// ---- rebuilding

void DynamicLayout::RebuildIfDirty() {
    if (isDirty) UpdateEntries();
}

// Works on a copy of the list, because the set-up of a visual may add and remove entries.
void DynamicLayout::UpdateEntries() {
    // Cleared before the work, so that changes made by a visual's set-up mark the layout dirty
    // again for another pass.
    isDirty = false;
    if (!_placementLogic) ThrowNullReference();
    auto items = StackPool<std::shared_ptr<Entry>>::Get(), placed = StackPool<std::shared_ptr<Entry>>::Get();
    for (const auto& [key, state] : entries) items->push_back(state);

    bool horizontal = _scrollView->m_Horizontal;
    Axis axis = horizontal ? Axis::Horizontal : Axis::Vertical, across = OtherAxis(axis);
    Vector2 viewport = _scrollView->Viewport().Size();
    Vector2 available = viewport - Vector2{_paddingLeft + _paddingRight, _paddingTop + _paddingBottom};
    float extent = horizontal ? _placementLogic->PlaceHorizontal(*this, available, *items, *placed)
                              : _placementLogic->PlaceVertical(*this, available, *items, *placed);
    _scrollView->m_Content->SetSize(axis, extent);

    float position = _scrollView->NormalizedAlong(axis), window = Along(viewport, axis);
    // The vertical scroll position is 1 at the top, hence the reversal. With an extent of 1000, a
    // window of 200 and a vertical position of 0.75, the offset is 800 * 0.25 = 200, so the window
    // covers 200 to 400.
    float offset = (extent - window) * (horizontal ? position : 1 - position);
    for (const auto& state : *placed) {
        const Rect& rect = state->rect;
        // An entry that just touches the window's edge still counts as visible.
        if (state->removed || Along(rect.Max(), axis) < offset || Along(rect.Min(), axis) > offset + window) {
            Hide(*state);
            continue;
        }
        if (!state->maybeVisible) Show(*state);
        // Show may have hidden the entry again, so the visual can be missing even here.
        Ref<Rectangle> visual = state->maybeVisible ? (*state->maybeVisible).visual : nullptr;
        if (!visual) continue;
        if (state->entry->Extends(across)) visual->SetSize(across, Along(available, across));
        visual->Host().SetLocalPosition({rect.Center().x, -rect.Center().y, 0});
    }
}

// ---- finding

Option<Rect> DynamicLayout::FindRect(const Filter& filter) {
    // Brings the rectangles up to date before they are read. The first match in the list's order
    // wins.
    RebuildIfDirty();
    for (const auto& [key, state] : entries)
        if (filter(*state->entry)) return Some::a(state->rect);
    return None::_;
}

// Returns 0 at the content's left or upper end.
float DynamicLayout::CenteredPosition(const Rect& rect, Axis axis) const {
    float half = Along(_scrollView->Viewport().Size(), axis) / 2, content = Along(_scrollView->m_Content->Size(), axis);
    // Finds the scroll position that centres the rectangle. With a viewport of 200 and content of
    // 1000, centres from 100 to 900 map to 0 to 1, so 500 gives 0.5, and a centre at 50 is clamped
    // to 0.
    return RemapClamped(Along(rect.Center(), axis), half, content - half, 0, 1);
}

Option<float> DynamicLayout::FindNormalizedHorizontalPosition(const Filter& filter) {
    return FindRect(filter).Map([this](const Rect& rect) { return CenteredPosition(rect, Axis::Horizontal); });
}

Option<float> DynamicLayout::FindNormalizedVerticalPosition(const Filter& filter, bool topSuffices) {
    return FindRect(filter).Map([&](const Rect& rect) { return FindNormalizedVerticalPosition(rect, topSuffices); });
}

float DynamicLayout::FindNormalizedVerticalPosition(Rect rect, bool topSuffices) {
    RebuildIfDirty();
    // A rectangle that ends within the first viewport height is already visible at the top, so the
    // list need not centre it.
    if (topSuffices && rect.Max().y < _scrollView->Viewport().Size().y) return 1;
    return 1 - CenteredPosition(rect, Axis::Vertical);
}

// ---- for authors

std::string DynamicLayout::editor_preview() const {
    std::string text = "width=" + ToText(_scrollView->m_Content->Size().x) + "\ntotal=" + ToText(entries.Size()) + "\n";
    for (const char* separator = ""; const auto& [key, state] : entries)
        text +=
            std::exchange(separator, "\n") + RectText(state->rect) + (state->entry->extendHorizontaly() ? "-exH" : "");
    return text;
}

void DynamicLayout::DrawOutlines(Outlines& outlines) const {
    if (!_scrollView || !_scrollView->m_Content) return;
    const Rectangle &viewport = _scrollView->Viewport(), &content = *_scrollView->m_Content;
    outlines.Frame(viewport.Host(), viewport.Area(), ViewportOutline);
    outlines.Frame(content.Host(), content.Area(), ContentOutline);
    for (const auto& [key, state] : entries) {
        const Rect& rect = state->rect;
        // The frame starts at the lower edge: y 10 with height 20 becomes -30.
        outlines.Frame(content.Host(), {rect.x, -rect.Max().y, rect.width, rect.height},
                       state->maybeVisible ? ShownOutline : HiddenOutline);
    }
}

COMPONENTS(DynamicLayout)

} // namespace library
