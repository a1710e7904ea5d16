#include "hospital/props/book.h"

#include "engine/objects/component_class.h"
#include "game/world/placement/idle_placement_model.h"

namespace hospital {
namespace {

// Shows the book in `State` while it runs, and as dragged afterwards.
template <class Base, BookState State>
class BookPlacementModel final : public Base {
public:
    void Construct() override {
        Base::Construct();
        Show(State);
    }
    void Destruct() override {
        Base::Destruct();
        Show(BookState::Drag);
    }

private:
    void Show(BookState state) const {
        auto* behaviour = dynamic_cast<BookBehaviourModel*>(this->GetParent().Get());
        if (behaviour && behaviour->GetBook()) behaviour->GetBook()->SetFoldered(static_cast<int>(state));
    }
};

using BookIdlePlacementModel = BookPlacementModel<StandardIdlePlacementModel, BookState::Idle>;
using BookIdleAfterMountPlacementModel = BookPlacementModel<PlacementModelBase, BookState::Mount>;

} // namespace

FIELDS(Book, InteractableObject, m_FoldedTransforms)
FIELDS(BookBehaviourModel, StandardDynamicBehaviourModel, m_Book)

BookBehaviourModel::BookBehaviourModel() {
    Add("IdleGround", Creates<BookIdlePlacementModel>());
    Add("IdleAfterMount", Creates<BookIdleAfterMountPlacementModel>());
}

COMPONENTS(Book, BookBehaviourModel)

} // namespace hospital
