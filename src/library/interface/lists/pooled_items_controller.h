#pragma once

#include "engine/objects/world.h"
#include "library/core/log.h"
#include "library/core/transform_exts.h"
#include "library/reactive/read_only_list.h"
#include "library/reactive/rx_val.h"
#include "library/reactive/subscribe.h"

namespace library {

// Keeps one copy of a template for each item of a reactive list. Every new list destroys all copies and makes new
// ones, so it suits short lists; `DynamicLayout` is for long ones. The tracker owns the arrangement.
namespace PooledItemsController {

// How to show one kind of item.
template <class TData>
struct EntryData {
    Action<> disableTemplate;
    std::function<void(const TData& item, ITracker& tracker)> setup; // registers all it makes in the tracker
};

// `setup` takes the item, the copy and a tracker. `example` only names the item type.
template <class TData, class TVisual, class Setup>
EntryData<TData> TemplateEntry(const TData& /*example*/, const Ref<TVisual>& visualTemplate, Ref<SceneObject> parent,
                               Setup setup) {
    return {[visualTemplate] { visualTemplate->Host().SetActive(false); },
            [=](const TData& item, ITracker& tracker) {
                TVisual& copy = World::Copy(*visualTemplate, parent.Get());
                copy.Host().SetActive(true);
                try {
                    setup(item, copy, tracker);
                } catch (...) {
                    Log::Exception(std::current_exception());
                }
                Track(tracker, [made = Ref<Component>(&copy)] {
                    if (made) made->Host().SetActive(false); // or it would be drawn once more, beside its successor
                    DestroySafeSceneObject(made);
                });
            }};
}

template <class TData, class TVisual, class Setup>
EntryData<TData> TemplateEntrySameParent(const TData& example, const Ref<TVisual>& visualTemplate, Setup setup) {
    return TemplateEntry(example, visualTemplate, visualTemplate->Host().Parent(), std::move(setup));
}

template <class TData>
using ListSetup = std::function<void(const IReadOnlyList<TData>& list, ITracker& tracker)>;

// An item whose set-up throws is logged, and the others go on. `additionalSetup` runs after the items of each list.
template <class TData>
void SetupSimpleItemsPoolOf1(const IRxVal<IReadOnlyList<TData>>& datasRx, const EntryData<TData>& template1,
                             ITracker& tracker, std::type_identity_t<ListSetup<TData>> additionalSetup = nullptr) {
    template1.disableTemplate();
    SubscribeWithSubTracker(datasRx, tracker, [=](const IReadOnlyList<TData>& list, ITracker& subTracker) {
        for (size_t i = 0; list && i < list->size(); i++) {
            try {
                template1.setup((*list)[i], subTracker);
            } catch (...) {
                Log::Exception(std::current_exception());
            }
        }
        if (additionalSetup) additionalSetup(list, subTracker);
    });
}

// Returns the item as one of several kinds, or none if it is of another.
template <class TData, class TKind>
using Extractor = std::type_identity_t<std::function<Option<TKind>(const TData&)>>;

template <class TData, class TKind>
struct Kind {
    Extractor<TData, TKind> extractor;
    EntryData<TKind> entry;

    bool TrySetup(const TData& item, ITracker& tracker) const {
        Option<TKind> value = extractor(item);
        if (value) entry.setup(*value, tracker);
        return value.isSome();
    }
};

// Shows each item as the first kind that accepts it. Logs an item that none accepts.
template <class TData, class... TKinds>
EntryData<TData> FirstOf(Kind<TData, TKinds>... kinds) {
    return {[=] { (kinds.entry.disableTemplate(), ...); },
            [=](const TData& item, ITracker& tracker) {
                if ((kinds.TrySetup(item, tracker) || ...)) return;
                std::string text = TextOrName(item), names;
                for (std::string name : {ReadableName(typeid(TKinds))...})
                    names += (names.empty() ? "`" : " or `") + name + "`";
                Log::Error("Unexpected data type: `" + (text.empty() ? "null" : text) + "`, should be: " + names);
            }};
}

template <class TData, class TData1, class TData2>
void SetupSimpleItemsPoolOf2(const IRxVal<IReadOnlyList<TData>>& datasRx, Extractor<TData, TData1> data1Extractor,
                             Extractor<TData, TData2> data2Extractor, const EntryData<TData1>& template1,
                             const EntryData<TData2>& template2, ITracker& tracker) {
    SetupSimpleItemsPoolOf1(
        datasRx,
        FirstOf(Kind<TData, TData1>{data1Extractor, template1}, Kind<TData, TData2>{data2Extractor, template2}),
        tracker);
}

template <class TData, class TData1, class TData2, class TData3, class TData4>
void SetupSimpleItemsPoolOf4(const IRxVal<IReadOnlyList<TData>>& datasRx, Extractor<TData, TData1> data1Extractor,
                             Extractor<TData, TData2> data2Extractor, Extractor<TData, TData3> data3Extractor,
                             Extractor<TData, TData4> data4Extractor, const EntryData<TData1>& template1,
                             const EntryData<TData2>& template2, const EntryData<TData3>& template3,
                             const EntryData<TData4>& template4, ITracker& tracker) {
    SetupSimpleItemsPoolOf1(
        datasRx,
        FirstOf(Kind<TData, TData1>{data1Extractor, template1}, Kind<TData, TData2>{data2Extractor, template2},
                Kind<TData, TData3>{data3Extractor, template3}, Kind<TData, TData4>{data4Extractor, template4}),
        tracker);
}

} // namespace PooledItemsController

} // namespace library
