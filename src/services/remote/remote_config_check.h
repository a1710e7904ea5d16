#pragma once

namespace services {

// Checks that the remote service has a value for each of the build's defaults, and shows the result in the developer
// console.
void CheckRemoteConfig();

} // namespace services
