#include "library/core/components/comment_component.h"

#include "engine/data/fields.h"

namespace library {

FIELDS(CommentComponent, Component, _comment)

} // namespace library
