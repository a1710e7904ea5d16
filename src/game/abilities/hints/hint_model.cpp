#include "game/abilities/hints/hint_model.h"

#include "engine/objects/scene_object.h"

namespace game {

const HintPath HintPath::ArrowHint("ArrowHint"), HintPath::EatMedicine("EatMedicine"),
    HintPath::ExamBloodSample("ExamBloodSample"), HintPath::PlaceDropper("PlaceDropper"),
    HintPath::PutInVaccine("PutInVaccine");

const std::map<Hints, const HintPath*> HintResourceLinker::map = {
    {Hints::ArrowHint, &HintPath::ArrowHint},
    {Hints::EatMedicine, &HintPath::EatMedicine},
    {Hints::ExamBloodSample, &HintPath::ExamBloodSample},
    {Hints::PlaceDropper, &HintPath::PlaceDropper},
    {Hints::PutInVaccine, &HintPath::PutInVaccine},
};

FIELDS(HintModel, NoBase, hintType, hintKey, destination, _animation, centeredByCamera)

HintModel::HintModel(Hints hintType, std::string hintKey, Ref<SceneObject> destination)
    : hintType(hintType)
    , hintKey(std::move(hintKey))
    , destination(destination) {}

} // namespace game
