// The script gesture `answer`: waits for the gate to slide in, and taps the right digits on its keypad.

#include "engine/basics/registration.h"
#include "engine/interface/interface.h"
#include "engine/play/script_commands.h"
#include "engine/play/script_hand.h"
#include "services/parents/kid_lock.h"

namespace services {

static constexpr float TapSeconds = 0.1f;

static Routine Answer() {
    if (!KidLock::Instance->isVisibleRx().value()) throw InvalidOperationError("the gate isn't open");
    while (KidLock::Instance->IsOpened()) co_yield NextFrame; // it slides in
    std::string answer = KidLock::Instance->RightAnswer();
    for (char digit : answer) {
        Ref<SceneObject> key = KidLock::Instance->Host().Find(std::string("Panel/") + digit);
        ScriptHand::PutDown(0, Interface::ScreenPoint(*key).value());
        co_yield WaitSeconds(TapSeconds);
        ScriptHand::Lift(0);
        co_yield WaitSeconds(TapSeconds);
    }
}

static void AddAnswerGesture() {
    ScriptCommands::AddGesture("answer", [](const ScriptCommands::Words&) { return Answer(); });
}
AT_REGISTRATION(AddAnswerGesture)

} // namespace services
