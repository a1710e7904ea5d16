#pragma once

namespace game {

// Interface for components below the camera that fit themselves to its zoom.
class IZoomListener {
public:
    virtual ~IZoomListener() = default;
    virtual void OrthoSizeChanged() = 0;
};

} // namespace game
