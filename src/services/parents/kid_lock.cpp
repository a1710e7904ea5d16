/*
 * Puts a question before an action meant for adults, and runs that action after the right two
 * digits. `InitLock` picks the question, `AddNumber` collects digits, and `CheckAnswer` either
 * unlocks or lets the user try again; leaving by a back button runs the denied action. `_state`
 * turns to Showing or Hiding when a slide starts and settles when it ends, so a gate that is
 * sliding out can be opened again.
 */
#include "services/parents/kid_lock.h"

#include "engine/interface/button.h"
#include "engine/interface/rectangle.h"
#include "engine/objects/component_class.h"
#include "library/core/log.h"
#include "library/core/motion/tween_entities.h"
#include "library/core/random_picks.h"
#include "library/reactive/value_operators.h"
#include "services/elements/gui_elements_manager.h"
#include "services/sound/interface_sound.h"

namespace services {

FIELDS(KidLock, IKidLock, NonEmpty(m_Panel), NonEmpty(m_Questions), NonEmpty(m_Answers), m_DeniedAnimation)

static constexpr size_t AnswerDigits = 2;

template <class T>
static Ref<T> ChildComponent(const SceneObject& parent, const std::string& name) {
    return Ref<SceneObject>(parent.Find(name))->Get<T>();
}

void KidLock::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    // The keypad has no 0, so each entry of `m_Answers` must consist of two digits from 1 to 9:
    // "10" could not be typed. The panel needs a child button named after each digit.
    for (int digit = 1; digit <= 9; digit++) {
        std::string name = std::to_string(digit);
        ChildComponent<Button>(*m_Panel, name)->m_Clicked += [self = Ref(this), name] { self->AddNumber(name); };
    }
    m_QuestionText = ChildComponent<Label>(*m_Panel, "QuestionText");
    m_AnswerText = ChildComponent<Label>(*m_Panel, "AnswerText");
    ChildComponent<Button>(*m_Panel, "BackgroundBack")->m_Clicked += Action<>(this, &KidLock::OnBack);
    ChildComponent<Button>(*m_Panel, "Back")->m_Clicked += Action<>(this, &KidLock::OnBackButton);
    m_Panel->SetActive(false);
}

IRxVal<bool> KidLock::isVisibleRx() const {
    // True from the start of the slide in, and false as soon as the slide out starts, while the
    // panel is still on the screen.
    return RxValOps::Map(AsVal(_state), [](States state) { return state == States::Showing || state == States::Show; });
}

void KidLock::InitLock() {
    // Surplus answers do no harm, but with fewer answers than questions some question would have
    // none. Such a gate denies access instead of opening.
    if (m_Questions.empty() || m_Answers.size() < m_Questions.size()) {
        Log::Error("KidLock needs questions, and an answer for each", this);
        return RunAndClear(m_DelegateDenied);
    }
    m_QuestionID = static_cast<size_t>(RandomItemIndex(m_Questions));
    m_QuestionText->m_Text = m_Questions[m_QuestionID];
    // Digits left from an earlier opening would otherwise count towards the new answer.
    m_CurrentAnswer.clear();
    RedrawInput();
    EnableDialog(true);
}

void KidLock::AddNumber(const std::string& value) {
    PlayClick(&Host());
    m_CurrentAnswer += value;
    RedrawInput();
    CheckAnswer();
}

void KidLock::CheckAnswer() {
    // With "42" as the answer, "4" alone returns here and "42" unlocks. "47" is cleared, and the
    // same question stays open without running the denied action.
    if (m_CurrentAnswer.size() != AnswerDigits) return;
    if (m_CurrentAnswer == RightAnswer()) {
        // Closes before the action runs. If that action asks the gate again, its opening must come
        // last, or this call would close the gate it has just opened.
        EnableDialog(false);
        PlayInterfaceSound("KidLockAccept", &Host());
        return RunAndClear(m_DelegateUnlock);
    }
    m_CurrentAnswer.clear();
    RedrawInput();
    PlayInterfaceSound("KidLockDenied", &Host());
    if (m_DeniedAnimation) m_DeniedAnimation->Play();
}

void KidLock::OnBack() {
    EnableDialog(false);
    RunAndClear(m_DelegateDenied);
}

void KidLock::OnBackButton() {
    PlayClick(&Host());
    OnBack();
}

// Clears first, because the action may ask the gate again.
void KidLock::RunAndClear(Action<> action) {
    // `action` is passed by value, so it survives the clearing of the member it was copied from.
    Clear();
    if (action) action();
}

void KidLock::EnableDialog(bool value) {
    States sliding = value ? States::Showing : States::Hiding;
    // A repeated call during a slide in the same direction changes nothing, while one for the
    // opposite direction goes on and turns the gate round.
    if (_state.value() == sliding) return;
    _state.value(sliding);
    GuiElementsManager::Instance->SetElementStatus("Dock", "KidLock", value);
    if (value) {
        // An active panel is still sliding out, and returns from where it is. Only an inactive one
        // is placed at its hidden position.
        if (!m_Panel->ActiveSelf()) m_Panel->SetLocalPosition(HiddenPosition()); // by the screen's present size
        m_Panel->SetActive(true);
        BackManager::Instance->Unregister(m_Back); // still registered if the gate was sliding out
        m_Back = BackManager::Instance->Register(std::make_shared<BackEntity>(this, &KidLock::OnBack));
    }
    TweenAdaptive::Begin(*m_Panel)
        .DelayUpdateFrames(2)
        .New<LocalPositionTA>()
        .Set(value ? Vector3() : HiddenPosition(), 0.15f)
        .SmoothOut(0.06f)
        .SmoothIn(10)
        .Next()
        .FinishMethod(Action<>(this, value ? &KidLock::OnShown : &KidLock::OnHidden))
        .Go();
}

void KidLock::OnHidden() {
    _state.value(States::Hidden);
    // The panel stays active up to this point, which is how `EnableDialog` tells a gate that is
    // still sliding out from a hidden one.
    m_Panel->SetActive(false);
    m_Back = BackManager::Instance->Unregister(m_Back);
}

// A panel that stretches with the screen has no size delta, and has to go up by the screen's whole height.
Vector3 KidLock::HiddenPosition() const {
    // On a screen 1920 high the half is 960. A stretched panel with a delta of 0 goes up by 960 +
    // 960 = 1920, and one with a delta of 1200 by 960 + 1200 = 2160.
    float halfHeight = Get<Rectangle>()->Size().y / 2;
    return {0, halfHeight + std::max(m_Panel->Get<Rectangle>()->SizeDelta().y, halfHeight), 0};
}

COMPONENTS(KidLock)

} // namespace services
