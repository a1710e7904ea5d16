#pragma once

namespace engine {

// Implemented by components that derive data from their template as it was written, before any copy of it has moved.
class IAfterRead {
public:
    virtual ~IAfterRead() = default;
    // Called when a scene or template file has been read, on inactive objects too, and again for each file that derives
    // from it. Store the result in a listed field, so that copies get it.
    virtual void AfterRead() = 0;
};

} // namespace engine
