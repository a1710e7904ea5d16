#pragma once

#include "engine/objects/component.h"
#include "layers.h"

#include <string>

namespace library {

// A note for those who edit the scene.
class CommentComponent : public Component {
public:
    std::string _comment;
    void Fields(FieldList& list) override;
};

// Marks an object for those who look after the order of its pictures.
class SpriteRendererSortingHelper : public Component {};

} // namespace library
