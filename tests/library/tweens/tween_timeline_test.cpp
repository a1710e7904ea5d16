#include "library/tweens/tween_timeline.h"

#include "library/values/text.h"

#include <gtest/gtest.h>

namespace library {

namespace {

// Logs its moves: "a:-0.5>0.1 " forwards, "a:1<0.1 " backwards, "!" when the move exits it.
class Probe : public TweenTimelineElement, public IApplyStateAt {
public:
    Probe(const char* name, float seconds, std::string& log)
        : m_Name(name)
        , m_Seconds(seconds)
        , m_Log(log) {}
    float duration() const override { return m_Seconds; }
    void setRelativeTimePassed(const TweenMove& move) override {
        m_Log += m_Name + (move.isReset ? "*" : ":") + ToText(move.previousTimePassed) +
                 (move.playingForwards ? ">" : "<") + ToText(move.timePassed) + (move.exitTween ? "! " : " ");
    }
    IApplyStateAt* asApplyStateAt() override { return this; }
    void applyStateAt(float time) override { m_Log += m_Name + "=" + ToText(time) + " "; }

private:
    std::string m_Name;
    float m_Seconds;
    std::string& m_Log;
};

class Timelines : public testing::Test {
protected:
    std::string m_Log;

    std::shared_ptr<Probe> Element(const char* name, float seconds) {
        return std::make_shared<Probe>(name, seconds, m_Log);
    }
    Action<TweenCallback::Event> Note(const char* name) {
        return [this, name](TweenCallback::Event event) {
            m_Log += name + std::string(event.playingForwards ? "> " : "< ");
        };
    }
    std::string LogOfMoves(ITweenTimeline& timeline, std::initializer_list<float> times) {
        m_Log.clear();
        for (float time : times) {
            timeline.setTimePassed(time);
            m_Log += "| ";
        }
        return m_Log;
    }
};

} // namespace

TEST_F(Timelines, UpdateTheElementsThatAMoveCrosses) {
    struct Case {
        std::vector<std::pair<float, float>> effects; // start and length of a, b...; a length of 0 is a callback
        std::vector<float> times;
        const char* log;
    };
    const char* names[] = {"a", "b", "c"};
    for (const Case& c : {
             Case{{{0.5f, 1}}, {0.25f, 0.75f, 1, 2, 0}, "| a:-0.25>0.25 | a:0.25>0.5 | a:0.5>1 | a:1<0! | "},
             Case{{{0, 0.5f}, {0.5f, 0.5f}}, {0.25f, 1, 0}, "a:0>0.25 | a:0.25>0.5! b:-0.25>0.5 | b:0.5<0! a:1<0 | "},
             // Moving on from an element's end doesn't apply that end twice, except after a change of direction.
             Case{{{0, 0.5f}, {0, 1}},
                  {0.5f, 1, 0.5f, 1},
                  "a:0>0.5 b:0>0.5 | b:0.5>1 | b:1<0.5 a:1<0.5 | a:0.5>0.5! b:0.5>1 | "},
             // A callback is called when passed or reached, once in each direction.
             Case{{{0, 0}, {0.5f, 0}, {1, 0}},
                  {0.25f, 0.5f, 0.75f, 1, 1, 0.5f, 0, 0.5f},
                  "a> | b> | | c> | | c< b< | a< | a> b> | "},
             // Elements that start together run in reverse order when playing backwards.
             Case{{{1, 0}, {0.5f, 0}, {1, 0}}, {2, 0}, "b> a> c> | c< a< b< | "},
         }) {
        TweenTimeline::Builder builder;
        for (size_t i = 0; i < c.effects.size(); i++) {
            auto [at, seconds] = c.effects[i];
            if (seconds)
                builder.insert(at, Element(names[i], seconds));
            else
                builder.insert(at, Note(names[i]));
        }
        auto timeline = builder.build();
        std::string log;
        for (float time : c.times) log += LogOfMoves(*timeline, {time});
        EXPECT_EQ(log, c.log);
    }
}

TEST_F(Timelines, BuildersComputeStartTimesAndDuration) {
    auto build = [&](auto&& add) {
        TweenTimeline::Builder builder;
        add(builder);
        std::string text;
        auto timeline = builder.build();
        for (auto& effect : timeline->effects) text += ToText(effect.startsAt) + "-" + ToText(effect.endsAt) + " ";
        return text + "of " + ToText(timeline->duration());
    };
    auto a = Element("a", 1), b = Element("b", 2);
    std::vector<TweenTimeline::Element> both{a, b};
    EXPECT_EQ(build([&](auto&) {}), "of 0");
    EXPECT_EQ(build([&](auto& t) { t.appendDelay(2); }), "of 2");
    EXPECT_EQ(build([&](auto& t) { t.appendDelay(2).append(a).append(Option<TweenTimeline::Element>()); }), "2-3 of 3");
    EXPECT_EQ(build([&](auto& t) { t.insert(1, a).insert(0.5f, b).append(a); }), "0.5-2.5 1-2 2.5-3.5 of 3.5");
    EXPECT_EQ(build([&](auto& t) { t = TweenTimeline::parallel({a, b}); }), "0-1 0-2 of 2");
    EXPECT_EQ(build([&](auto& t) { t = TweenTimeline::sequentialEnumerable(both); }), "0-1 1-3 of 3");
    EXPECT_EQ(build([&](auto& t) { t = TweenTimeline::withGrowingDelay(both, 0.25f); }), "0-1 0.25-2.25 of 2.25");
    EXPECT_EQ(TweenTimeline::single(a, 0.5f)->duration(), 1.5f);
}

TEST_F(Timelines, ResetsApplyTheEndsAndNotifyCallbacks) {
    auto timeline = TweenTimeline::parallel({Element("a", 1), Element("b", 0.5f)}).build();
    LogOfMoves(*timeline, {0.75f});
    m_Log.clear();
    resetAllElementsToEnd(*timeline);
    EXPECT_EQ(m_Log, "a*0>1 b*0>0.5! ");
    EXPECT_EQ(timeline->timePassed(), 1);
    m_Log.clear();
    resetAllElementsToStart(*timeline);
    EXPECT_EQ(m_Log, "b*1<0 a*1<0 ");
    EXPECT_EQ(timeline->timePassed(), 0);
}

TEST_F(Timelines, ReversedTimelinesPlayBackwards) {
    auto timeline = TweenTimeline::sequential({Element("a", 1), Element("b", 1)}).build();
    auto back = reversed(timeline);
    EXPECT_EQ(reversed(back), timeline);
    EXPECT_EQ(back->timePassed(), 2);
    EXPECT_EQ(LogOfMoves(*back, {0.5f}), "a:0>1! b:-1>0.5 | ");
    EXPECT_EQ(timeline->timePassed(), 1.5f);
    m_Log.clear();
    back->applyStateAt(1.25f);
    EXPECT_EQ(m_Log, "a=0.75 ");
}

TEST_F(Timelines, AReversedTimelineCanBeAnElement) {
    auto inner = TweenTimeline::sequential({Element("a", 1), Element("b", 1)}).build();
    auto outer = TweenTimeline::builder().append(reversed(inner)).build();
    EXPECT_EQ(LogOfMoves(*outer, {0.5f, 1.5f}), "b:1<0.5 | b:0.5<0! a:1.5<0.5 | ");
}

TEST_F(Timelines, CanBeNested) {
    auto inner = TweenTimeline::builder().append(Element("a", 1)).append(Note("end")).build();
    auto outer = TweenTimeline::builder().appendDelay(1).append(inner).append(Element("b", 1)).build();
    EXPECT_EQ(LogOfMoves(*outer, {1.5f, 2.5f, 0}), "a:-1>0.5 | a:0.5>1 end> b:-0.5>0.5 | b:0.5<0! end< a:1.5<0 | ");
}

TEST_F(Timelines, ANestedCallbackAtTheEndIsNeverLostToRounding) {
    for (int start = 0; start < 40; start++)
        for (int length = 1; length <= 40; length++) {
            auto nested = TweenTimeline::builder().appendDelay(length * 0.05f).append(Note("end")).build();
            auto timeline = TweenTimeline::builder().insert(start * 0.05f, nested).build();
            m_Log.clear();
            for (int frame = 1; frame < 300; frame++) timeline->setTimePassed(static_cast<float>(frame) / 60);
            EXPECT_EQ(m_Log, "end> ") << start << " " << length;
        }
}

} // namespace library
