#include "library/reactive/value_operators.h"

#include "library/reactive/deriving.h"

namespace library::value_operators {

namespace {

using Versions = RxVal<>::RecomputeValue::Versions;

bool HasMoved(const IRxVersioned& source, RxVersion& lastSeenVersion) {
    return RxVal<>::RecomputeValue::CheckForValueChange(source.version(), lastSeenVersion);
}

struct Zipped {
    std::vector<IRxVersioned> sources;
    Versions lastSeenVersions;
    Zipper zipper;

    Boxed Compute() { return ComputePushed(sources.size(), nullptr); }
    // Computes the result, using the value that one source has just pushed.
    Boxed ComputePushed(size_t pushed, const void* value) {
        std::vector<Boxed> values;
        for (size_t i = 0; i < sources.size(); i++)
            values.push_back(i == pushed ? Boxed(Boxed(), value) : sources[i].State().value());
        return zipper(values);
    }
    Boxed ComputeIfMoved() {
        return RxVal<>::RecomputeValue::CheckForAnyVersionChange(sources, lastSeenVersions) ? Compute() : nullptr;
    }
    void Pushed(size_t index, const void* value, const StreamState::Handler& setValue) {
        RecordSeenVersion(sources[index], lastSeenVersions[index]);
        setValue(ComputePushed(index, value).get());
    }
};

// Follows the reactive value that the mapper returns for the source's value.
struct FlatMapped {
    IRxVersioned source;
    Mapper mapper;
    IRxVersioned chosen;
    RxVersion lastSeenVersion, lastSeenChosenVersion;
    FollowedSubscription toChosen;

    FlatMapped(const IRxVersioned& source, Mapper map)
        : source(source)
        , mapper(std::move(map))
        , chosen(mapper(Boxed(source.State().value()).get()))
        , lastSeenVersion(source.version())
        , lastSeenChosenVersion(chosen.version()) {}

    void Choose(const void* value) {
        chosen = mapper(value);
        lastSeenChosenVersion = chosen.version();
    }
    Boxed ComputeIfMoved() {
        if (HasMoved(source, lastSeenVersion)) {
            Choose(Boxed(source.State().value()).get());
            return chosen.State().value();
        }
        return HasMoved(chosen, lastSeenChosenVersion) ? chosen.State().value() : nullptr;
    }
};

} // namespace

std::shared_ptr<ValueState> Zip(std::vector<IRxVersioned> sources, Zipper zipper, ValueType type) {
    auto versions = RxVal<>::RecomputeValue::GetLastSeenVersions(sources);
    auto zipped = std::make_shared<Zipped>(Zipped{std::move(sources), std::move(versions), std::move(zipper)});
    auto subscribeToSource = [zipped, box = type.box](StreamState& derived) {
        std::vector<ISubscription> subscriptions;
        for (size_t i = 0; i < zipped->sources.size(); i++) {
            auto push = [i, setValue = ForwardTo(derived, box)](Zipped& all, const void* value) {
                all.Pushed(i, value, setValue);
            };
            subscriptions.push_back(SubscribeUntrackedWithoutEmit(zipped->sources[i], WeakHandler(zipped, push)));
        }
        return JoinSubscriptions(std::move(subscriptions));
    };
    Boxed initialValue = zipped->Compute();
    return DerivedState::Make(
        initialValue, [zipped] { return zipped->ComputeIfMoved(); }, subscribeToSource, type);
}

std::shared_ptr<ValueState> FlatMap(const IRxVersioned& source, Mapper mapper, ValueType type) {
    auto mapped = std::make_shared<FlatMapped>(source, std::move(mapper));
    auto subscribeToSource = [mapped, box = type.box](StreamState& derived) {
        auto setValue = ForwardTo(derived, box);
        auto onChosen = WeakHandler(mapped, [setValue](FlatMapped& all, const void* value) {
            RecordSeenVersion(all.chosen, all.lastSeenChosenVersion);
            setValue(value);
        });
        auto onSource = WeakHandler(mapped, [setValue, onChosen](FlatMapped& all, const void* value) {
            RecordSeenVersion(all.source, all.lastSeenVersion);
            all.toChosen.Replace([&] {
                all.Choose(value);
                // Subscribe before emitting the value: a subscriber may change it immediately.
                ISubscription next = SubscribeUntrackedWithoutEmit(all.chosen, onChosen);
                setValue(Boxed(all.chosen.State().value()).get());
                return next;
            });
        });
        mapped->toChosen.Replace([&] { return SubscribeUntrackedWithoutEmit(mapped->chosen, onChosen); });
        return AndThen(SubscribeUntrackedWithoutEmit(mapped->source, onSource), [mapped] { mapped->toChosen.End(); });
    };
    Boxed initialValue = mapped->chosen.State().value();
    return DerivedState::Make(
        initialValue, [mapped] { return mapped->ComputeIfMoved(); }, subscribeToSource, type);
}

} // namespace library::value_operators
