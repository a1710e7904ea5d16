/*
 * Keeps two things: the number of shows left for each key, and the entities whose objects follow
 * their roots. The counts are read from the preferences once, at creation, and written back whole
 * after each change. CreateResourceHint joins the two by wrapping an entity in callbacks that
 * check and lower its key's count, and then registering it. LateFrameStep moves the registered
 * entities and drops those whose root is gone.
 */
#include "services/hints/hints_manager.h"

#include "engine/data/json.h"
#include "engine/data/preferences.h"
#include "library/core/log.h"

namespace services {

namespace {

constexpr std::string_view HINT_CLASS_NAME = "HintPath";

// Throws FormatError.
OrderedMap<std::string, uint32_t> ReadCounts(std::string text) {
    Json json(std::move(text));
    if (!json.Root().Is(JsonKind::Record)) throw FormatError("the hint counts aren't a JSON object");
    OrderedMap<std::string, uint32_t> counts;
    for (JsonValue member : json.Root()) {
        std::string key(member.Name());
        // The index adds the entry that Number fills in. One bad count loses the whole map, as the
        // throw leaves before it is returned.
        if (!member.Number(counts[key])) throw FormatError("the count of hint " + key + " is out of range");
    }
    return counts;
}

} // namespace

void HintsManager::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    std::string text = Preferences::Text(SAVE_KEY);
    if (text.empty()) return;
    try {
        // Assigned only after the whole text has been read, so a FormatError leaves `data` empty
        // and each key may be shown again.
        data = ReadCounts(std::move(text));
    } catch (const FormatError&) {
        return Log::Exception(std::current_exception());
    }
    std::string entries;
    for (const auto& [key, count] : data) entries += (entries.empty() ? "" : ", ") + key + "->" + std::to_string(count);
    Log::Info("Deserialized HintsManagerData: " + entries);
}

void HintsManager::LateFrameStep() {
    std::erase_if(runningHints, [](const std::shared_ptr<IHintEntity>& entity) {
        if (entity->root()) return false;
        entity->Dispose();
        return true;
    });
    for (const auto& entity : runningHints) entity->UpdatePosition();
}

void HintsManager::Dispose() {
    // The list is emptied, but a HintBehaviour may still hold its entity; it registers it again at
    // the next start.
    for (const auto& entity : std::exchange(runningHints, {})) entity->Dispose();
}

bool HintsManager::CanShowHint(const std::string& key) const {
    const uint32_t* left = data.Find(key);
    // A key without an entry hasn't been counted yet, so it may be shown.
    return !left || *left != 0;
}

bool HintsManager::IsShowingHint(const Camera& camera) const {
    return std::ranges::any_of(runningHints, [&camera](const std::shared_ptr<IHintEntity>& hint) {
        // Stopped hints stay in the list, so being registered doesn't mean being shown.
        return hint->IsActive() && hint->root() && IsInView(camera, hint->root()->Position());
    });
}

void HintsManager::Add(const std::string& key, uint32_t maxShowCount) {
    // Leaves an existing count alone. With a `maxShowCount` of 3, the first show stores 2 and the
    // next ones 1 and 0, after which CanShowHint refuses the key.
    data.Add(key, maxShowCount);
    data[key]--;
    SaveData();
}

void HintsManager::RestoreKey(const std::string& key, uint32_t maxShowCount) {
    // Replaces the count whatever it was, unlike Add. FinalizeHint passes 0 to close the key.
    data.Set(key, maxShowCount);
    SaveData();
}

void HintsManager::ClearDatabase() {
    data.Clear();
    SaveData();
}

void HintsManager::SaveData() const {
    // Builds the object that ReadCounts takes back, such as {"a":2,"b":0}.
    std::string members;
    for (const auto& [key, count] : data) {
        if (!members.empty()) members += ',';
        AppendJsonText(members, key);
        members += ':' + std::to_string(count);
    }
    Preferences::SetText(SAVE_KEY, '{' + members + '}');
    Preferences::FlushInBackground();
}

void HintsManager::RegisterEntity(const std::shared_ptr<IHintEntity>& entity) {
    // Compares pointers, not keys, so two entities with the same key are both kept.
    if (std::ranges::find(runningHints, entity) == runningHints.end()) runningHints.push_back(entity);
}

std::shared_ptr<IHintEntity> HintsManager::CreateResourceHint(Ref<SceneObject> root, const IHintPath& hintPath,
                                                              const std::string& key, uint32_t maxShowCount,
                                                              std::shared_ptr<IHintAnimation> animation,
                                                              const CameraOption& centeredByCamera) {
    // The interface is polymorphic, so typeid gives the type of the actual object. A mismatch is
    // only logged, and the hint is still created.
    if (ReadableName(typeid(hintPath)) != HINT_CLASS_NAME) Log::Error("IHintPath should be type of HintPath");
    auto wrapper = std::make_shared<ManagerHintWrapper>(
        std::make_unique<ResourceHintEntity>(root, &Host(), hintPath, std::move(animation), centeredByCamera),
        [key] { return Instance->CanShowHint(key); }, [key, maxShowCount] { Instance->Add(key, maxShowCount); });
    RegisterEntity(wrapper);
    return wrapper;
}

std::unique_ptr<HintLoop> HintsManager::CreateLoopingHints(const IHintModel& model, float startDelay,
                                                           float delayBetweenHints, uint32_t loopCount,
                                                           uint32_t maxShowCount, HintLoop::GetCamera getCamera) {
    // The manager is the owner, so the loop's routine runs on it.
    return std::make_unique<HintLoop>(this, model, startDelay, delayBetweenHints, loopCount, maxShowCount,
                                      std::move(getCamera));
}

COMPONENTS(HintsManager)

} // namespace services
