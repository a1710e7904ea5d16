#pragma once

#include "engine/interface/label.h"
#include "engine/motion/clip_player.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/reactive/rx_ref.h"
#include "services/back/back_manager.h"

namespace services {

// The parental gate, which stands before the parents' page and every address that leads out of the game:
//
//     kidLock->SetAccessGrantedDelegate([address] { OpenAddress(address); });
//     kidLock->InitLock();
//
// Both actions are forgotten when the gate closes, so each request sets its own.
class IKidLock : public AdvancedSceneBehaviour {
public:
    virtual void SetAccessGrantedDelegate(Action<> del) = 0;
    // Runs when the gate is closed without the right answer.
    virtual void SetAccessDeniedDelegate(Action<> del) = 0;
    // Picks a question and shows the gate.
    virtual void InitLock() = 0;
    // True from the start of the slide in to the start of the slide out.
    virtual IRxVal<bool> isVisibleRx() const = 0;
};

// Asks for the two digits of a product or quotient. Finds its buttons and labels by name below the child "Panel".
class KidLock final : public InstanceSceneBehaviour<KidLock, IKidLock> {
public:
    enum class States : int32_t { Hidden, Showing, Show, Hiding };

    std::vector<std::string> m_Questions, m_Answers; // of equal length

    void SetAccessGrantedDelegate(Action<> del) override { m_DelegateUnlock = std::move(del); }
    void SetAccessDeniedDelegate(Action<> del) override { m_DelegateDenied = std::move(del); }
    void InitLock() override;
    IRxVal<bool> isVisibleRx() const override;

    // Of the question that was picked last.
    const std::string& RightAnswer() const { return m_Answers.at(m_QuestionID); }
    void AddNumber(const std::string& value);
    void CheckAnswer();
    void EnableDialog(bool value);
    void OnBack();
    void OnBackButton();
    void RedrawInput() { m_AnswerText->m_Text = m_CurrentAnswer; }
    void Clear() { m_DelegateUnlock = m_DelegateDenied = nullptr; }
    // True only during the slide in.
    bool IsOpened() const { return _state.value() == States::Showing; }
    void MoveToUITop() { Host().MoveToLast(); }

    void CreationStep() override;
    void FirstFrameStep() override { MoveToUITop(); }
    void Fields(FieldList&) override;

private:
    Vector3 HiddenPosition() const;
    void OnShown() { _state.value(States::Show); }
    void OnHidden();
    void RunAndClear(Action<> action);

    Ref<SceneObject> m_Panel;
    Ref<ClipPlayer> m_DeniedAnimation; // may be null
    RxRef<States> _state{States::Hidden};
    Ref<Label> m_QuestionText, m_AnswerText;
    Action<> m_DelegateUnlock, m_DelegateDenied;
    size_t m_QuestionID = 0;
    std::string m_CurrentAnswer;
    std::shared_ptr<BackEntity> m_Back;
};

ENUM_NAMES(KidLock::States, Hidden, Showing, Show, Hiding)

} // namespace services
