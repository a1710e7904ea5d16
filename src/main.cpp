#include "engine/engine.h"
#include "engine/play/play.h"

int main(int argc, char** argv) {
    engine::RegisterEngine();
    return engine::Play({.version = MEDVALE_VERSION, .content = MEDVALE_CONTENT, .firstScene = "First"}, argc, argv);
}
