#include "engine/engine.h"
#include "engine/play/play.h"
#include "game/register.h"
#include "library/core/register.h"
#include "library/tweens/register.h"
#include "services/register.h"

int main(int argc, char** argv) {
    engine::RegisterEngine();
    library::RegisterCore();
    library::RegisterTweens();
    services::RegisterServices();
    game::RegisterGame();
    return engine::Play({.version = MEDVALE_VERSION, .content = MEDVALE_CONTENT, .firstScene = "First"}, argc, argv);
}
