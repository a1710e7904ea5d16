#pragma once

#include "library/tweens/serialized/glido_manager_v2.h"
#include "library/tweens/serialized/serialized_tweener_v2.h"

namespace library {

namespace tweeners {

// Plays the timeline of another `GlidoManagerV2` as a part of this one. That component's own manager, looping and clock
// play no part. Data names it "tweeners.TweenManager".
class TweenManager final : public SerializedTweenerV2Base<GlidoManagerV2> {
public:
    bool _customDuration = false;
    bool _reversed = false;
    float _duration = 1;  // seconds, with `_customDuration`
    float _timeScale = 1; // without it

    bool hasDuration() const { return _customDuration; }

    float duration() const override;
    void trySetDuration(float seconds) override;
    bool isCyclical() const override { return _target && _target->serializedTimeline().buildingTimeline(); }
    Color editorColor() const override { return TweenerColors::cNested; }
    void applyStateAt(float time) override;
    void setRelativeTimePassed(const TweenMove& move) override;
    void Fields(FieldList& list) override;

private:
    float NestedTime(float fraction) const;
};

} // namespace tweeners

} // namespace library
