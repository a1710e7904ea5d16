#pragma once

#include "engine/basics/event.h"
#include "engine/drawing/sprite.h"
#include "engine/interface/pointer.h"
#include "engine/objects/component.h"
#include "engine/objects/operations.h"

namespace engine {

// Makes the element on its object, with all that lies on that, one thing to press.
class Button : public Component, public TakesPress, public TakesHover, public TakesClick {
public:
    // While it acts at most once, if it changes the screen: a child hits it again before the new picture is there.
    static constexpr double RestSeconds = 0.5;

    bool m_Interactable = true; // otherwise it still keeps fingers from what is beneath it
    bool m_ChangesScreen = false;
    Ref<Sprite> m_PressedSprite; // shows while a finger presses it; without one it darkens
    WiredCalls m_OnClick;        // made after the listeners below
    Event<> m_Clicked;

    // As a finger does it.
    void Click();

    void OnDown(const Pointer& pointer) override;
    void OnUp(const Pointer& pointer) override;
    void OnEnter(const Pointer& pointer) override;
    void OnExit(const Pointer& pointer) override;
    void OnClick(const Pointer&) override { Click(); }
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

private:
    void Show() const;

    uint32_t m_Down = 0, m_Over = 0; // a bit for each finger
    double m_LastClick = -RestSeconds;
};

} // namespace engine
