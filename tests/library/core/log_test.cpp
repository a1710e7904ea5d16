#include "library/core/log.h"

#include "engine/basics/console.h"
#include "library/core/log_time_scope.h"
#include "library/values/impossible_case.h"

#include <gtest/gtest.h>

namespace library {

// Records the listeners' calls, in order, and the console's output.
class LogTest : public testing::Test {
protected:
    LogTest() {
        Log::infoEvent += [this](const std::string& message) { received += "info:" + message + ";"; };
        Log::warningEvent += [this](const std::string& message) { received += "warning:" + message + ";"; };
        Log::errorEvent += [this](const std::string& message) { received += "error:" + message + ";"; };
        Log::exceptionEvent += [this](const std::exception_ptr& error) { received += ToText(error) + ";"; };
        Log::setCustomKeyEvent += [this](const Log::CustomKey& pair) { received += pair.key + "=" + pair.value + ";"; };
    }
    ~LogTest() override {
        Log::infoEvent.Clear(), Log::warningEvent.Clear(), Log::errorEvent.Clear();
        Log::exceptionEvent.Clear(), Log::setCustomKeyEvent.Clear();
    }
    std::string received;
    ConsoleRecord console;
};

TEST_F(LogTest, WritesToTheConsoleAndNotifiesListeners) {
    std::exception_ptr bad = std::make_exception_ptr(FormatError("bad"));
    struct Case {
        std::function<void()> write;
        std::string received, console;
    };
    Case cases[] = {
        {[] { Log::Debug(1.5f); }, "", "1.5"},
        {[] { Log::Info("a"); }, "info:a;", "a"},
        {[] { Log::Warning("b"); }, "warning:b;", "b"},
        {[] { Log::Error("c"); }, "error:c;", "c"},
        {[] { Log::Error("c", "k", "v"); }, "k=v;error:c;", "c. Context=[k, v]"},
        {[&] { Log::Exception(bad); }, "FormatError: bad;", "FormatError: bad"},
        {[&] { Log::Exception(bad, "k", "v"); }, "k=v;FormatError: bad;",
         "Exception: Context=[k, v] <- FormatError: bad"},
        {[] { Log::LogT("d", LogT::Exception); }, "Exception: d;", "Exception: d"},
        {[] { Log::LogT("d", LogT::Warning); }, "warning:d;", "d"},
    };
    for (Case& now : cases) {
        received.clear();
        console.Clear();
        now.write();
        EXPECT_EQ(received, now.received);
        ASSERT_EQ(console.Lines().size(), 1u);
        EXPECT_EQ(console.Lines()[0].text, now.console);
    }
    EXPECT_THROW(Log::LogT("e", LogT(9)), ImpossibleCaseError);
}

TEST_F(LogTest, ContinuesAfterAListenerThrows) {
    Log::errorEvent.Clear();
    Log::errorEvent += [](const std::string&) { throw Exception("listener"); };
    Log::errorEvent += [this](const std::string& message) { received += message; };
    Log::Error("x");
    EXPECT_EQ(received, "x");
    EXPECT_EQ(console.Count("listener"), 1);
}

TEST_F(LogTest, TimeScopeLogsSlowScopes) {
    auto sleep = [](float milliseconds) {
        auto start = std::chrono::steady_clock::now();
        while (std::chrono::steady_clock::now() - start < std::chrono::duration<float, std::milli>(milliseconds)) {
        }
    };
    {
        LogTimeScope scope("slow");
        sleep(6);
    }
    EXPECT_TRUE(received.starts_with("info:`slow` took ") && received.ends_with("ms;")) << received;
    std::vector<std::string> lines;
    {
        LogTimeScope scope("work", true, [&](const std::string& line) { lines.push_back(line); });
    }
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_EQ(lines[0], "--- STARTING `work` ---");
    EXPECT_TRUE(lines[1].starts_with("--- FINISHING `work` took ") && lines[1].ends_with("ms ---")) << lines[1];
    {
        LogTimeScope scope("failing", true, [](const std::string& line) {
            if (line.find("FINISHING") != std::string::npos) throw Exception("listener");
        });
    }
    EXPECT_EQ(console.Count("listener"), 1);
}

} // namespace library
