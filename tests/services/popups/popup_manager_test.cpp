#include "services/popups/popup_manager.h"

#include "services/services_running_test.h"

namespace services {

namespace {

// A popup whose closing lasts until the test ends it.
struct FakePopup {
    int showings = 0;
    bool isVisible = false, closesInShow = false;
    Action<int> close;
    FutureImpl<Unit> closing;
    std::shared_ptr<PopupWrapper<int>> wrapper;

    explicit FakePopup(const char* name) {
        auto show = [this](ITracker&, Action<int> request) {
            showings++;
            isVisible = true;
            close = request;
            closing = {};
            if (closesInShow) Answer(1);
            return Future<>::unit();
        };
        auto playClosing = [this](const Option<int>&) { return AsFuture(closing); };
        wrapper = std::make_shared<PopupWrapper<int>>(
            name, [this] { isVisible = false; }, show, playClosing, -1);
    }
    void Schedule() { PopupManager::Instance->ShowPopupNewSystem(wrapper); }
    void FinishClosing() { FutureImpl<Unit>(closing).Complete(Unit::_); }
    void Answer(int result) {
        close(result);
        FinishClosing();
    }
    Option<int> Result() const { return wrapper->finalResultFuture().value(); }
};

} // namespace

class Popups : public ServicesRunningTest {
protected:
    static std::string Current() {
        auto current = PopupManager::Instance->maybeCurrentPopup();
        return current ? (*current)->debugName() : "";
    }
    FakePopup a{"a"}, b{"b"}, c{"c"};
};

TEST_F(Popups, FormAStack) {
    a.Schedule();
    b.Schedule();
    EXPECT_FALSE(b.isVisible) << "not before the first has hidden";
    a.FinishClosing();
    c.Schedule();
    b.FinishClosing();
    EXPECT_EQ(Current(), "c");
    c.Answer(3);
    EXPECT_EQ(Current(), "b");
    EXPECT_TRUE(b.isVisible && !a.isVisible && !a.Result());
    PopupManager::Instance->CloseCurrentPopup();
    b.Answer(2);
    EXPECT_EQ(b.Result(), Some::a(-1)) << "the first request counts";
    a.Answer(1);
    EXPECT_EQ(a.Result(), Some::a(1));
    EXPECT_EQ(Current(), "");
    EXPECT_EQ(m_Console.Errors(), 0);
}

TEST_F(Popups, OneThatWasClosingWhenDisplacedDoesNotReturn) {
    a.Schedule();
    a.close(1);
    b.Schedule();
    a.FinishClosing();
    EXPECT_EQ(Current(), "b");
    b.Answer(2);
    EXPECT_EQ(a.showings, 1);
    EXPECT_EQ(Current(), "");
}

TEST_F(Popups, TheNextMayBeScheduledFromAResult) {
    a.Schedule();
    b.Schedule();
    Subscribe(b.wrapper->finalResultFuture(), [this](int) { c.Schedule(); });
    a.FinishClosing();
    b.Answer(2);
    EXPECT_TRUE(c.isVisible && !a.isVisible);
    c.Answer(3);
    EXPECT_TRUE(a.isVisible && !b.isVisible);
    EXPECT_EQ(m_Console.Errors(), 0);
}

TEST_F(Popups, OneMayCloseWhileItIsShown) {
    a.Schedule();
    b.closesInShow = true;
    b.Schedule();
    a.FinishClosing();
    EXPECT_EQ(b.Result(), Some::a(1));
    EXPECT_TRUE(a.isVisible);
    EXPECT_EQ(m_Console.Errors(), 0);
    b.wrapper->CloseWithoutResult();
    EXPECT_EQ(m_Console.Count("Tried to close popup that is not visible!"), 1);
    a.wrapper->ShowPopup();
    EXPECT_EQ(m_Console.Count("Tried to open same popup twice!"), 1);
}

TEST_F(Popups, StockPopupsCloseByBackgroundAndBackKey) {
    using enum PopupManager::PopupType;
    Task<> offline = PopupManager::Instance->ShowPopup(NoInternet),
           noAd = PopupManager::Instance->ShowPopup(NoAdAvailable);
    EXPECT_TRUE(IsActive("NoAdAvailable") && !IsActive("NoInternet"));
    PopupManager::Instance->background()->Click();
    Frames(1);
    EXPECT_TRUE(noAd.Done() && !offline.Done() && IsActive("NoInternet"));
    PressBack();
    Frames(1);
    EXPECT_TRUE(offline.Done());
    EXPECT_FALSE(IsActive("PopupManager(Clone)/Background") || IsActive("BackPanel(Clone)/Question"));
}

TEST_F(Popups, ACopiedTemplateIsDestroyedAfterItsResult) {
    Ref<Button> copy;
    auto wrap = [&](Button& made) { return copy = &made, a.wrapper; };
    auto result = PopupManager::Instance->ShowPopupNewSystemInstantiate<int, Button>("Screen/Close", wrap, false);
    EXPECT_EQ(copy->Host().Parent(), &PopupManager::Instance->Host());
    a.Answer(7);
    Frames(1);
    EXPECT_EQ(result.value(), Some::a(7));
    EXPECT_FALSE(copy);

    result = PopupManager::Instance->ShowPopupNewSystemInstantiate<int, Button>("Nothing", wrap, true);
    EXPECT_EQ(result.value(), Some::a(0));
    EXPECT_EQ(m_Console.Count("Prefab not found in resources: Nothing"), 1);
}

TEST_F(Popups, ThePrivacyCardReturnsUntilItWasClosed) {
    IntroPrivacyPopup::wasShown(false);
    Restart();
    Restart();
    PressBack(); // held until the card has come in
    EXPECT_EQ(Current(), "IntroPrivacyPopup");
    Wait(1);
    EXPECT_FALSE(FindObject("IntroPrivacyPopup(Clone)") || IsActive("BackPanel(Clone)/Question"));
    Restart();
    EXPECT_EQ(Current(), "");
}

} // namespace services
