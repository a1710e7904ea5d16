#include "game/abilities/drawer/universal_selector_view.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/window/screen.h"
#include "game/abilities/drawer/universal_selector.h"
#include "game/abilities/drawer/universal_selector_parts.h"
#include "game/world/camera/camera_controll.h"

namespace game {

namespace {

constexpr float LongPressSeconds = 0.4f;
constexpr float MaxLongPressDrag = 0.3f; // units, as the next two
constexpr float MinPull = 0.3f;
constexpr float MaxSidewaysPull = 1.5f;
constexpr float SpringSpeed = 4;     // units a second
constexpr float InertiaKept = 0.77f; // from one physics step to the next
constexpr float MinInertia = 0.001f;

} // namespace

FIELDS(UniversalSelectorView, AdvancedSceneBehaviour, m_DragTransform, m_CentrizeIfWidthShorter, m_ViewTransform,
       m_InitialWindowPosition)

void UniversalSelectorView::FirstFrameStep() {
    m_Entities = {};
    RunChilds<UniversalSelectorEntityBase>([this](UniversalSelectorEntityBase& item) { m_Entities.push_back(&item); });
}

void UniversalSelectorView::SetParent(UniversalSelectorBase& parent) { m_Parent = &parent; }

void UniversalSelectorView::ActionDown(Vector3 position, int finger) {
    m_DownTime = 0;
    m_DragSum = {};
    m_LastIndex = finger;
    m_PossibleEntity = nullptr;
    for (Ref<UniversalSelectorEntityBase> item : m_Entities)
        if (!m_PossibleEntity && item && item->CanSelect(position)) m_PossibleEntity = item;
}

void UniversalSelectorView::ActionStay(Vector3) {
    m_DownTime += Time::Delta();
    CheckTime();
}

void UniversalSelectorView::Drag(Vector2 step) {
    WindowDisplace(m_WindowPosition + step.x, true);
    m_DragSum += Vector2(std::abs(step.x), std::abs(step.y));
    CheckUp();
}

void UniversalSelectorView::CheckTime() {
    if (m_PossibleEntity && m_DownTime > LongPressSeconds && m_DragSum.Length() < MaxLongPressDrag)
        EjectEntity(*m_PossibleEntity, m_LastIndex);
}

void UniversalSelectorView::CheckUp() {
    if (m_PossibleEntity && m_DragSum.y > MinPull && m_DragSum.x < MaxSidewaysPull)
        EjectEntity(*m_PossibleEntity, m_LastIndex);
}

void UniversalSelectorView::EjectEntity(UniversalSelectorEntityBase& item, int finger) { item.Eject(finger); }

float UniversalSelectorView::GetScreenWidth() const {
    return CameraControll::Instance->GetInitialOrthoSize() * Screen::Size().x / Screen::Size().y * 2;
}

float UniversalSelectorView::GetAllEntitiesWidth() const {
    float width = 0;
    for (Ref<UniversalSelectorEntityBase> item : m_Entities)
        if (item) width += item->GetWidth();
    return width;
}

void UniversalSelectorView::PassWindowPosition(float x) {
    m_DragTransform->SetLocalPosition(m_InitialWindowPosition - Vector3(x, 0, 0));
}

void UniversalSelectorView::WindowDisplace(float position, bool drag) {
    if (m_Parent) m_Parent->RefreshTimeToClose();
    m_LastDisplace = m_WindowPosition - position;
    float end = GetAllEntitiesWidth() - GetScreenWidth();
    m_WindowPosition = std::max(drag ? std::min(position, end) : position, 0.0f);
    PassWindowPosition(m_WindowPosition);
    m_Displacing = true;
}

void UniversalSelectorView::ResetWindowPosition() {
    m_WindowPosition = m_LastDisplace = 0;
    PassWindowPosition(0);
}

void UniversalSelectorView::Process() {
    if (m_Dirty) RefreshEntitiesPositions(false);
    ProcessAutoMove();
    if (!m_Displacing && std::abs(m_LastDisplace) > MinInertia) WindowDisplace(m_WindowPosition - m_LastDisplace, true);
    m_Displacing = false;
}

void UniversalSelectorView::FixedProcess() { m_LastDisplace *= InertiaKept; }

void UniversalSelectorView::ProcessAutoMove() {
    float screen = GetScreenWidth(), all = GetAllEntitiesWidth(), shown = all - m_WindowPosition;
    if (all > screen && shown < screen)
        WindowDisplace(MoveTowards(m_WindowPosition, screen - shown, SpringSpeed * Time::Delta()), false);
}

void UniversalSelectorView::RefreshEntitiesPositions(bool fast) {
    MoveEntitiesToPositions();
    if (!fast) return;
    for (Ref<UniversalSelectorEntityBase> item : m_Entities)
        if (item) item->FinalizeMove();
}

void UniversalSelectorView::MoveEntitiesToPositions() {
    float x = m_CentrizeIfWidthShorter ? std::max(GetScreenWidth() - GetAllEntitiesWidth(), 0.0f) / 2 : 0;
    int index = 0;
    for (Ref<UniversalSelectorEntityBase> item : m_Entities) {
        if (!item) continue;
        item->Move(x, index++);
        x += item->GetWidth();
    }
}

COMPONENTS(UniversalSelectorView)

} // namespace game
