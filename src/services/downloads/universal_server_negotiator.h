#pragma once

#include "library/core/advanced_scene_behaviour.h"
#include "services/downloads/server_request.h"

namespace services {

// Runs any number of ServerRequests at once, and retries those that fail. Callers poll a request's `State`. Requests
// end with this component. Logs nothing.
class UniversalServerNegotiator : public AdvancedSceneBehaviour {
public:
    void Request(std::shared_ptr<ServerRequest> request);

protected:
    virtual void Retry(std::shared_ptr<ServerRequest> request);
    virtual void CompletionSuccessfull(ServerRequest&) {}
    virtual void CompletionFailed(ServerRequest&) {}

private:
    Routine AwaitAttempt(std::shared_ptr<ServerRequest> request);
    Routine RequestAfterWait(std::shared_ptr<ServerRequest> request);
    void Receive(ServerRequest& request);
};

} // namespace services
