#include "library/core/components/comment_component.h"

#include "engine/data/fields.h"
#include "engine/objects/component_class.h"

namespace library {

FIELDS(CommentComponent, Component, _comment)

COMPONENTS(CommentComponent, SpriteRendererSortingHelper)

} // namespace library
