#pragma once

#include "game/world/snap/snapper_holder.h"

namespace game {

// Takes any object that is narrow enough, except characters and clothes.
class SnapperHolderAnySnapper : public SnapperHolder {
public:
    bool CanSnapOnlyObjectTest(Snapper& snapper) const override;
    void Fields(FieldList&) override;

protected:
    float m_AcceptableWidth = 1000; // of the object's ObjectBottom
};

// Bobs its spots up and down while it holds anything.
class WaterSnapperHolder : public SnapperHolderAnySnapper {
public:
    void FirstFrameStep() override;
    void FrameStep() override;
    void SnapSilent(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    void Fields(FieldList&) override;

private:
    float m_Distance = 0; // the amplitude
    float m_Speed = 0;    // radians a second
    bool m_Snapped = false;
    float m_Time = 0;
    std::vector<Vector3> m_Positions; // of the spots at rest, local
};

} // namespace game
