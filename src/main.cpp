#include "engine/engine.h"
#include "engine/play/play.h"
#include "library/core/register.h"
#include "library/tweens/register_tweens.h"

int main(int argc, char** argv) {
    engine::RegisterEngine();
    library::RegisterCore();
    library::RegisterTweens();
    return engine::Play({.version = MEDVALE_VERSION, .content = MEDVALE_CONTENT, .firstScene = "First"}, argc, argv);
}
