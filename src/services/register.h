#pragma once

namespace services {

// Makes known what scenes and templates can name: the components and records of all folders of this layer.
void RegisterServices();

} // namespace services
