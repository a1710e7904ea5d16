/*
 * Shows a photo and keeps a Base64 form of it for saving. A new photo is shown at once while
 * another thread encodes it, and GetState collects the result; a loaded one is decoded and its
 * text is kept as it came.
 */
#include "hospital/machines/picture.h"

#include "engine/drawing/image_texture.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/drawing/untrusted_image.h"
#include "engine/objects/component_class.h"
#include "game/world/snap/snapper.h"
#include "game/world/snap/snapper_holder.h"
#include "library/core/base64.h"
#include "library/core/log.h"

namespace hospital {
namespace {

constexpr float SidePixels = 200, PixelsPerUnit = 100;
constexpr int MaxStoredSidePixels = 1024;

} // namespace

FIELDS(Picture, InteractableObject, m_SpriteRenderer, m_Snapper)

void Picture::EnableStep() {
    if (m_Sprite) m_SpriteRenderer->m_Sprite = m_Sprite.get();
}

bool Picture::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const StringMicroSaveData*>(&data);
    if (!state) return false;
    try {
        // Decoding may throw, so it comes before the two assignments: a damaged record leaves
        // m_State and m_Encoding as they were.
        Show(DecodeUntrustedImage(FromBase64(state->ValueS), MaxStoredSidePixels));
        m_State = std::make_shared<StringMicroSaveData>(state->ValueS);
        // Otherwise the next GetState would replace the loaded record with an earlier photo's
        // encoding.
        m_Encoding = {};
    } catch (const std::exception& error) {
        Log::Warning("The photo " + Host().Name() + " is damaged: " + error.what(), this);
    }
    return true;
}

StatePtr Picture::GetState() {
    // get() waits if the thread is still at work, and leaves the future invalid, so later saves
    // reuse m_State.
    if (m_Encoding.valid()) m_State = std::make_shared<StringMicroSaveData>(m_Encoding.get());
    return m_State;
}

void Picture::LoadLocalTexture(Image texture) {
    // The lambda copies the image here, before the next line moves it away.
    m_Encoding = std::async(std::launch::async, [texture] { return ToBase64(texture.ToPng()); });
    Show(std::move(texture));
}

Snapper* Picture::GetSnapper() const { return m_Snapper.Get(); }

void Picture::Show(Image image) {
    m_Texture = std::make_shared<ImageTexture>(std::move(image));
    // An image of 1024 by 100 pixels shows an area of 200 by 100, which is 2 units by 1.
    Rect area{0, 0, std::min(SidePixels, m_Texture->Size().x), std::min(SidePixels, m_Texture->Size().y)};
    m_Sprite = std::make_unique<Sprite>(m_Texture, area, Vector2{0.5f, 0.5f}, PixelsPerUnit);
    // The assignment above destroyed the old sprite, to which the renderer may still point.
    m_SpriteRenderer->m_Sprite = m_Sprite.get();
}

COMPONENTS(Picture)

} // namespace hospital
