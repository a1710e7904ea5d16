#pragma once

#include "library/core/advanced_scene_behaviour.h"

#include <limits>
#include <string>

namespace game {

class PositionBase;

// Orders all objects below it by depth. Hubs with the same key share one ordering.
class PositionHub final : public AdvancedSceneBehaviour {
public:
    void CreationStep() override;
    virtual void OnRegister(PositionBase&) { m_HubHash++; }
    virtual void OnUnregister(PositionBase&) { m_HubHash++; }

    const std::string& GetKey() const { return m_Key; }
    // Makes the ordering be recomputed before the next render.
    void SetDirty() { m_Dirty = true; }
    void ResetDirty() { m_Dirty = false; }
    bool IsDirty() const { return m_Dirty; }
    int32_t GetHubHash() const { return m_HubHash; } // changes with its contents
    // Returns the world depth that its objects stay behind, however many there are.
    float NearestDepth() const;
    // Returns the height, relative to the hub, above which the top of everything must be: the front of a basket or a
    // drawer hides what is lower.
    float GetLeastTop() const { return m_LeastTop; }
    void Fields(FieldList&) override;

private:
    std::string m_Key;
    float m_Nearest = std::numeric_limits<float>::lowest(); // relative to the hub, but not to its own scale
    float m_LeastTop = std::numeric_limits<float>::lowest();
    bool m_Dirty = false;
    int32_t m_HubHash = 0;
};

} // namespace game
