#include "hospital/props/clothes_hanger.h"

#include "game/characters/clothes/clothes_item.h"
#include "game/world/snap/snapper.h"

namespace hospital {

// Snap, FastSnap and PostLoad all end here.
void SnapperHolderByTransformNameForClothes::SnapSilent(Snapper& snapper) {
    SnapperHolderByTransformName::SnapSilent(snapper);
    snapper.Run<ClothesBase>([](ClothesBase& garment) { garment.SetPacked(false); });
}

COMPONENTS(SnapperHolderByTransformNameForClothes)

} // namespace hospital
