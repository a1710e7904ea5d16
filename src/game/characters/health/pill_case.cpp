#include "game/characters/health/pill_case.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/world.h"
#include "game/world/registry/project_misc.h"

namespace game {

FIELDS(PillCase::PillKind, NoBase, type, pillSprite)
FIELDS(PillCase, ClickDragInteractableObject, _pillTypes, _pillPositions, _pills, _pillsCount, _pillType)

void PillCase::Initialize(VirusType type) {
    auto kind = std::ranges::find(_pillTypes, type, &PillKind::type);
    if (kind == _pillTypes.end()) return;
    _pillType = type;
    while (std::cmp_less(_pills.size(), _pillsCount) && _pills.size() < _pillPositions.size()) {
        Ref<SceneObject> position = _pillPositions[_pillPositions.size() - 1 - _pills.size()];
        SceneObject& pill = World::Create("PillSprite", position.Get());
        pill.Add<SpriteRenderer>().m_Sprite = kind->pillSprite;
        _pills.push_back(&pill);
    }
}

void PillCase::Click(Vector3) {
    if (!_pills.empty()) {
        World::Destroy(_pills[0]);
        _pills.erase(0);
    }
    if (_pills.empty()) ProjectMisc::SafeDestroyObject(&Host());
}

StatePtr PillCase::GetState() {
    auto state = std::make_shared<PillCaseSaveData>();
    state->type = static_cast<int32_t>(_pillType);
    state->pillCount = _pillsCount;
    return state;
}

bool PillCase::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const PillCaseSaveData*>(&data);
    if (!state) return false;
    _pillsCount = state->pillCount;
    Initialize(static_cast<VirusType>(state->type));
    return true;
}

COMPONENTS(PillCase)
RECORDS(PillCaseSaveData)

} // namespace game
