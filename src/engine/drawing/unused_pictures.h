#pragma once

namespace engine {

// Frees the GPU memory of the pictures that no loaded scene shows. A released picture is drawn from its file again when
// it is next needed.
void ReleaseUnusedPictures();

} // namespace engine
