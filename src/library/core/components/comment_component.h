#pragma once

#include "engine/objects/component.h"
#include "layers.h"

#include <string>

namespace library {

// A note for people who edit the scene.
class CommentComponent : public Component {
public:
    std::string _comment;
    void Fields(FieldList& list) override;
};

// Marks an object for tools that manage the sorting order of its sprites.
class SpriteRendererSortingHelper : public Component {};

} // namespace library
