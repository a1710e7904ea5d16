/*
 * Lists the player's fields and its two operations, and registers the component.
 */
#include "engine/drawing/video_player.h"

#include "engine/objects/component_class.h"

namespace engine {

FIELDS(VideoPlayer, Component, m_TargetCamera, m_OnEnd, m_OnError)
OPERATIONS(VideoPlayer, Component, End, Fail)

COMPONENTS(VideoPlayer)

} // namespace engine
