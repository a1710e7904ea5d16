#pragma once

// The layers, lowest first. Each sees the names of those before it without spelling out where they come from.
namespace engine {}
namespace library {
using namespace engine;
}
namespace services {
using namespace engine;
using namespace library;
} // namespace services
namespace game {
using namespace engine;
using namespace library;
using namespace services;
} // namespace game
namespace hospital {
using namespace engine;
using namespace library;
using namespace services;
using namespace game;
} // namespace hospital
