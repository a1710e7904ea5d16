#pragma once

#include "library/interface/lists/dynamic_layout.h"

namespace library {

// The placements of a `DynamicLayout`. Data chooses one: "_placementLogic": { "$type": "DynamicLayout.Masonry" }.

// Fills rows from left to right, or columns from top to bottom when scrolling horizontally.
class DynamicLayout::IPlacementLogic::Simple final : public IPlacementLogic {
public:
    float PlaceVertical(const DynamicLayout& l, Vector2 available, const Items& items, Items& placed) const override;
    float PlaceHorizontal(const DynamicLayout& l, Vector2 available, const Items& items, Items& placed) const override;
};

// Packs entries into centred rows. For vertical scrolling only.
class DynamicLayout::IPlacementLogic::PackRects final : public IPlacementLogic {
public:
    enum class CenteringType {
        UseEqualSpacingBetweenBeforeAndAfterAllItems,
        UseEqualSpacingBetweenItemsOnly,
        UseActualSpacingXForItemsBetweenButUseEqualSpacingForFirstAndLastItemToEdges
    };

    bool _changeOrderToBestFitItems = false; // an entry may go into an earlier row that has room
    CenteringType _centeringType = CenteringType::UseEqualSpacingBetweenBeforeAndAfterAllItems;

    float PlaceVertical(const DynamicLayout& l, Vector2 available, const Items& items, Items& placed) const override;
    float PlaceHorizontal(const DynamicLayout& l, Vector2 available, const Items& items, Items& placed) const override;
    void Fields(FieldList& list) override;
};
ENUM_NAMES(DynamicLayout::IPlacementLogic::PackRects::CenteringType, UseEqualSpacingBetweenBeforeAndAfterAllItems,
           UseEqualSpacingBetweenItemsOnly,
           UseActualSpacingXForItemsBetweenButUseEqualSpacingForFirstAndLastItemToEdges)

// Stacks entries in columns as wide as the narrowest entry, each where the stack is lowest; in rows when scrolling
// horizontally. Skips entries of width 0.
class DynamicLayout::IPlacementLogic::Masonry final : public IPlacementLogic {
public:
    float PlaceVertical(const DynamicLayout& l, Vector2 available, const Items& items, Items& placed) const override;
    float PlaceHorizontal(const DynamicLayout& l, Vector2 available, const Items& items, Items& placed) const override;
};

} // namespace library
