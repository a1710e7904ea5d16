#pragma once

#include "engine/data/preferences.h"
#include "library/core/log.h"
#include "services/downloads/universal_server_negotiator.h"

#include <filesystem>

namespace services {

// The part of UniversalServerAdverts that doesn't depend on the catalogue's type.
class UniversalServerAdvertsBase : public UniversalServerNegotiator {
public:
    // Creates `m_JsonRequest` for this version of the catalogue, and passes it to `Request`.
    virtual void DownloadMainJson(const std::string& /*version*/) {}
    // Stops looking at the requests; they run on.
    void Stop();

    void PhysicsStep() override;

protected:
    // `prefsKey` is the preference that gets the catalogue's text once all its pictures are on file.
    explicit UniversalServerAdvertsBase(std::string prefsKey)
        : m_PrefsKey(std::move(prefsKey)) {}

    virtual void DownloadedSuccessfull() {}
    virtual std::filesystem::path GetPersistentPath() const;
    // These three take the file's name as the server gave it, and keep it inside the folder `path`.
    virtual void SaveFile(const std::filesystem::path& path, const std::string& bytes, const std::string& name);
    virtual void SaveFileFrom64(const std::filesystem::path& path, const std::string& s, const std::string& name);
    // Returns null if the file is missing, or, with a log line, isn't a picture.
    static std::shared_ptr<Texture> LoadPersistentImage(const std::filesystem::path& path, const std::string& name);

    // Starts the download of a picture, to be saved as `name` + ".png".
    void AddPngRequest(std::string url, std::string name);
    void StopWithoutPngs();

    std::shared_ptr<JsonRequestBase> m_JsonRequest;                        // null while idle
    std::optional<std::vector<std::shared_ptr<PngRequest>>> m_PngRequests; // none until they are requested
    std::string m_PrefsKey;

private:
    virtual void RequestPngsOf(const JsonRequestBase& completed) = 0;
    void Poll();
    void Commit();
};

// Downloads a catalogue of type T and the pictures that it names. Stores the catalogue last, so that a stored catalogue
// always has its pictures.
template <class T>
class UniversalServerAdverts : public UniversalServerAdvertsBase {
protected:
    using UniversalServerAdvertsBase::UniversalServerAdvertsBase;

    // Creates `m_PngRequests` and adds the catalogue's pictures, or stops the download.
    virtual void RequestPngs(const T& /*objects*/) { StopWithoutPngs(); }
    // Passes the stored catalogue, if there is one, to `use`. Logs what either throws.
    template <class F>
    void UseStored(F use) const {
        if (!Preferences::Has(m_PrefsKey)) return;
        try {
            use(FromDocument<T>(Preferences::Text(m_PrefsKey)));
        } catch (const std::exception&) {
            Log::Exception(std::current_exception());
        }
    }

private:
    void RequestPngsOf(const JsonRequestBase& completed) final {
        RequestPngs(dynamic_cast<const JsonRequest<T>&>(completed).GetObject());
    }
};

} // namespace services
