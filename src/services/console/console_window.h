#pragma once

#include "engine/objects/scene_object.h"
#include "layers.h"

#include <memory>

namespace library {
class UIButton;
} // namespace library

namespace services {

class BackEntity;

// Base class of the console's windows. A window is open while its object is active, and the back key closes it.
class ConsoleWindow : public Component {
public:
    void Open() { Host().SetActive(true); }
    void Close() { Host().SetActive(false); }

    void EnableStep() override;
    void DisableStep() override;

protected:
    void CloseOnClick(UIButton& button);

private:
    std::shared_ptr<BackEntity> m_Back;
};

} // namespace services
