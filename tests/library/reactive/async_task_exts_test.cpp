#include "library/reactive/async_task_exts.h"

#include "library/reactive/rx_ref.h"

#include <gtest/gtest.h>

namespace library {

TEST(AsyncTaskExts, TheActionReceivesTheCurrentValueAndCanUnsubscribe) {
    RxRef<int> state{1};
    std::string heard;
    SubscribeWithCancellation(state, [&heard](int value, const ISubscription& cancel) {
        heard += std::to_string(value);
        if (value == 3) cancel.Unsubscribe();
    });
    for (int value : {2, 3, 4}) state.value(value);
    EXPECT_EQ(heard, "123");
}

} // namespace library
