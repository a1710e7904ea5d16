#pragma once

#include <memory>
#include <string>
#include <vector>

// A web server on a free loopback port, for the example and the tests. Answers GET and POST on threads of its own until
// it is destroyed. Never linked into the game.
class CatalogueServer {
public:
    struct Request {
        std::string method, path, body;
        std::string authorization, userAgent; // headers; empty if not sent
    };

    CatalogueServer();
    ~CatalogueServer();

    // Returns the full address of a path such as "/version".
    std::string Url(const std::string& path) const;
    // Paths that have neither of these answer 404.
    void Serve(const std::string& path, std::string body);
    void Redirect(const std::string& path, std::string url);
    // Sends ten bytes every tenth of a second, and stands still after so many bytes.
    void ServeSlowly(const std::string& path, size_t size, size_t until);
    // Makes the next so many requests answer 500.
    void FailNext(int count);
    std::vector<Request> Requests() const;

private:
    struct State;
    std::unique_ptr<State> m_State;
};
