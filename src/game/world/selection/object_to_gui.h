#pragma once

#include "engine/maths/shapes.h"
#include "game/world/objects/interactable_object.h"

namespace game {

// Describes how an object looks in the selection bar: its slot's width, its centre, its scale and its rotation.
class ObjectToGUIBase : public InteractableObjectWithParameters {
public:
    virtual float GetSelectionWidth() const { return 0; }
    // Returns the offset from the slot to the object's origin that puts its pictures on the slot.
    virtual Vector3 GetSelectionCenter() const { return {}; }
    virtual Vector3 GetSelectionScale(bool /*drag*/) const { return Vector3::One(); }
    virtual Vector3 GetSelectionRotation() const { return {}; } // degrees

    // Adds a row of capsules below the object, by which it is picked in the bar. `rot` is its rotation there.
    void CreateSelectionBody(Vector3 rot, float height);
    // Returns the parent of those capsules, or null if there are none yet. What the object carries may have its own.
    SceneObject* GetSelectionBodies() const;
};

// Answers from measures that the template stores. Without any, it measures the object's pictures when it is created.
class ObjectToGuiWithVars : public ObjectToGUIBase {
public:
    float GetSelectionWidth() const override;
    Vector3 GetSelectionCenter() const override;
    // With `drag`, compensates for the camera's zoom, so that the object keeps its size on the screen.
    Vector3 GetSelectionScale(bool drag) const override;
    Vector3 GetSelectionRotation() const override { return {0, 0, m_SelectionRotation}; }
    float GetSelectionWidthWorld() const { return m_SelectionWidth; }
    float GetSelectionHeight() const { return m_SelectionHeight * GetSelectionScale(false).x; }

    // Returns the world bounds of the object's pictures, without particles and lines.
    Bounds GetGraphicsBounds() const;
    // Authoring: measure the object's pictures. The first turns a clearly wide object upright.
    void AutoFindObjectBounds();
    void AutoFindObjectBoundsNoRot();
    void CreationStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

protected:
    float m_SelectionWidth = 0, m_SelectionHeight = 0; // of the pictures, unscaled
    Vector3 m_SelectionScale{1, 1, 1};
    Vector3 m_SelectionBottom;     // from the object's origin to the centre of its pictures
    float m_SelectionRotation = 0; // degrees: 0 or 90

private:
    void MeasureAt(float rotation);
};

} // namespace game
