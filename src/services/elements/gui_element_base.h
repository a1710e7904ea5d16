#pragma once

#include "library/core/advanced_scene_behaviour.h"

#include <string>

namespace services {

// What `GuiElementsManager` refreshes.
class GuiElementBase : public AdvancedSceneBehaviour {
public:
    virtual void Refresh() {}
};

// Shows while nobody hides its key, nor that of its group.
class GuiFilterElementBase : public GuiElementBase {
public:
    std::string m_Key;
    std::string m_GroupKey; // may be empty

    void Refresh() override;
    void FirstFrameStep() override { Appear(); }
    void EnableStep() override { Appear(); }
    // Told at each refresh, also when nothing has changed.
    virtual void SetVisible(bool /*visible*/) {}
    void Fields(FieldList&) override;

protected:
    // On start and whenever it is enabled. Those that slide begin at their hidden place.
    virtual void Appear() { Refresh(); }
};

} // namespace services
