#include "hospital/robots/fun_bot.h"

#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "game/abilities/supplies/object_instance_creator.h"
#include "game/world/physics/physics_body.h"
#include "game/world/snap/snapper.h"
#include "hospital/props/balloon.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {
namespace {

constexpr float HandFadeSeconds = 0.2f;
constexpr float DoorNearlyOpen = 0.9f, DoorNearlyClosed = 0.01f; // progress of the door's clip

} // namespace

FIELDS(FunBot, BotBase, m_Animation)
FIELDS(FunBotSH, SnapperHolderAnySnapper, m_FunBot, m_Animation, m_DoorCollider, m_GiftInstanceCreator,
       m_OpenSoundPlayer, m_CloseSoundPlayer, m_GiftSoundPlayer, m_ParticlePlayer)

void FunBot::HandExtend() {
    SetWorking(true);
    m_Animation->Stop();
    ClipState& gifting = *m_Animation->State("HandGifting");
    gifting.GetClip()->Sample(m_Animation->Host(), gifting.Length());
}

void FunBot::AnimateHandGifting() {
    SetWorking(true);
    FadeHandTo("HandGifting");
}

void FunBot::AnimateHandReturn() {
    SetWorking(false);
    FadeHandTo("HandReturn");
}

void FunBot::FadeHandTo(const std::string& clip) {
    m_Animation->Stop();
    m_Animation->CrossFade(clip, HandFadeSeconds);
}

void FunBotSH::FirstFrameStep() {
    auto offerGift = [this] {
        if (!m_FunBot->IsWorking()) m_FunBot->AnimateHandGifting(); // after a load the hand is out already
    };
    m_Animation->AddEvent({offerGift, true, DoorNearlyOpen});
    m_Animation->AddEvent({[this] { EnableDoor(true); }, false, DoorNearlyClosed});
    // A gift that is taken before the door has moved never passes the event above.
    m_Animation->SetAnimationEndMethod([this](bool open) { EnableDoor(!open); });
}

void FunBotSH::ActionDown(Vector3 mousePosition, int index) {
    if (GetAnySnappedSnapper()) return; // a second finger in the same frame
    Snapper* gift = ExpectCreated<Snapper>(m_GiftInstanceCreator->CreateObjectRandom());
    if (!gift) return;
    EnableDoor(false);
    m_ParticlePlayer.Play(&m_GiftInstanceCreator->Host(), {0, 0, -1});
    gift->Host().SetParent(&m_GiftInstanceCreator->Host());
    gift->Host().ForEach<Balloon>(In::ActiveBelow, [](Balloon& balloon) { balloon.RandomColor(); });
    FastSnap(*gift);
    m_FunBot->SetEmo(ExpressionType::Positive, false);
    m_Animation->Play(true, false);
    m_GiftSoundPlayer.Play(&Host());
    m_OpenSoundPlayer.Play(&Host());
    SnapperHolderAnySnapper::ActionDown(mousePosition, index);
}

void FunBotSH::Release(Snapper& snapper) {
    SnapperHolderAnySnapper::Release(snapper);
    m_Animation->Play(false, false);
    m_CloseSoundPlayer.Play(&Host());
    m_FunBot->SetEmo(ExpressionType::Null, false);
    m_FunBot->AnimateHandReturn();
}

StatePtr FunBotSH::GetState() { return GetAnySnappedSnapper() ? std::make_shared<BoolMicroSaveData>() : nullptr; }

bool FunBotSH::ApplyState(const StateMicroSaveData& data) {
    if (!dynamic_cast<const BoolMicroSaveData*>(&data)) return false;
    ShowGiftAtOnce();
    return true;
}

void FunBotSH::ShowGiftAtOnce() {
    if (!GetAnySnappedSnapper()) return;
    EnableDoor(false);
    m_Animation->Play(true, true);
    m_FunBot->HandExtend();
}

void FunBotSH::EnableDoor(bool on) { m_DoorCollider->EnableBy(on, std::to_string(HashCode())); }

COMPONENTS(FunBot, FunBotSH)

} // namespace hospital
