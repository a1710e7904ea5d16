#pragma once

#include "engine/drawing/camera.h"
#include "game/world/objects/interactable_object.h"

namespace game {

class CameraMoverBase;
class CameraZoomerBase;

// Owns a camera: converts points, and keeps one mover and one zoomer on its object.
class CameraControllBase : public InteractableObject {
public:
    void FirstFrameStep() override;
    virtual void SetLocalPosition(Vector3 position);
    virtual Vector3 GetLocalPosition() const;

    Camera* GetCamera() const { return m_Camera.Get(); }
    float GetOrthoSize() const { return m_Camera->m_Size; }
    // Returns the initial size, by which limits and zooms measure the screen.
    float GetInitialOrthoSize() const { return m_InitialOrthoSize; }
    float GetAspectRation() const { return m_Camera->Aspect(); }
    float GetMoveSpeed() const { return m_MoveSpeed; }
    // Returns the zoom factor: above 1 when zoomed in.
    float GetOrthoFinalScale() const { return m_InitialOrthoSize / GetOrthoSize(); }
    void Enable() { m_Camera->SetEnabled(true); }
    void Disable() { m_Camera->SetEnabled(false); }

    Vector3 ScreenToWorldPoint(Vector3 point) const { return m_Camera->ScreenToWorld(point.XY()); }
    // Returns the origin of the view ray through a screen point.
    Vector3 ScreenPointToRay(Vector3 point) const { return m_Camera->ScreenToWorld(point.XY()); }
    Vector3 WorldToViewportPoint(Vector3 point) const { return m_Camera->WorldToViewport(point); }

    // Replaces the mover immediately: the old one is destroyed before the new one is added.
    template <class T>
    T& ChangeMover() {
        return Change<CameraMoverBase, T>();
    }
    template <class T>
    T& ChangeZoomer() {
        return Change<CameraZoomerBase, T>();
    }
    void Fields(FieldList&) override;

protected:
    Ref<Camera> m_Camera;
    float m_MoveSpeed = 0;
    float m_InitialOrthoSize = 5;

private:
    template <class Old, class New>
    New& Change() {
        RemoveNow(Get<Old>());
        return Host().template Add<New>();
    }
    static void RemoveNow(Component* component);
};

} // namespace game
