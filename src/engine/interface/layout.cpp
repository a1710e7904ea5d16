#include "engine/interface/layout.h"

#include "engine/basics/scoped_value.h"
#include "engine/interface/element_search.h"

#include <climits>

namespace engine {

namespace {

constexpr int MaxRounds = 4; // of rebuilds that mark other layouts; the rest waits for the next frame

Refs<const SceneObject> g_Marked;
const SceneObject* g_Rebuilding = nullptr;
int64_t g_RebuildCount = 0;

// Returns the outermost object whose size or children may change when this one does.
const SceneObject& RootOf(const SceneObject& object) {
    const SceneObject* root = &object;
    while (root->Parent() && root->Parent()->Get<ILayoutGroup>()) root = root->Parent();
    return *root;
}

// Both walks go by index, because a component that is resized may add or remove children.
void Calculate(const SceneObject& object, Axis axis) {
    if (!object.Active()) return;
    for (size_t i = 0; i < object.Children().size(); i++) Calculate(*object.Child(i), axis);
    Notify<ILayoutElement>(object, [axis](ILayoutElement& element) { element.CalculateLayoutInput(axis); });
}

void Set(const SceneObject& object, Axis axis) {
    if (!object.Active()) return;
    auto set = [axis](ILayoutController& controller) { controller.SetLayout(axis); };
    Notify<ILayoutSelfController>(object, set);
    Notify<ILayoutGroup>(object, set);
    for (size_t i = 0; i < object.Children().size(); i++) Set(*object.Child(i), axis);
}

// The winning value among the layout elements of one object.
struct Winner {
    float value = 0;
    int priority = INT_MIN;

    void Offer(float offered, int offeredPriority) {
        if (offered < 0 || offeredPriority < priority) return;
        value = offeredPriority > priority ? offered : std::max(value, offered);
        priority = offeredPriority;
    }
};

} // namespace

void Layout::Mark(const SceneObject& object) {
    if (g_Rebuilding && object.IsBelow(*g_Rebuilding)) return; // the running rebuild caused it, and covers it
    const SceneObject& root = RootOf(object);
    if (root.Get<ILayoutController>() && !g_Marked.Contains(&root)) g_Marked.push_back(&root);
}

void Layout::RebuildNow(const SceneObject& root) {
    ScopedValue rebuilding(g_Rebuilding, &root);
    for (Axis axis : BothAxes) {
        Calculate(root, axis);
        Set(root, axis);
    }
    g_RebuildCount++;
}

void Layout::RebuildMarked() {
    for (int round = 0; round < MaxRounds && !g_Rebuilding && !g_Marked.empty(); round++) {
        Refs<const SceneObject> marked = std::exchange(g_Marked, {});
        for (Ref<const SceneObject> object : marked) {
            if (!object || !object->Active()) continue;
            auto covers = [&object](Ref<const SceneObject> other) {
                return other && other != object && object->IsBelow(*other);
            };
            if (std::ranges::none_of(marked, covers)) RebuildNow(RootOf(*object));
        }
    }
}

LayoutSize Layout::SizeOf(const SceneObject& object, Axis axis) {
    Winner min, preferred, flexible;
    Notify<ILayoutElement>(object, [&](const ILayoutElement& element) {
        LayoutSize size = element.GetLayoutSize(axis);
        min.Offer(size.min, element.LayoutPriority());
        preferred.Offer(size.preferred, element.LayoutPriority());
        flexible.Offer(size.flexible, element.LayoutPriority());
    });
    return {min.value, std::max(min.value, preferred.value), flexible.value};
}

int64_t Layout::RebuildCount() { return g_RebuildCount; }

} // namespace engine
