#pragma once

#include "engine/drawing/text_layout.h"
#include "engine/maths/shapes.h"
#include "engine/objects/component.h"
#include "layers.h"

#include <optional>
#include <string>

namespace library {

// Figures over the screen for those who measure the game. They are taken each frame and shown anew each second of game
// time. Lives across scenes.
class Counter : public Component {
public:
    void FirstFrameStep() override;
    void FrameStep() override { Sample(); }
    const std::string& Text() const { return m_Text; }

protected:
    // Where its text begins, in pixels from the upper left.
    explicit Counter(Vector2 place)
        : m_Place(place) {}
    virtual void Sample() = 0;
    // Empty when there is nothing new to show.
    virtual std::string MakeText() const = 0;

private:
    Routine Update();
    void Draw(DrawList& list) const;

    Vector2 m_Place;
    std::string m_Text;
    std::optional<TextLayout> m_Layout;
};

} // namespace library
