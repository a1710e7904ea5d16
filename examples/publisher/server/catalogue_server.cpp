/*
 * Runs an HTTP server on a thread of its own and answers from tables that the owner fills at any
 * time. The public methods and the request handler meet only in `State`, whose mutex each of them
 * takes before touching the tables. Each request is recorded before its answer is chosen.
 */
#include "catalogue_server.h"

#include <httplib.h>
#include <map>
#include <mutex>
#include <stdexcept>
#include <thread>

struct CatalogueServer::State {
    httplib::Server server;
    std::thread thread;
    int port = 0;

    std::mutex mutex; // guards all below
    struct SlowBody {
        size_t size, until;
    };
    std::map<std::string, std::string> bodies, redirects;
    std::map<std::string, SlowBody> slowBodies;
    int failures = 0;
    std::vector<Request> requests;

    // The first match decides: a pending failure, then a redirect, a body, a slow body, and
    // finally 404. A path with both a redirect and a body therefore redirects, and requests that
    // fail on purpose are recorded too.
    void Answer(const httplib::Request& request, httplib::Response& response) {
        std::lock_guard lock(mutex);
        requests.push_back({request.method, request.path, request.body, request.get_header_value("Authorization"),
                            request.get_header_value("User-Agent")});
        if (failures > 0) {
            failures--;
            response.status = 500;
        } else if (redirects.contains(request.path)) {
            response.set_redirect(redirects[request.path]);
        } else if (bodies.contains(request.path)) {
            response.set_content(bodies[request.path], "application/octet-stream");
        } else if (slowBodies.contains(request.path)) {
            // Copied because the sender below runs after this method has returned and released the
            // lock.
            SlowBody body = slowBodies[request.path];
            auto send = [body](size_t offset, size_t, httplib::DataSink& sink) {
                std::this_thread::sleep_for(std::chrono::milliseconds(100));
                // Returning true without writing keeps the connection open with the body
                // incomplete. Writes are ten bytes, so with a size of 25 and `until` of 15, the
                // offsets 0 and 10 send 20 bytes, and then nothing follows. With `until` of 25,
                // the last write is cut to 5 bytes.
                return offset >= body.until || sink.write("0123456789", std::min<size_t>(10, body.size - offset));
            };
            response.set_content_provider(body.size, "application/octet-stream", send);
        } else {
            response.status = 404;
        }
    }
};

CatalogueServer::CatalogueServer()
    : m_State(std::make_unique<State>()) {
    auto answer = [this](const httplib::Request& request, httplib::Response& response) {
        m_State->Answer(request, response);
    };
    httplib::Server& server = m_State->server;
    server.Get(".*", answer).Post(".*", answer);
    server.set_keep_alive_max_count(1); // an idle connection would delay the stop by seconds
    // Binding happens before the thread starts, so that `Url` knows the port as soon as the
    // constructor returns.
    m_State->port = server.bind_to_any_port("127.0.0.1");
    if (m_State->port < 0) throw std::runtime_error("no free loopback port");
    m_State->thread = std::thread([&server] { server.listen_after_bind(); });
    while (!server.is_running()) std::this_thread::yield(); // or an early `stop` would be lost
}

CatalogueServer::~CatalogueServer() {
    // Stopping makes the listening call return; without it the join would wait forever.
    m_State->server.stop();
    m_State->thread.join();
}

std::string CatalogueServer::Url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(m_State->port) + path;
}

void CatalogueServer::Serve(const std::string& path, std::string body) {
    std::lock_guard lock(m_State->mutex);
    m_State->bodies[path] = std::move(body);
}

void CatalogueServer::Redirect(const std::string& path, std::string url) {
    std::lock_guard lock(m_State->mutex);
    m_State->redirects[path] = std::move(url);
}

void CatalogueServer::ServeSlowly(const std::string& path, size_t size, size_t until) {
    std::lock_guard lock(m_State->mutex);
    m_State->slowBodies[path] = {size, until};
}

void CatalogueServer::FailNext(int count) {
    std::lock_guard lock(m_State->mutex);
    // Replaces what is left of an earlier count instead of adding to it.
    m_State->failures = count;
}

std::vector<CatalogueServer::Request> CatalogueServer::Requests() const {
    std::lock_guard lock(m_State->mutex);
    return m_State->requests;
}
