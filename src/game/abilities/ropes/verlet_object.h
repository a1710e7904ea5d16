#pragma once

#include "engine/records/fields.h"
#include "library/core/advanced_scene_behaviour.h"

#include <string>

namespace game {

// One VerletObject in a VerletSystem's saved form.
struct VerletSaveEntity {
    int32_t SequenceIndex = 0;
    std::string Path, State;
    RECORD(NoBase, SequenceIndex, Path, State)
};

// Base class of the atoms, constraints and controllers below a VerletSystem.
class VerletObject : public AdvancedSceneBehaviour {
public:
    // Returns the object's state as JSON, or "" if it has none.
    virtual std::string Save() { return {}; }
    virtual void Load(const std::string& /*state*/) {}

    void BaseSave(VerletSaveEntity& entity, std::string state) const;
    // Returns the index among the VerletObjects of its host.
    int32_t GetSequenceIndex() const;
    // Returns the host's "/"-separated path below its VerletSystem.
    std::string GetPath() const;
};

} // namespace game
