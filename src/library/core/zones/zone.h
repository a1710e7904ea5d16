#pragma once

#include "engine/basics/event.h"
#include "engine/maths/shapes.h"
#include "engine/objects/component.h"
#include "library/core/validation.h"

#include <string>

namespace library {

// A named rectangle of the world, with its object in the middle.
class Zone : public Component, public ICustomValidationServices {
public:
    Vector2 _size;
    std::string _zoneName;

    Rect rect() const;
    const std::string& zoneName() const { return _zoneName; }
    Vector2 size() const { return _size; }
    // Its lower and left edges belong to it. Switched off, it holds nothing.
    bool Contains(Vector2 point) const { return ActiveAndEnabled() && rect().Contains(point); }

    // Told when it is destroyed, while it still has its name.
    Event<Zone&> ended;
    void DestroyStep() override { ended(*this); }

    std::vector<ValidationError> Validate() const override;
    void Fields(FieldList& list) override;
};

} // namespace library
