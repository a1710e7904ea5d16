#pragma once

#include "engine/drawing/sprite.h"
#include "engine/objects/component.h"
#include "engine/tasks/async_reactive_property.h"
#include "services/downloads/cached_texture.h"

namespace engine {
class SpriteGraphic;
}

namespace services {

// An element of the interface that shows a picture which may have to be downloaded first.
class AsyncImage final : public Component {
public:
    // Loads the pictures. Only the latest load may change what is shown; a failed one leaves the loading picture up.
    class Init {
    public:
        using CurrentSprite = AsyncReactiveProperty<Option<std::shared_ptr<Sprite>>>;

        explicit Init(AsyncImage& backing);

        void LoadLocalImage(const LocalContent& imageData);
        void LoadRemoteImage(const RemoteContent& remoteContent, Option<LocalContent> maybeLocalDefault);
        const CurrentSprite& currentSprite() const { return m_CurrentSprite; }

    private:
        Cancellation StartLoad();

        Ref<AsyncImage> m_Backing;
        Cancellation m_Load;
        CurrentSprite m_CurrentSprite;
    };

    void Fields(FieldList&) override;

private:
    Task<> ShowWhenLoaded(Task<CachedTexture::Result> load, Cancellation cancellation, Init::CurrentSprite current);

    Ref<SpriteGraphic> _image, _loadingImage;
    std::shared_ptr<Sprite> m_Shown; // `_image` only refers to it
};

} // namespace services
