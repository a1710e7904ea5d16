#include "engine/drawing/picture_preloader.h"

#include "engine/data/resources.h"
#include "engine/drawing/file_texture.h"
#include "engine/window/window.h"

namespace engine {

// Few, so that a picture that is needed now doesn't queue behind them, and finished images don't pile up in memory.
static constexpr size_t MaxInProgress = 16;

bool PicturePreloader::Step() {
    if (m_Window != Window::Number() || m_ScreenScale != Texture::ScreenScale()) {
        m_Window = Window::Number();
        m_ScreenScale = Texture::ScreenScale();
        m_Paths = Resources::List("pictures");
        std::ranges::reverse(m_Paths);
    }
    FileTexture::UploadPrepared();
    for (size_t i = FileTexture::PreparedCount(); i < MaxInProgress && !m_Paths.empty(); i++) {
        Ref<Texture> texture = Resources::Load<Texture>(m_Paths.back());
        m_Paths.pop_back();
        if (texture && !texture->IsLarge()) texture->Prepare();
    }
    return !m_Paths.empty() || FileTexture::PreparedCount() > 0;
}

} // namespace engine
