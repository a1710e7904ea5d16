// The application's shell around a game of two states, morning and evening, with a button that leads from one to the
// other and one that asks whether to reset the worlds.

#include "engine/data/resources.h"
#include "engine/interface/button.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "engine/play/play.h"
#include "folders.h"
#include "library/core/log.h"
#include "services/reset/reset_dialog.h"
#include "services/screen/fader.h"
#include "services/screen/splash_screen.h"
#include "services/states/state_manager.h"

namespace services {

class SheetFader final : public FaderObjectBase {
public:
    void StartOut(Ref<SceneObject> destination, Option<Ref<Camera>> uiCamera) override {
        m_Speed = 2;
        m_Sheet = World::Copy(*Resources::LoadTemplate("Fader_Prefab"), destination.Get()).Get<AlphaGroup>();
        FaderObjectBase::StartOut(destination, uiCamera);
    }
    void SetAlpha(float alpha) override { m_Sheet->m_Alpha = alpha; }
    void EndOfFader() override { World::Destroy(&m_Sheet->Host()); }
    void Destroy() override {
        if (m_Sheet) World::Destroy(&m_Sheet->Host());
    }

private:
    Ref<AlphaGroup> m_Sheet;
};

// Shows its part of the scene while it lasts.
class DayState : public GameStateBase {
public:
    explicit DayState(std::string place)
        : m_Place(World::Find(place)) {}
    void Start() override { m_Place->SetActive(true); }
    void Destroy() override { m_Place->SetActive(false); }
    void AutoSave() override { Log::Info(m_Place->Name() + " saved"); }

private:
    Ref<SceneObject> m_Place;
};

class EveningState final : public DayState {
public:
    EveningState()
        : DayState("Evening") {}
    void OnBack() override;
};

class MorningState final : public DayState {
public:
    MorningState()
        : DayState("Morning") {}
    void OnBack() override;
};

template <class State>
static void GoTo() {
    Fader::Instance->FadeIn(std::make_shared<SheetFader>(), [] {
        StateManager::Instance->SetState(std::make_shared<State>(), "covered");
        Fader::Instance->FadeOut([] { Log::Info("the screen is free"); });
    });
}
void MorningState::OnBack() { GoTo<EveningState>(); }
void EveningState::OnBack() { GoTo<MorningState>(); }

class SmallGame final : public Component {
public:
    void FirstFrameStep() override { Begin().Forget(); }
    void Next() { (*StateManager::Instance->GetState())->OnBack(); }
    void AskReset() {
        ResetDialog::Instance->ShowDialog([] { Log::Info("all is tidy"); }, [] { Log::Info("all stays"); });
    }
    void Operations(OperationList&) override;

private:
    Task<> Begin() {
        SplashScreen::Instance->StartSplash();
        StateManager::Instance->SetState(std::make_shared<MorningState>(), "from Start");
        co_await After(1);
        SplashScreen::Instance->FadeOutSplash([] { Log::Info("the splash is gone"); });
    }
};
OPERATIONS(SmallGame, Component, Next, AskReset)

} // namespace services

int main(int argc, char** argv) {
    engine::Registration::RunAll();
    engine::Register<services::SmallGame>();
    return engine::Play({.version = "1.0", .content = ContentFolder(), .firstScene = "Start"}, argc, argv);
}
