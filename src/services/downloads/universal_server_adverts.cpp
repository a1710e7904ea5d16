/*
 * Carries an update from a catalogue request to stored files, polled at each physics step. While
 * m_JsonRequest is set, Poll waits for the catalogue, then has the subclass request the pictures,
 * then waits until none of them is pending. Commit writes the pictures, then the catalogue's text
 * under m_PrefsKey, and tells the subclass. A failed request or an exception ends the update
 * through Stop, after which the steps do nothing.
 */
#include "services/downloads/universal_server_adverts.h"

#include "engine/data/files.h"
#include "engine/drawing/untrusted_image.h"
#include "library/core/base64.h"
#include "library/core/log.h"
#include "services/downloads/safe_paths.h"
#include "services/downloads/stored_pictures.h"
#include "services/preferences/pref_val.h"

namespace services {

void UniversalServerAdvertsBase::PhysicsStep() {
    if (!m_JsonRequest) return;
    try {
        Poll();
    } catch (const std::exception&) {
        Log::Exception(std::current_exception());
        if (m_JsonRequest) m_JsonRequest->SaveCache(""); // or a mended catalogue would never be asked for
        Stop();
    }
}

void UniversalServerAdvertsBase::Poll() {
    std::shared_ptr<JsonRequestBase> catalogue = m_JsonRequest; // a subclass may stop the download
    if (catalogue->State == ServerRequestState::Initial) return;
    if (catalogue->State == ServerRequestState::Error) {
        Log::Error("Cant download json request so abort update " + ToText(this));
        return Stop();
    }
    if (!m_PngRequests) {
        Log::Debug("PNGS " + ToText(this));
        return RequestPngsOf(*catalogue);
    }
    auto anyIs = [this](ServerRequestState state) {
        return std::ranges::any_of(*m_PngRequests, [state](const auto& picture) { return picture->State == state; });
    };
    // Tested first, so one picture that is out of retries ends the update while others still load.
    if (anyIs(ServerRequestState::Error)) {
        Log::Error("Textures download has errors " + ToText(this));
        Stop();
    } else if (!anyIs(ServerRequestState::Initial)) {
        // An empty list gets here too: a catalogue without pictures is stored at once if the
        // subclass created the list.
        Commit();
    }
}

void UniversalServerAdvertsBase::Commit() {
    Log::Info("FULL OK " + ToText(this));
    // Pictures come first: if saving one throws, the catalogue's text isn't stored, though
    // pictures saved before it stay.
    for (const auto& picture : *m_PngRequests)
        SaveFile(GetPersistentPath(), picture->GetData(), picture->GetName() + ".png");
    PrefVal::String(m_PrefsKey, "").Set(m_JsonRequest->GetJson());
    Log::Info("FINISHED " + ToText(this) + " " + m_PrefsKey);
    // Runs before Stop, so an override can still read m_JsonRequest and m_PngRequests.
    DownloadedSuccessfull();
    Stop();
}

void UniversalServerAdvertsBase::Stop() {
    m_JsonRequest = nullptr;
    m_PngRequests.reset();
}

void UniversalServerAdvertsBase::StopWithoutPngs() {
    Log::Info("Json no requests for pngs" + ToText(this));
    Stop();
}

void UniversalServerAdvertsBase::AddPngRequest(std::string url, std::string name) {
    auto picture = std::make_shared<PngRequest>(std::move(url), std::move(name));
    Request(picture);
    // m_PngRequests must already hold a list, or value() throws after the request has started.
    m_PngRequests.value().push_back(picture);
}

std::filesystem::path UniversalServerAdvertsBase::GetPersistentPath() const { return DataFolder(); }

void UniversalServerAdvertsBase::SaveFile(const std::filesystem::path& path, const std::string& bytes,
                                          const std::string& name) {
    // A name such as "a/b.png" is stored as "a%2Fb.png"; LoadPersistentImage maps names the same
    // way, so it finds the file.
    WriteFile(path / SafeFileName(name), bytes);
}

void UniversalServerAdvertsBase::SaveFileFrom64(const std::filesystem::path& path, const std::string& s,
                                                const std::string& name) {
    std::string bytes = FromBase64(s);
    DecodeUntrustedImage(bytes); // throws, which ends the download: a stored file isn't checked again
    SaveFile(path, bytes, name);
}

std::shared_ptr<Texture> UniversalServerAdvertsBase::LoadPersistentImage(const std::filesystem::path& path,
                                                                         const std::string& name) {
    return LoadStoredPicture(path / SafeFileName(name));
}

} // namespace services
