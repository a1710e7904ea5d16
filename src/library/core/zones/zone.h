#pragma once

#include "engine/basics/event.h"
#include "engine/maths/shapes.h"
#include "engine/objects/component.h"
#include "library/core/validation.h"

#include <string>

namespace library {

// A named rectangle in world space, centred on its object.
class Zone : public Component, public ICustomValidationServices {
public:
    Vector2 _size;
    std::string _zoneName;

    Rect rect() const;
    const std::string& zoneName() const { return _zoneName; }
    Vector2 size() const { return _size; }
    // Includes the lower and left edges. A disabled zone contains nothing.
    bool Contains(Vector2 point) const { return ActiveAndEnabled() && rect().Contains(point); }

    // Raised when the zone is destroyed, while it still has its name.
    Event<Zone&> ended;
    void DestroyStep() override { ended(*this); }

    std::vector<ValidationError> Validate() const override;
    void Fields(FieldList& list) override;
};

} // namespace library
