#pragma once

#include "engine/interface/scroll_view.h"
#include "layers.h"

#include <bitset>

namespace library {

// A scroll view for use inside another. It hands a drag that begins along an axis it doesn't scroll to its ancestors.
class ScrollRectExtension final : public ScrollView {
public:
    void OnPotentialDrag(const Pointer& pointer) override;
    void OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;

private:
    // Calls the handlers of all ancestors, nearest first.
    void InvokeEventInParent(void (TakesDrag::*event)(const Pointer&), const Pointer& pointer) const;

    std::bitset<32> routeToParent; // by finger: its drag belongs to the ancestors
};

} // namespace library
