#pragma once

#include "engine/drawing/camera.h"
#include "engine/interface/label.h"
#include "engine/interface/pointer.h"
#include "library/reactive/subject.h"
#include "services/parents/kid_lock.h"

namespace services {

// Reports the id of each link that is tapped in its object's `Label`.
class RichTextLinkHandler final : public Component, public TakesClick {
public:
    IRxObservable<std::string> onLinkClicked() const { return _onLinkClicked; }
    // Returns the first camera that sees this object, else the main camera. Chooses once.
    Ref<Camera> GetCamera();

    void OnClick(const Pointer& pointer) override;
    void CreationStep() override { _text = Get<Label>(); }

private:
    Ref<Label> _text;
    Subject<std::string> _onLinkClicked;
    Ref<Camera> _maybeCurrentCamera;
};

// Asks the gate, then opens the link's address. Does nothing for an id that `LinksLibrary` doesn't know.
void OpenLinkBehindGate(const std::string& linkId, IKidLock& kidLock);

} // namespace services
