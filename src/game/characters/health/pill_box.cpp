#include "game/characters/health/pill_box.h"

#include "library/tweens/tweeners/transform_tweeners.h"

namespace game {

FIELDS(OpenablePack, InteractableObject, _particleSystem, _popSound, _scaleTween, _boxObject, _spawnObject, _touched)
FIELDS(PillBox, OpenablePack, type)
FIELDS(SinglePill, DynamicObject, type)

void OpenablePack::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    if (std::exchange(_touched, true) || !_scaleTween) return;
    _scaleTween->onFinished += {this, &OpenablePack::OnFinishedTween};
    _scaleTween->Play(true);
}

void OpenablePack::OnFinishedTween() {
    if (_scaleTween) _scaleTween->onFinished -= {this, &OpenablePack::OnFinishedTween};
    TransmuteGraphics(true);
    _particleSystem.Play(&Host(), {});
    _popSound.Play(&Host());
}

void OpenablePack::Transmute(bool on) {
    _touched = on;
    TransmuteGraphics(on);
}

void OpenablePack::TransmuteGraphics(bool on) {
    if (_boxObject) _boxObject->SetActive(!on);
    if (_spawnObject) _spawnObject->SetActive(on);
}

StatePtr OpenablePack::GetState() { return std::make_shared<BoolMicroSaveData>(_touched); }

bool OpenablePack::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const BoolMicroSaveData*>(&data);
    if (!state) return false;
    _touched = state->ValueB;
    return true;
}

COMPONENTS(OpenablePack, PillBox, SinglePill, PillBoxCellRefiller)

} // namespace game
