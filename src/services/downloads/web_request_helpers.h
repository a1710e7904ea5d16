#pragma once

#include "engine/tasks/task.h"
#include "library/values/option.h"
#include "services/downloads/cancellation.h"

namespace services::WebRequestHelpers {

// Downloads a body, in at most `retries` + 1 attempts. Logs the last failure and completes with none. Fails if the
// address doesn't parse. A cancellation aborts the request and ends the task as cancelled.
Task<Option<std::string>> Get(std::string url, uint32_t retries = 0, Cancellation cancellation = Cancellation(),
                              std::vector<std::string> headers = std::vector<std::string>());

void LogDownloadError(const std::string& url, const std::string& error);

} // namespace services::WebRequestHelpers
