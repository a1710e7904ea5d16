#pragma once

namespace engine {

// Makes known what scenes and templates can name: the components and assets of all folders of this layer.
void RegisterEngine();

} // namespace engine
