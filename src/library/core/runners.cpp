#include "library/core/runners.h"

#include "library/core/log.h"

namespace library {

void Misc::Run(const Ref<const Component>& component, const ComponentRunnerDelegate2::Run& f, const Casts& type) {
    if (!component) return Log::Error("component == null on static run");
    if (!f) return;
    Snapshot found;
    Collect(component->Host(), In::Object, type, found);
    for (size_t i = 0; i < found.Size(); i++)
        if (IsAlive(found[i].component)) f(*found[i].component);
}

} // namespace library
