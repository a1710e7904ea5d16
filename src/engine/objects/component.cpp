#include "engine/objects/component.h"

#include "engine/basics/console.h"
#include "engine/objects/world.h"

namespace engine {

Component::~Component() = default;

void Component::SetEnabled(bool enabled) {
    m_Enabled = enabled;
    World::Refresh(*this);
}

bool Component::ActiveAndEnabled() const { return m_Enabled && m_Host->Active(); }

RoutineHandle Component::StartRoutine(Routine routine, std::string_view name) {
    if (!Alive() || !m_Host->Active()) {
        Console::Write(Severity::Debug, "can't start a routine on an inactive object", this);
        return {};
    }
    return Routines::Start(*this, std::move(routine), name);
}

void Component::StopRoutines() { Routines::StopAll(*this); }
void Component::StopRoutines(std::string_view name) { Routines::StopAll(*this, name); }

std::string Component::Description() const {
    return (m_Host ? m_Host->Path() : "?") + " (" + (m_Class ? m_Class->name : "?") + ")";
}

} // namespace engine
