/*
 * Finds which of a label's links was clicked, and either opens its id or logs a warning.
 */
#include "library/interface/buttons/rich_text_open_web_links.h"

#include "engine/interface/canvas.h"
#include "engine/interface/label.h"
#include "engine/objects/component_class.h"
#include "engine/outside/addresses.h"
#include "library/core/log.h"

namespace library {

FIELDS(RichTextOpenWebLinks, Component, NonEmpty(_text), _canvasCamera)

void RichTextOpenWebLinks::OnClick(const Pointer& pointer) {
    const Canvas* canvas = Canvas::Above(_text->Host());
    // Without both a camera and a canvas, the pointer's position is used unconverted.
    bool ownCamera = _canvasCamera && canvas;
    int link =
        _text->LinkAt(ownCamera ? canvas->ToScreen(_canvasCamera->ScreenToWorld(pointer.position)) : pointer.position);
    // Must come before the cast to `size_t`, which would turn -1 into a huge index.
    if (link < 0) return;
    const std::string& address = _text->Links()[static_cast<size_t>(link)].id;
    if (IsWebAddress(address))
        OpenAddress(address);
    else
        Log::Warning("the link " + address + " isn't a web address", this);
}

COMPONENTS(RichTextOpenWebLinks)

} // namespace library
