#pragma once

#include "engine/interface/outlines.h"
#include "engine/interface/scroll_view.h"
#include "engine/records/archive.h"
#include "library/reactive/trackers.h"
#include "library/values/option.h"

#include <any>

namespace library {

// Lays out a long list in the content of a scroll view, and keeps visuals only for the entries that meet the viewport.
// Changes mark it dirty; it rebuilds once, after the frame steps. The content's pivot must be its upper left corner,
// and each visual's pivot its centre. The kinds of entries are in layout_entries.h, the placements in placements.h.
class DynamicLayout final : public Component, public TakesResize, public DrawsOutlines {
public:
    class IEntry;
    class IPlacementLogic;
    class Spacing;
    template <class A = void, class TVisual = void>
    class WrappedItem;
    template <class A, class TVisual>
    class WrappedPooledItem;
    template <class TVisual>
    class WrappedItemTesting;

    // An entry with its state.
    struct Entry {
        struct Visible {
            Ref<Rectangle> visual;                      // null for a `Spacing`
            std::shared_ptr<DisposableTracker> tracker; // owns the visual
        };
        std::shared_ptr<IEntry> entry;
        Option<Visible> maybeVisible;
        Rect rect; // as of the last rebuild: from the content's upper left corner, with y growing downwards
        bool removed = false;
    };
    // Compares entries by their own equality.
    struct Key {
        std::shared_ptr<IEntry> entry;

        bool operator==(const Key& other) const;
        int32_t GetHashCode() const;
    };
    using EntryMap = OrderedMap<Key, std::shared_ptr<Entry>>;
    using Filter = std::function<bool(const IEntry&)>;

    DynamicLayout();

    // An equal entry is replaced in its place. Otherwise the entry takes the place that was freed last, or goes last.
    void Add(const std::shared_ptr<IEntry>& entry);
    void Remove(const std::shared_ptr<IEntry>& entry);
    void Clear();
    const EntryMap& Entries() const { return entries; }

    void SetDirty() { isDirty = true; }
    void OnChange() { SetDirty(); }
    // Rebuilds at once.
    void UpdateEntries();

    // These return the normalized position that centres the first matching entry, as far as the content allows. With
    // `considerRectFullyVisibleIfItsTopIsVisible`, an entry on the first screen gives the top.
    Option<float> FindNormalizedHorizontalPosition(const Filter& filter);
    Option<float> FindNormalizedVerticalPosition(const Filter& filter, bool considerRectFullyVisibleIfItsTopIsVisible);
    float FindNormalizedVerticalPosition(Rect rect, bool considerRectFullyVisibleIfItsTopIsVisible);

    float spacingX() const { return _spacingX; }
    float spacingY() const { return _spacingY; }
    void spacingX(float gap) { _spacingX = gap, SetDirty(); }
    void spacingY(float gap) { _spacingY = gap, SetDirty(); }
    float paddingLeft() const { return _paddingLeft; }
    float paddingRight() const { return _paddingRight; }
    float paddingTop() const { return _paddingTop; }
    float paddingBottom() const { return _paddingBottom; }
    const Ref<ScrollView>& scrollView() const { return _scrollView; }
    Vector2 normalizedPosition() const { return _scrollView ? _scrollView->NormalizedPosition() : Vector2(); }
    // Returns the tracker that is disposed with the layout's object.
    ITracker& tracker();
    // For authors. Lists the entries' rectangles.
    std::string editor_preview() const;

    void CreationStep() override;
    void LateFrameStep() override { RebuildIfDirty(); }
    void EditedStep() override { SetDirty(); }
    void OnResize() override { SetDirty(); }
    void DrawOutlines(Outlines& outlines) const override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    void RebuildIfDirty();
    void Show(Entry& state);
    void Hide(Entry& state);
    void Drop(Entry& state);
    Option<Rect> FindRect(const Filter& filter);
    float CenteredPosition(const Rect& rect, Axis axis) const;

    Ref<ScrollView> _scrollView;
    std::shared_ptr<IPlacementLogic> _placementLogic;
    float _spacingX = 0, _spacingY = 0;
    float _paddingLeft = 0, _paddingRight = 0, _paddingTop = 0, _paddingBottom = 0;

    bool isDirty = false;
    EntryMap entries;
    Ref<ITracker> _tracker;
};

class DynamicLayout::IEntry {
public:
    virtual ~IEntry() = default;

    // Makes or fetches the visual, and registers all that belongs to it in the tracker. May return null.
    virtual Rectangle* InstantiateVisual(SceneObject& parent, ITracker& tracker) = 0;
    virtual void DestroyVisual(const Ref<Rectangle>& /*rt*/) {}

    virtual Vector2 anchorMin() const = 0;
    virtual Vector2 anchorMax() const = 0;
    virtual Vector2 rectSize() const = 0;
    virtual std::any valueUntyped() const = 0;
    // An entry that extends across the direction of scrolling takes a whole row or column.
    virtual bool extendHorizontaly() const { return anchorMin().x == 0 && anchorMax().x == 1; }
    virtual bool extendVerticaly() const { return anchorMin().y == 0 && anchorMax().y == 1; }
    bool Extends(Axis axis) const { return axis == Axis::Horizontal ? extendHorizontaly() : extendVerticaly(); }

    virtual bool Equals(const IEntry& other) const = 0;
    virtual int32_t GetHashCode() const = 0;
};

class DynamicLayout::IPlacementLogic : public Data {
public:
    class Simple;
    class PackRects;
    class Masonry;
    using Items = std::vector<std::shared_ptr<Entry>>;

    // These write the `rect` of each item that they place and append the item to `listToPopulate`. They return the
    // content's height or width, with the paddings. `availableViewportSize` is without the paddings.
    virtual float PlaceVertical(const DynamicLayout& l, Vector2 availableViewportSize, const Items& items,
                                Items& listToPopulate) const = 0;
    virtual float PlaceHorizontal(const DynamicLayout& l, Vector2 availableViewportSize, const Items& items,
                                  Items& listToPopulate) const = 0;
};

} // namespace library
