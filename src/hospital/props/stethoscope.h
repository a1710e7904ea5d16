#pragma once

#include "game/characters/mounts/ear_trigger.h"

namespace hospital {

// The stethoscope. Its chest piece follows the ear pieces, and hangs midway between them.
class HeartBeatTool final : public EarMount {
public:
    void CreationStep() override;
    void HasBeenMounted(Vector3 lpL, Vector3 lpR) override;
    void HasBeenUnMounted() override;
    void Fields(FieldList&) override;

private:
    void MoveChestPiece(Vector3 to) const;

    Ref<SceneObject> _bottomPart; // the chest piece
    Vector3 startPos;             // its local position while the stethoscope isn't worn
};

} // namespace hospital
