#include "engine/motion/motion.h"

#include "engine/data/resources.h"
#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"

namespace engine {

void RegisterMotion() {
    Register<ClipPlayer>();
    Resources::AddKind<Clip>("clips", [](const std::filesystem::path& file) { return Clip::Read(file); });
}

} // namespace engine
