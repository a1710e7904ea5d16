#include "library/core/components/comment_component.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace library {

FIELDS(CommentComponent, Component, _comment)

COMPONENTS(CommentComponent, SpriteRendererSortingHelper)

} // namespace library
