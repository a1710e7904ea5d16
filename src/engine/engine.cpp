/*
 * Registers nothing itself: it calls one function for each area of the engine, data assets first,
 * so a new area needs its own call here.
 */
#include "engine/engine.h"

#include "engine/data/data_asset.h"
#include "engine/drawing/drawing.h"
#include "engine/ground/ground.h"
#include "engine/interface/interface.h"
#include "engine/motion/motion.h"
#include "engine/outside/attribution_service.h"
#include "engine/sound/sound_device.h"

namespace engine {

void RegisterEngine() {
    AddDataAssets();
    RegisterDrawing();
    RegisterGround();
    RegisterInterface();
    RegisterMotion();
    RegisterOutside();
    RegisterSound();
}

} // namespace engine
