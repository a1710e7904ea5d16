#pragma once

#include "library/core/advanced_scene_behaviour.h"

#include <string>

namespace services {

// Base class of the elements that `GuiElementsManager` refreshes.
class GuiElementBase : public AdvancedSceneBehaviour {
public:
    virtual void Refresh() {}
};

// Visible while no owner hides its key or its group's key.
class GuiFilterElementBase : public GuiElementBase {
public:
    std::string m_Key;
    std::string m_GroupKey; // may be empty

    void Refresh() override;
    void FirstFrameStep() override { Appear(); }
    void EnableStep() override { Appear(); }
    // Called at each refresh, even if nothing has changed.
    virtual void SetVisible(bool /*visible*/) {}
    void Fields(FieldList&) override;

protected:
    // Called on start and whenever it is enabled. Sliding elements begin at their hidden position.
    virtual void Appear() { Refresh(); }
};

} // namespace services
