/*
 * Switches off the sprite graphic of its object on creation, adding one first if there is none.
 */
#include "library/interface/buttons/sample_image.h"

#include "engine/interface/sprite_graphic.h"
#include "engine/objects/scene_object.h"

namespace library {

FIELDS(SampleImage, Component, NonEmpty(_dontSetThisForValidatorToFindThis))

void SampleImage::CreationStep() { Host().GetOrAdd<SpriteGraphic>().SetEnabled(false); }

COMPONENTS(SampleImage)

} // namespace library
