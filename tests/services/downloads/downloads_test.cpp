/*
 * Runs the download code against a CatalogueServer whose answers, failures and redirects a test
 * sets up first. The test then checks the results, the requests that the server recorded, the
 * files and preferences, and the logged errors. Downloads proceed as frames run: Await() runs them
 * until a task is done, and Wait() lets simulated seconds pass. ShelfDownload fits the general
 * catalogue download to these tests: it asks for the document, then for the pictures named in it,
 * and counts the successes.
 */
#include "catalogue_server.h"
#include "engine/basics/console.h"
#include "engine/data/preferences.h"
#include "engine/drawing/untrusted_image.h"
#include "engine/interface/canvas.h"
#include "engine/interface/sprite_graphic.h"
#include "library/core/base64.h"
#include "services/content_test.h"
#include "services/downloads/async_image.h"
#include "services/downloads/cached_json.h"
#include "services/downloads/universal_server_adverts.h"
#include "services/downloads/web_request_helpers.h"

namespace services {

// Its name is part of a preference key.
struct Shelf {
    // names[i] belongs to urls[i], so urls needs at least as many entries. A url can be a web
    // address or the picture itself in Base64.
    std::vector<std::string> names, urls;
    RECORD(NoBase, names, urls)
};

namespace {

class ShelfDownload final : public UniversalServerAdverts<Shelf> {
public:
    std::string m_Url;
    int m_Downloads = 0;

    ShelfDownload()
        : UniversalServerAdverts("Shelf") {}
    void DownloadMainJson(const std::string& version) override {
        m_JsonRequest = std::make_shared<JsonRequest<Shelf>>(m_Url, R"({"a":"b c"})", version);
        Request(m_JsonRequest);
    }

private:
    void RequestPngs(const Shelf& shelf) override {
        // Starts a new set of requests, which stays empty if the document holds all its pictures
        // itself.
        m_PngRequests.emplace();
        for (size_t i = 0; i < shelf.names.size(); i++)
            if (WebAddress::IsWellFormed(shelf.urls[i]))
                AddPngRequest(shelf.urls[i], shelf.names[i]);
            else
                SaveFileFrom64(GetPersistentPath(), shelf.urls[i], shelf.names[i] + ".png");
    }
    void DownloadedSuccessfull() override { m_Downloads++; }
    std::filesystem::path GetPersistentPath() const override { return DataFolder() / "Shelf"; }
};

std::string Png(int width) { return Image(width, 2, {255, 0, 0, 255}).ToPng(); }

class Downloads : public ContentTest {
protected:
    void SetUp() override {
        ContentTest::SetUp();
        // Has to follow ContentTest::SetUp(), which switches to the empty data folder.
        Preferences::Reload();
        WebRequest::WaitEachFrame(true);
    }
    template <class T>
    static T Await(const Task<T>& task) {
        // Gives up after 20 frames, so a task that never ends can't keep this loop running.
        for (int i = 0; i < 20 && !task.Done(); i++) Frames(1);
        return task.Result();
    }
    static void Wait(int seconds) {
        // Four frames of a quarter second make one second: Wait(20) runs 80 frames.
        for (int i = 0; i < seconds * 4; i++) RunFrame(0.25);
    }
    ShelfDownload& DownloadShelf(const std::string& version) {
        auto& download = World::Create("Download").Add<ShelfDownload>();
        download.m_Url = m_Server.Url("/shelf");
        download.DownloadMainJson(version);
        Wait(20);
        return download;
    }
    void ServeShelf(const std::string& name, const std::string& picture) {
        m_Server.Serve("/shelf", R"({"names":[")" + name + R"("],"urls":[")" + m_Server.Url(picture) + R"("]})");
    }

    CatalogueServer m_Server;
    ConsoleRecord m_Console;
};

TEST_F(Downloads, FetchOnlyHttpUpToTheSizeLimit) {
    // The file exists, so a refusal is due to the kind of address and not to a missing file.
    WriteFile(DataFolder() / "secret", "secret");
    std::string file = "file://" + (DataFolder() / "secret").string();
    m_Server.Redirect("/to-file", file);
    m_Server.Serve("/huge", std::string(WebRequest::MaxBytes + 1, 'x'));
    for (const std::string& url : {file, m_Server.Url("/to-file"), m_Server.Url("/huge"), m_Server.Url("/missing")})
        EXPECT_FALSE(Await(WebRequestHelpers::Get(url))) << url;
    EXPECT_EQ(m_Console.Count("Could not download", Severity::Error), 4);
    EXPECT_TRUE(WebRequestHelpers::Get("no address").Error());
    EXPECT_EQ(m_Server.Requests().back().userAgent, "");
}

TEST_F(Downloads, OnlyAnAnswerThatStandsStillIsGivenUp) {
    WebRequest::s_PatienceSeconds = 2;
    m_Server.ServeSlowly("/slow", 300, 300);
    m_Server.ServeSlowly("/stuck", 300, 0);
    auto slow = WebRequestHelpers::Get(m_Server.Url("/slow")), stuck = WebRequestHelpers::Get(m_Server.Url("/stuck"));
    EXPECT_EQ(Await(slow).GetOrElse("").size(), 300u);
    EXPECT_FALSE(Await(stuck));
    // The patience is shared by all requests and would stay short for later tests.
    WebRequest::s_PatienceSeconds = 30;
}

TEST_F(Downloads, GetRetriesQuietlyAndCanBeCancelled) {
    m_Server.Serve("/text", "hello");
    m_Server.FailNext(2);
    EXPECT_EQ(Await(WebRequestHelpers::Get(m_Server.Url("/text"), 3)), Some::a("hello"));
    EXPECT_EQ(m_Server.Requests().size(), 3u);

    Cancellation cancellation;
    auto cancelled = WebRequestHelpers::Get(m_Server.Url("/text"), 0, cancellation);
    // Cancelled before a frame has run; this ends the task without a logged error.
    cancellation.Cancel();
    Frames(1);
    EXPECT_EQ(cancelled.Status(), TaskState::Cancelled);
    EXPECT_EQ(m_Console.Errors(), 0);
}

TEST_F(Downloads, ADocumentIsCachedOnlyIfItParses) {
    CachedJson<Shelf> shelf("shelves/toys");
    EXPECT_FALSE(Await(shelf.TryLoadCurrentLocal()));
    m_Server.Serve("/shelf", R"({"names":["ball"],"unknown":1})");
    EXPECT_TRUE(Await(shelf.LoadAndCache(m_Server.Url("/shelf"))));
    for (const char* bad : {"", "null", "{", R"({"names":3})"}) {
        m_Server.Serve("/shelf", bad);
        EXPECT_FALSE(Await(shelf.LoadAndCache(m_Server.Url("/shelf")))) << bad;
    }
    EXPECT_EQ(m_Console.Errors(), 4);
    // The first good document outlives four bad answers, since a failed load doesn't replace the
    // cached one.
    EXPECT_EQ(Await(shelf.TryLoadCurrentLocal())->names, std::vector<std::string>{"ball"});
}

TEST_F(Downloads, CredentialsDoNotFollowARedirectToAnotherServer) {
    CatalogueServer other;
    other.Serve("/shelf", "{}");
    m_Server.Redirect("/shelf", other.Url("/shelf"));
    // Goes into the request's header as it stands, after the word Basic. It is removed again below
    // so that later tests don't send it.
    setenv("MEDVALE_BASIC_AUTH", "c2VjcmV0", 1);
    EXPECT_TRUE(Await(CachedJson<Shelf>("toys").LoadAndCache(m_Server.Url("/shelf"))));
    unsetenv("MEDVALE_BASIC_AUTH");
    EXPECT_EQ(m_Server.Requests().at(0).authorization, "Basic c2VjcmV0");
    EXPECT_EQ(other.Requests().at(0).authorization, "");
    EXPECT_EQ(m_Console.Count("c2VjcmV0"), 0);
    EXPECT_FALSE(WebAddress::IsConfidential("http://127.0.0.1.publisher.example/"));
}

TEST_F(Downloads, NamesThatLeaveTheirFolderOrHitAPreferenceAreRefused) {
    m_Server.Serve("/p", Png(3));
    // The length of 3 keeps the zero byte, where a C string would end. ApplicationVersion is
    // refused as the name of a preference.
    for (std::string id : {std::string("../up"), std::string("/tmp/x"), std::string("a\\b"), std::string("a\0b", 3),
                           std::string("ApplicationVersion")})
        EXPECT_FALSE(Await(CachedTexture::GetOrCreate(id).LoadAndCache({id, m_Server.Url("/p"), 1}, None::_))) << id;
    // Enters one folder and leaves two, so it ends outside.
    EXPECT_FALSE(Await(CachedJson<Shelf>("a/../../up").LoadAndCache(m_Server.Url("/p"))));
    EXPECT_TRUE(m_Server.Requests().empty());
}

TEST_F(Downloads, OnlySmallPngsAndJpegsAreDecoded) {
    using namespace std::string_literals;
    EXPECT_EQ(DecodeUntrustedImage(Png(4096)).width, 4096);
    const std::string svg = R"(<svg xmlns="http://www.w3.org/2000/svg" width="4" height="4"/>)";
    // The first picture is one pixel wider than the limit, the second is cut off after 20 bytes.
    // The s suffix keeps the zero bytes, at which a plain literal would end.
    for (const std::string& bad :
         {Png(4097), Png(3).substr(0, 20), svg, "\xFF\xD8\xFF\xC0\0\x11\x08\x7F\0\x7F\0"s, ""s})
        EXPECT_THROW(DecodeUntrustedImage(bad), FormatError);
}

TEST_F(Downloads, AnAsyncImageShowsItsLatestLoadFromTheBestSource) {
    WriteFile(DataFolder() / "content/templates/Image.json", R"({"name":"Image",
        "components":{"Canvas":{},"AsyncImage":{"_image":"./Picture","_loadingImage":"./Loading"}},
        "children":[{"name":"Picture","components":{"SpriteGraphic":{}}},{"name":"Loading","components":{"SpriteGraphic":{}}}]})");
    Resources::Open({ContentFolder(), DataFolder() / "content"});
    SceneObject& object = Copy("Image");
    AsyncImage::Init image(*object.Get<AsyncImage>());
    // The width shown reveals the source: 3 for /old, 5 for /new, builtInWidth for the built-in
    // picture.
    auto shownWidth = [&] {
        Frames(2);
        return object.Find("Picture")->Get<SpriteGraphic>()->m_Sprite->GetTexture()->Width();
    };
    int builtInWidth = Resources::Load<Texture>("things/ball")->Width();
    LocalContent builtIn("ball", 1, "things/ball");
    m_Server.Serve("/old", Png(3));
    m_Server.Serve("/new", Png(5));

    // The server's version 1 is no newer than the built-in one, so the built-in picture is shown.
    image.LoadRemoteImage({"ball", m_Server.Url("/old"), 1}, Some::a(builtIn));
    EXPECT_EQ(shownWidth(), builtInWidth);
    image.LoadRemoteImage({"other", m_Server.Url("/old"), 1}, None::_);
    // Follows with no frame in between, so the load of "other" is cancelled and its picture never
    // reaches the cache.
    image.LoadRemoteImage({"ball", m_Server.Url("/new"), 2}, Some::a(builtIn));
    EXPECT_TRUE(object.Find("Loading")->Active());
    EXPECT_EQ(shownWidth(), 5);
    EXPECT_FALSE(object.Find("Loading")->Active());
    EXPECT_FALSE(exists(DataFolder() / "CachedTextures/other.png")) << "a cancelled load isn't cached";

    image.LoadRemoteImage({"ball", m_Server.Url("/new"), 2}, None::_);
    // The cached version 2 beats the built-in version 1.
    image.LoadLocalImage(builtIn);
    EXPECT_EQ(shownWidth(), 5);
    EXPECT_EQ(m_Server.Requests().size(), 2u) << "the cache file serves";

    // An unreadable cache file makes the load fall back to the built-in picture, with one message.
    WriteFile(DataFolder() / "CachedTextures/ball.png", "damaged");
    image.LoadLocalImage(builtIn);
    EXPECT_EQ(shownWidth(), builtInWidth);
    EXPECT_EQ(m_Console.Count("Cant load image"), 1);
}

TEST_F(Downloads, ACatalogueIsStoredAfterItsPicturesAndInsideItsFolder) {
    ServeShelf("../üp", "/p");
    m_Server.Serve("/p", Png(3));
    // The fifth attempt succeeds: four failures, the document and its picture make six requests.
    m_Server.FailNext(4);
    EXPECT_EQ(DownloadShelf("1").m_Downloads, 1);
    EXPECT_EQ(m_Server.Requests().at(0).body, "text=%7B%22a%22%3A%22b%20c%22%7D");
    // The slash in "../üp" becomes %2F, so the name can't lead out of the folder.
    EXPECT_EQ(ReadFile(DataFolder() / "Shelf/..%2Füp.png"), Png(3));
    EXPECT_EQ(Preferences::Text("Shelf"), Preferences::Text("Json_Shelf_1"));

    // The second round asks for the picture again but not for the document: 6 + 1 = 7 requests.
    EXPECT_EQ(DownloadShelf("1").m_Downloads, 1);
    EXPECT_EQ(m_Server.Requests().size(), 7u) << "the document comes from the cache";
    Preferences::SetText("Json_Shelf_1", "{ damaged");
    EXPECT_EQ(DownloadShelf("1").m_Downloads, 1);
    EXPECT_EQ(m_Console.Errors(), 0);
}

TEST_F(Downloads, ACatalogueWithAMissingPictureIsNotStored) {
    ServeShelf("ball", "/missing");
    EXPECT_EQ(DownloadShelf("1").m_Downloads, 0);
    // One request for the document and five attempts at the picture.
    EXPECT_EQ(m_Server.Requests().size(), 6u);
    EXPECT_FALSE(Preferences::Has("Shelf"));
    EXPECT_EQ(m_Console.Count("Textures download has errors", Severity::Error), 1);
}

TEST_F(Downloads, ACatalogueWithADamagedPictureIsAskedForAgain) {
    // AAAA is valid Base64 but no picture. As the catalogue wasn't stored, the second download
    // under the same version fetches the document again.
    m_Server.Serve("/shelf", R"({"names":["ball"],"urls":["AAAA"]})");
    EXPECT_EQ(DownloadShelf("1").m_Downloads, 0);
    EXPECT_FALSE(exists(DataFolder() / "Shelf/ball.png"));
    m_Server.Serve("/shelf", R"({"names":["ball"],"urls":[")" + ToBase64(Png(3)) + R"("]})");
    EXPECT_EQ(DownloadShelf("1").m_Downloads, 1);
    EXPECT_EQ(m_Console.Errors(), 1);
}

} // namespace
} // namespace services
