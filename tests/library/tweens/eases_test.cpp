#include "library/tweens/eases.h"

#include <gtest/gtest.h>

#include <cmath>

namespace library {

TEST(Eases, GoFromZeroToOneAlongTheirCurves) {
    struct Case {
        const char* name;
        float (*ease)(float);
        float at3, at8; // after 0.3 and 0.8 of the time
    };
    Case cases[] = {
        {"linear", Eases::linear, 0.300000f, 0.800000f},
        {"quadIn", Eases::quadIn, 0.090000f, 0.640000f},
        {"quadOut", Eases::quadOut, 0.510000f, 0.960000f},
        {"quadInOut", Eases::quadInOut, 0.180000f, 0.920000f},
        {"cubicIn", Eases::cubicIn, 0.027000f, 0.512000f},
        {"cubicOut", Eases::cubicOut, 0.657000f, 0.992000f},
        {"cubicInOut", Eases::cubicInOut, 0.108000f, 0.968000f},
        {"quartIn", Eases::quartIn, 0.008100f, 0.409600f},
        {"quartOut", Eases::quartOut, 0.759900f, 0.998400f},
        {"quartInOut", Eases::quartInOut, 0.064800f, 0.987200f},
        {"quintIn", Eases::quintIn, 0.002430f, 0.327680f},
        {"quintOut", Eases::quintOut, 0.831930f, 0.999680f},
        {"quintInOut", Eases::quintInOut, 0.038880f, 0.994880f},
        {"sineIn", Eases::sineIn, 0.108993f, 0.690983f},
        {"sineOut", Eases::sineOut, 0.453991f, 0.951057f},
        {"sineInOut", Eases::sineInOut, 0.206107f, 0.904509f},
        {"circularIn", Eases::circularIn, 0.046061f, 0.400000f},
        {"circularOut", Eases::circularOut, 0.714143f, 0.979796f},
        {"circularInOut", Eases::circularInOut, 0.100000f, 0.958258f},
        {"expoIn", Eases::expoIn, 0.007812f, 0.250000f},
        {"expoOut", Eases::expoOut, 0.875000f, 0.996094f},
        {"expoInOut", Eases::expoInOut, 0.031250f, 0.992188f},
        {"elasticIn", Eases::elasticIn, -0.001222f, -0.146946f},
        {"elasticOut", Eases::elasticOut, 0.876539f, 1.003160f},
        {"elasticInOut", Eases::elasticInOut, -0.009657f, 0.992570f},
        {"backIn", Eases::backIn, -0.215705f, 0.041772f},
        {"backOut", Eases::backOut, 1.223312f, 1.109557f},
        {"backInOut", Eases::backInOut, -0.177317f, 1.158211f},
        {"bounceIn", Eases::bounceIn, 0.083250f, 0.697500f},
        {"bounceOut", Eases::bounceOut, 0.680625f, 0.912243f},
        {"bounceInOut", Eases::bounceInOut, 0.054000f, 0.863500f},
    };
    for (const Case& c : cases) {
        EXPECT_NEAR(c.ease(0), 0, 1e-5f) << c.name;
        EXPECT_NEAR(c.ease(0.3f), c.at3, 2e-5f) << c.name;
        EXPECT_NEAR(c.ease(0.8f), c.at8, 2e-5f) << c.name;
        EXPECT_NEAR(c.ease(1), 1, 1e-5f) << c.name;
        // Summed times sometimes leave the range by a rounding error.
        EXPECT_NEAR(c.ease(1.0000002f), 1, 1e-3f) << c.name;
        EXPECT_NEAR(c.ease(-0.0000002f), 0, 1e-3f) << c.name;
    }
}

TEST(Eases, PunchSwingsAndSettles) {
    struct Case {
        int vibrato;
        float elasticity;
        std::vector<std::pair<float, float>> points; // at the end of each swing
    };
    for (const Case& c : {Case{5, 0.5f, {{0, 0}, {1, 1}, {3, -0.5f}, {6, 0.8f}, {10, -0.3f}, {15, 0}}},
                          Case{1, 2, {{0, 0}, {5, 1}, {15, 0}}}})
        for (auto [fifteenths, value] : c.points)
            EXPECT_NEAR(Eases::punch(c.vibrato, c.elasticity)(fifteenths / 15), value, 1e-5f) << fifteenths;
}

} // namespace library
