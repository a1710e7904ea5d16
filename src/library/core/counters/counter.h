#pragma once

#include "engine/drawing/text_layout.h"
#include "engine/maths/shapes.h"
#include "engine/objects/component.h"
#include "layers.h"

#include <optional>
#include <string>

namespace library {

// Base class of the on-screen performance counters. Samples in each frame and updates its text once per second of game
// time. Survives scene changes.
class Counter : public Component {
public:
    void FirstFrameStep() override;
    void FrameStep() override { Sample(); }
    const std::string& Text() const { return m_Text; }

protected:
    // `place` is the position of the text, in pixels from the upper left.
    explicit Counter(Vector2 place)
        : m_Place(place) {}
    virtual void Sample() = 0;
    // Returns an empty string if there is nothing new to show.
    virtual std::string MakeText() const = 0;

private:
    Routine Update();
    void Draw(DrawList& list) const;

    Vector2 m_Place;
    std::string m_Text;
    std::optional<TextLayout> m_Layout;
};

} // namespace library
