/*
 * Drives requests through their attempts, in routines that share ownership of the request. Request
 * starts an attempt, AwaitAttempt waits for it frame by frame, and Retry either schedules the next
 * one or gives up.
 */
#include "services/downloads/universal_server_negotiator.h"

namespace services {

void UniversalServerNegotiator::Request(std::shared_ptr<ServerRequest> request) {
    request->Reset();
    if (request->Run()) StartRoutine(AwaitAttempt(request));
}

Routine UniversalServerNegotiator::AwaitAttempt(std::shared_ptr<ServerRequest> request) {
    while (request->Www && !request->Www->Done()) co_yield NextFrame;
    try {
        Receive(*request);
    } catch (const std::exception&) {
        request->State = ServerRequestState::Error;
    }
    if (request->State == ServerRequestState::Error) Retry(request);
}

void UniversalServerNegotiator::Receive(ServerRequest& request) {
    // PngRequest::Completed destroys this WebRequest, so `download` must not be used after
    // Completed.
    const WebRequest& download = request.Www.value();
    if (!download.Succeeded() && !request.HandleError()) throw Exception("Receive error : " + download.Error());
    request.SetData(download.Body());
    request.Completed();
    request.State = ServerRequestState::Completed;
    CompletionSuccessfull(request);
}

void UniversalServerNegotiator::Retry(std::shared_ptr<ServerRequest> request) {
    // Tries counts the retries left: the default 4 allows five attempts in all.
    if (request->Tries < 1) return CompletionFailed(*request);
    request->Tries--;
    // Back to Initial before the wait, or a poller would take the pause for the final failure.
    request->Reset();
    StartRoutine(RequestAfterWait(request));
}

Routine UniversalServerNegotiator::RequestAfterWait(std::shared_ptr<ServerRequest> request) {
    co_yield Seconds(static_cast<float>(request->RetryWait));
    Request(request);
}

} // namespace services
