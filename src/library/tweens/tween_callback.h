#pragma once

#include "engine/basics/event.h"
#include "library/tweens/timeline_element.h"

namespace library {

// A callback at one time of a timeline, called whenever playback passes it, in either direction.
class TweenCallback final : public TweenTimelineElement {
public:
    struct Event {
        bool playingForwards;
    };

    explicit TweenCallback(Action<Event> callback)
        : callback(std::move(callback)) {}
    static std::shared_ptr<TweenCallback> a(Action<Event> callback) {
        return std::make_shared<TweenCallback>(std::move(callback));
    }
    // Creates a callback that is only called when playing forwards.
    static std::shared_ptr<TweenCallback> forwards(Action<> callback) {
        return a([callback = std::move(callback)](Event event) {
            if (event.playingForwards) callback();
        });
    }

    const Action<Event> callback;

    float duration() const override { return 0; }
    void setRelativeTimePassed(const TweenMove& move) override { callback({move.playingForwards}); }
};

} // namespace library
