/*
 * Turns a tap on a label into the id of the link under it, and an id into an address that opens
 * only once the gate has been passed.
 */
#include "services/parents/rich_text_link_handler.h"

#include "engine/interface/canvas.h"
#include "engine/objects/component_class.h"
#include "engine/outside/addresses.h"
#include "library/core/log.h"
#include "services/build/links_library.h"

namespace services {

Ref<Camera> RichTextLinkHandler::GetCamera() {
    if (_maybeCurrentCamera) return _maybeCurrentCamera;
    for (const Ref<Camera>& camera : Camera::All()) {
        Vector2 seen = camera->WorldToViewport(Host().Position());
        if (seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1) return _maybeCurrentCamera = camera;
    }
    return _maybeCurrentCamera = Camera::Main();
}

void RichTextLinkHandler::OnClick(const Pointer& pointer) {
    const Canvas* canvas = Canvas::Above(Host());
    Ref<Camera> camera = canvas && canvas->m_Camera ? GetCamera() : nullptr; // none shows a canvas over the screen
    // On a canvas with a camera, the tap is taken into the world and from there into the canvas's
    // screen coordinates. Without a camera the pointer's position serves as it is.
    int link = _text->LinkAt(camera ? canvas->ToScreen(camera->ScreenToWorld(pointer.position)) : pointer.position);
    if (link < 0) return;
    std::string id = _text->Links()[static_cast<size_t>(link)].id;
    _onLinkClicked.Push(id);
    Log::Debug("Link clicked: " + id);
}

void OpenLinkBehindGate(const std::string& linkId, IKidLock& kidLock) {
    Option<std::string> address = LinksLibrary::GetLinkFromLinkId(linkId);
    if (!address) return;
    // The address is copied, because the action runs after this function has returned.
    kidLock.SetAccessGrantedDelegate([address = *address] { OpenAddress(address); });
    kidLock.InitLock();
}

COMPONENTS(RichTextLinkHandler)

} // namespace services
