#pragma once

#include "engine/interface/pointer.h"
#include "engine/objects/component.h"
#include "layers.h"

namespace engine {
class Label;
} // namespace engine

namespace library {

// Opens the link under a click in the browser. The link's id is its address; only http and https are opened.
// It asks no gate, so it may stand only on a page that lies behind the parents' gate.
class RichTextOpenWebLinks final : public Component, public TakesClick {
public:
    Ref<Label> _text;
    Ref<Camera> _canvasCamera; // null: the label is hit as its canvas shows it

    void OnClick(const Pointer& pointer) override;
    void Fields(FieldList&) override;
};

} // namespace library
