#include "engine/basics/registration.h"

#include <gtest/gtest.h>

int main(int argc, char** argv) {
    engine::Registration::RunAll();
    testing::InitGoogleTest(&argc, argv);
    return RUN_ALL_TESTS();
}
