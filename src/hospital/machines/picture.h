#pragma once

#include "engine/drawing/sprite.h"
#include "game/world/objects/interactable_object.h"

#include <future>

namespace engine {
class SpriteRenderer;
}
namespace game {
class Snapper;
}

namespace hospital {

// A photo from the booth. It owns its image, and saves it as a PNG in Base64.
class Picture final : public InteractableObject {
public:
    void EnableStep() override;
    // Leaves the photo blank if the record is damaged.
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;

    void LoadLocalTexture(Image texture);
    Snapper* GetSnapper() const;
    void Fields(FieldList&) override;

private:
    void Show(Image image);

    Ref<SpriteRenderer> m_SpriteRenderer;
    Ref<Snapper> m_Snapper;
    std::shared_ptr<Texture> m_Texture;
    std::unique_ptr<Sprite> m_Sprite;
    std::shared_ptr<StringMicroSaveData> m_State; // encoded once, so that saving stays fast; null while blank
    std::future<std::string> m_Encoding;          // of a new photo, on another thread: it would make the frame late
};

} // namespace hospital
