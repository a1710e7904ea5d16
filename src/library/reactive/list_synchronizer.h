#pragma once

#include "library/core/log.h"
#include "library/reactive/read_only_list.h"
#include "library/reactive/value_operators.h"
#include "library/values/key_value.h"

namespace library {

// Keeps one instance, a view or a scene object, for each item of a changing list. A subclass supplies the list, and
// creates, updates and disposes the instances. It must live at least as long as the tracker passed to `Initialize`.
template <class TItemData, class TItemInstance>
class ListSynchronizer : public Object {
public:
    using Pair = KeyValue<TItemData, TItemInstance>;

    // Returns the items with their instances: the retained ones in their old order, then the new ones in the data's
    // order. Creates the first instances in this call; the last ones are disposed with the tracker.
    IRxVal<IReadOnlyList<Pair>> Initialize(ITracker& tracker) {
        auto activeItems = std::make_shared<std::vector<Pair>>();
        Ref<ListSynchronizer> self = this;
        Track(tracker, [self, activeItems] {
            for (const Pair& pair : std::exchange(*activeItems, {})) self->DisposeOfItemInstance(pair.key, pair.value);
        });
        return Map(itemsRx(), [self, activeItems](const IReadOnlyList<TItemData>& items) {
            self->Synchronise(items ? *items : std::vector<TItemData>(), *activeItems);
            return ReadOnly(*activeItems);
        });
    }

protected:
    virtual IRxVal<IReadOnlyList<TItemData>> itemsRx() = 0;
    // Returns an empty option if the item can't have an instance now; it is tried again at the next change.
    virtual Option<TItemInstance> InitializeItemInstance(const TItemData& item) = 0;
    // Returns the instance to keep for an item that is still listed: the same or another. An empty option drops the
    // instance without disposing it.
    virtual Option<TItemInstance> UpdateItemInstance(const TItemData& item, const TItemInstance& instantiatedItem) = 0;
    virtual void DisposeOfItemInstance(const TItemData& item, const TItemInstance& instantiatedItem) = 0;

private:
    // After an exception, `activeItems` holds the instances that are still alive.
    void Synchronise(const std::vector<TItemData>& items, std::vector<Pair>& activeItems) {
        OrderedMap<TItemData, const TItemData*> missing;
        for (const TItemData& item : items)
            if (!missing.Add(item, &item))
                Log::Error("ListSynchronizer: the list names an item twice, the first one counts");
        for (size_t i = 0; i < activeItems.size();) {
            Pair pair = activeItems[i];
            auto remove = [&] { activeItems.erase(activeItems.begin() + static_cast<std::ptrdiff_t>(i)); };
            if (const TItemData** listed = missing.Find(pair.key)) {
                pair.key = **listed; // equal to the old key, but may carry new data
                missing.Remove(pair.key);
                auto kept = UpdateItemInstance(pair.key, pair.value);
                if (kept)
                    activeItems[i++] = {pair.key, *kept};
                else
                    remove();
            } else {
                remove();
                DisposeOfItemInstance(pair.key, pair.value);
            }
        }
        for (const auto& [key, item] : missing)
            if (auto made = InitializeItemInstance(*item)) activeItems.push_back({*item, *made});
    }
};

} // namespace library
