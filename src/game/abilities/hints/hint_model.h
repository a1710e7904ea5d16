#pragma once

#include "engine/basics/enum_names.h"
#include "services/hints/hint_behaviour.h"

#include <map>

namespace game {

// The templates in content/templates/Hints. The numbers are stored.
enum class Hints : int32_t {
    ArrowHint = 1866235154,
    EatMedicine = 1721025140,
    ExamBloodSample = -910213599,
    PlaceDropper = 1516170789,
    PutInVaccine = -1398620477,
};
ENUM_NAMES(Hints, ArrowHint, EatMedicine, ExamBloodSample, PlaceDropper, PutInVaccine)

class HintPath final : public IHintPath {
public:
    static const HintPath ArrowHint, EatMedicine, ExamBloodSample, PlaceDropper, PutInVaccine;

    const std::string& key() const override { return m_Key; }
    const std::string& path() const override { return m_Path; }

private:
    explicit HintPath(const std::string& key)
        : m_Key(key)
        , m_Path("Hints/" + key) {}
    std::string m_Key, m_Path;
};

struct HintResourceLinker {
    static const std::map<Hints, const HintPath*> map;
};

// One hint, as a component's field describes it.
class HintModel final : public IHintModel {
public:
    Hints hintType = Hints::ArrowHint;
    std::string hintKey;
    Ref<SceneObject> destination;
    std::shared_ptr<IHintAnimation> _animation; // may be null
    bool centeredByCamera = false;

    HintModel() = default;
    HintModel(Hints hintType, std::string hintKey, Ref<SceneObject> destination);

    const IHintPath& HintPath() const override { return *HintResourceLinker::map.at(hintType); }
    const std::string& HintKey() const override { return hintKey; }
    Ref<SceneObject> Root() const override { return destination; }
    std::shared_ptr<IHintAnimation> animation() const override { return _animation; }
    bool CenteredByCamera() const override { return centeredByCamera; }
    void Fields(FieldList&);
};

} // namespace game
