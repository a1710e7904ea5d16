/*
 * Runs all registrations, then starts the game; the result of Play becomes the exit code.
 */
#include "engine/basics/registration.h"
#include "engine/play/play.h"

int main(int argc, char** argv) {
    engine::Registration::RunAll();
    return engine::Play(
        {.version = MEDVALE_VERSION, .content = MEDVALE_CONTENT, .firstScene = "First", .icon = "screen/icon"}, argc,
        argv);
}
