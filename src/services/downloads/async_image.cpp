#include "services/downloads/async_image.h"

#include "engine/interface/layout.h"
#include "engine/interface/sprite_graphic.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "library/core/log.h"
#include "services/downloads/stored_pictures.h"

namespace services {

FIELDS(AsyncImage, Component, _image, _loadingImage)

AsyncImage::Init::Init(AsyncImage& backing)
    : m_Backing(&backing) {
    backing._image->Host().SetActive(false);
}

Cancellation AsyncImage::Init::StartLoad() {
    m_Load.Cancel();
    return m_Load = Cancellation(m_Backing);
}

void AsyncImage::Init::LoadLocalImage(const LocalContent& imageData) {
    Cancellation cancellation = StartLoad();
    auto load = CachedTexture::GetOrCreate(imageData.id).TryLoadCurrentLocal(imageData, cancellation);
    m_Backing->ShowWhenLoaded(load, cancellation, m_CurrentSprite).Forget();
}

void AsyncImage::Init::LoadRemoteImage(const RemoteContent& remoteContent, Option<LocalContent> maybeLocalDefault) {
    if (maybeLocalDefault && maybeLocalDefault->id != remoteContent.id) {
        Log::Error("Local default id does not match remote id! " + maybeLocalDefault->id + " != " + remoteContent.id);
        maybeLocalDefault = None::_;
    }
    Cancellation cancellation = StartLoad();
    m_Backing->_loadingImage->Host().SetActive(true);
    auto load =
        CachedTexture::GetOrCreate(remoteContent.id).LoadAndCache(remoteContent, maybeLocalDefault, cancellation);
    m_Backing->ShowWhenLoaded(load, cancellation, m_CurrentSprite).Forget();
}

Task<> AsyncImage::ShowWhenLoaded(Task<CachedTexture::Result> load, Cancellation cancellation,
                                  Init::CurrentSprite current) {
    CachedTexture::Result texture = co_await load;
    if (!texture || cancellation.IsCancelled()) co_return;
    _loadingImage->Host().SetActive(false);
    _image->Host().SetActive(true);
    m_Shown = WholeSprite(*texture);
    _image->m_Sprite = m_Shown.get();
    current.SetValue(Some::a(m_Shown));
    Layout::Mark(Host());
}

COMPONENTS(AsyncImage)

} // namespace services
