#include "engine/motion/motion.h"

#include "engine/data/resources.h"
#include "engine/motion/animator.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/motion/particles_renderer.h"
#include "engine/objects/component_class.h"

namespace engine {

void RegisterMotion() {
    Register<ClipPlayer, Animator, Particles, ParticlesRenderer>();
    Resources::AddKind<Clip>("clips", [](const std::filesystem::path& file) { return Clip::Read(file); });
    Resources::AddKind<AnimatorController>(
        "animators", [](const std::filesystem::path& file) { return AnimatorController::Read(file); });
}

} // namespace engine
