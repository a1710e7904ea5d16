#pragma once

#include "library/core/log.h"
#include "library/interface/lists/dynamic_layout.h"
#include "library/interface/lists/visual_pool.h"

namespace library {

// The kinds of entries of a `DynamicLayout`. The usual ones are made by `WrappedItem<>::A`:
//
//     layout.Add(DynamicLayout::WrappedItem<>::A(name, m_Row, [](const std::string& name, Label& row, ITracker&) {
//         row.m_Text = name;
//     }));

// Takes space and shows nothing. Each object is an entry of its own, even beside an equal one.
class DynamicLayout::Spacing final : public IEntry {
public:
    explicit Spacing(Vector2 size)
        : size(size) {}

    const Vector2 size;

    Rectangle* InstantiateVisual(SceneObject&, ITracker&) override { return nullptr; }
    Vector2 anchorMin() const override { return {0.5f, 0.5f}; }
    Vector2 anchorMax() const override { return {0.5f, 0.5f}; }
    Vector2 rectSize() const override { return size; }
    std::any valueUntyped() const override { return size; }
    bool Equals(const IEntry& other) const override {
        const auto* spacing = dynamic_cast<const Spacing*>(&other);
        return spacing && (spacing->size - size).SquaredLength() < 1e-10f;
    }
    int32_t GetHashCode() const override { return HashOf(this); }
};

// Base class of the entries that are identified by a value, and take their anchors and size from a rectangle.
template <class A>
class ValueEntry : public DynamicLayout::IEntry {
public:
    ValueEntry(A value, const Component& shape)
        : value(std::move(value))
        , m_Shape(shape.Get<Rectangle>()) {}

    const A value;

    Vector2 anchorMin() const override { return m_Shape->AnchorMin(); }
    Vector2 anchorMax() const override { return m_Shape->AnchorMax(); }
    Vector2 rectSize() const override { return m_Shape->Size(); }
    std::any valueUntyped() const override { return value; }
    bool Equals(const IEntry& other) const override {
        return typeid(other) == typeid(*this) && Same(static_cast<const ValueEntry&>(other).value, value);
    }
    int32_t GetHashCode() const override { return HashOf(value); }

private:
    Ref<Rectangle> m_Shape;
};

// Fills a visual for a value, and registers what it subscribes to in the tracker.
template <class A, class TVisual>
using VisualSetup = std::function<void(const A& value, TVisual& visual, ITracker& tracker)>;

// Shows a new copy of a template each time it comes into view.
template <class A, class TVisual>
class DynamicLayout::WrappedItem final : public ValueEntry<A> {
public:
    WrappedItem(A value, Ref<TVisual> visualTemplate, VisualSetup<A, TVisual> setup)
        : ValueEntry<A>(std::move(value), *visualTemplate)
        , m_Template(visualTemplate)
        , m_Setup(std::move(setup)) {}

    Rectangle* InstantiateVisual(SceneObject& parent, ITracker& tracker) override {
        TVisual& visual = World::Copy(*m_Template, &parent);
        visual.Host().SetActive(true);
        World::Guard(visual, [&] { m_Setup(this->value, visual, tracker); });
        return visual.template Get<Rectangle>();
    }
    void DestroyVisual(const Ref<Rectangle>& rt) override {
        if (!rt) return;
        rt->Host().SetActive(false); // or it would be drawn once more, beneath its successor
        World::Destroy(&rt->Host());
    }

private:
    Ref<TVisual> m_Template;
    VisualSetup<A, TVisual> m_Setup;
};

// Borrows its visual from a pool, whose parent must be the layout's content.
template <class A, class TVisual>
class DynamicLayout::WrappedPooledItem final : public ValueEntry<A> {
public:
    WrappedPooledItem(A value, Ref<TVisual> visualTemplate, std::shared_ptr<VisualPool<TVisual>> pool,
                      VisualSetup<A, TVisual> setup, std::function<Vector2()> getCustomRectSize)
        : ValueEntry<A>(std::move(value), *visualTemplate)
        , m_Pool(std::move(pool))
        , m_Setup(std::move(setup))
        , m_GetCustomRectSize(std::move(getCustomRectSize)) {}

    Vector2 rectSize() const override {
        return m_GetCustomRectSize ? m_GetCustomRectSize() : ValueEntry<A>::rectSize();
    }
    Rectangle* InstantiateVisual(SceneObject&, ITracker& tracker) override {
        TVisual& visual = m_Pool->Get();
        try {
            m_Setup(this->value, visual, tracker);
        } catch (...) {
            Log::Exception(std::current_exception());
        }
        Track(tracker, [pool = m_Pool, borrowed = Ref(&visual)] { pool->Release(borrowed); });
        return visual.template Get<Rectangle>();
    }

private:
    std::shared_ptr<VisualPool<TVisual>> m_Pool;
    VisualSetup<A, TVisual> m_Setup;
    std::function<Vector2()> m_GetCustomRectSize;
};

// Places an object that exists already, and never makes or destroys anything.
template <class TVisual>
class DynamicLayout::WrappedItemTesting final : public ValueEntry<Ref<TVisual>> {
public:
    explicit WrappedItemTesting(Ref<TVisual> item)
        : ValueEntry<Ref<TVisual>>(item, *item) {}

    Rectangle* InstantiateVisual(SceneObject&, ITracker&) override { return this->value->template Get<Rectangle>(); }
};

template <>
class DynamicLayout::WrappedItem<void, void> {
public:
    template <class B, class TVisual, class Setup>
    static auto A(B value, const Ref<TVisual>& visualTemplate, Setup setup) {
        return std::make_shared<WrappedItem<B, TVisual>>(std::move(value), visualTemplate, std::move(setup));
    }
    // `getCustomRectSize` replaces the template's size in the placement; `setup` gives the visual that size.
    template <class B, class TVisual, class Setup>
    static auto A(B value, const Ref<TVisual>& visualTemplate, std::shared_ptr<VisualPool<TVisual>> pool, Setup setup,
                  std::function<Vector2()> getCustomRectSize = nullptr) {
        return std::make_shared<WrappedPooledItem<B, TVisual>>(std::move(value), visualTemplate, std::move(pool),
                                                               std::move(setup), std::move(getCustomRectSize));
    }
};

} // namespace library
