#pragma once

#include "game/world/objects/behaviour_model_base.h"
#include "library/core/show_only.h"

namespace hospital {

enum class BookState { Idle, Drag, Mount };

// A book that is shut while it lies, wide open in a character's arms, and half open otherwise.
class Book final : public InteractableObject {
public:
    // Shows only the look with that index, a BookState.
    void SetFoldered(int b) { ShowOnly(m_FoldedTransforms, b); }
    void Fields(FieldList&) override;

private:
    Refs<SceneObject> m_FoldedTransforms; // one for each BookState
};

// Sets its Book's state from the current placement model.
class BookBehaviourModel final : public StandardDynamicBehaviourModel {
public:
    BookBehaviourModel();
    Book* GetBook() const { return m_Book.Get(); }
    void Fields(FieldList&) override;

private:
    Ref<Book> m_Book;
};

} // namespace hospital
