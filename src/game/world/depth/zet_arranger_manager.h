#pragma once

#include "game/world/depth/position_base.h"
#include "library/core/instance_scene_behaviour.h"

#include <map>
#include <string>
#include <vector>

namespace game {

// Before a camera renders, sorts the objects of each dirty hub by depth, and moves them nearer to the player where they
// would intersect.
class ZetArrangerManager final : public InstanceSceneBehaviour<ZetArrangerManager> {
public:
    // Returns the hub above the object, or null, in which case the object isn't ordered.
    PositionHub* Register(PositionBase& o);
    void Unregister(PositionBase& o, PositionHub& hub);
    virtual bool Unregister(PositionBase& o) { return m_ObjectsHS.Remove(o.HashCode()); }
    void PreRender();

private:
    struct ZetArrangerEntity {
        Ref<PositionBase> m_Object;
        Vector3 m_GamePosition;
        int32_t m_Index = 0; // grows with each registration
        float m_Distance = 0;
    };
    using Entities = std::vector<ZetArrangerEntity>;
    static void Arrange(Entities& list, float nearest);
    static void Sort(Entities& list);
    static float Share(const Entities& list, float nearest);
    static void Spacing(Entities& list, float nearest);

    OrderedSet<int32_t> m_ObjectsHS;                 // the registered, by hash code
    std::map<std::string, Entities> m_SortedObjects; // by hub key, nearest first
    std::map<std::string, Refs<PositionHub>> m_Hubs;
    int32_t m_Index = 0;
};

// Put on a camera to update the depth ordering before it renders.
class PrePostRenderPassForZetArrangerManager final : public AdvancedSceneBehaviour {
public:
    void BeforeRenderStep() override;
};

} // namespace game
