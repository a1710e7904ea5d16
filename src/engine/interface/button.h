#pragma once

#include "engine/basics/event.h"
#include "engine/drawing/sprite.h"
#include "engine/interface/pointer.h"
#include "engine/objects/component.h"
#include "engine/objects/operations.h"

namespace engine {

// Makes its object's graphic, with those of its descendants, one pressable button.
class Button : public Component, public TakesPress, public TakesHover, public TakesClick {
public:
    bool m_Interactable = true;   // if false, it still blocks touches
    bool m_ChangesScreen = false; // then a child who hammers on it clicks it once
    Ref<Sprite> m_PressedSprite;  // shown while pressed; if null, the button darkens
    WiredCalls m_OnClick;         // called after the subscribers below
    Event<> m_Clicked;

    // Simulates a click.
    void Click();

    void OnDown(const Pointer& pointer) override;
    void OnUp(const Pointer& pointer) override;
    void OnEnter(const Pointer& pointer) override;
    void OnExit(const Pointer& pointer) override;
    void OnClick(const Pointer& pointer) override;
    void EnableStep() override;
    void DisableStep() override;
    void Fields(FieldList&) override;

private:
    void Show() const;

    uint32_t m_Down = 0, m_Over = 0; // a bit for each finger
};

} // namespace engine
