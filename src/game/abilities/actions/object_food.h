#pragma once

#include "engine/basics/enum_names.h"
#include "engine/maths/shapes.h"
#include "engine/objects/component.h"
#include "layers.h"

#include <vector>

namespace game {

enum class FoodType : int32_t { Vegetable, Fruit, Candy, Medicine };
ENUM_NAMES(FoodType, Vegetable, Fruit, Candy, Medicine)

// Marks an object as food: its kind, for characters that like or need it, and the colour of its crumbs.
class ObjectFood final : public Component {
public:
    Color GetColor() const { return m_Color; }
    const std::vector<FoodType>& GetFoodTypes() const { return m_TypeOfFood; }
    void Fields(FieldList&) override;

private:
    Color m_Color{0, 0, 0, 1};
    std::vector<FoodType> m_TypeOfFood;
};

} // namespace game
