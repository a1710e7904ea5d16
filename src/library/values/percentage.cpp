#include "library/values/percentage.h"

#include "engine/maths/random.h"
#include "engine/records/fields.h"
#include "library/values/equality.h"
#include "library/values/text.h"

namespace library {

FIELDS(Percentage, NoBase, _value)

bool Percentage::checkRandomChance() const { return Random::Game().Unit() < _value; }
bool operator==(Percentage a, Percentage b) { return Same(a._value, b._value); }
int32_t Percentage::GetHashCode() const { return 6749 ^ HashOf(_value); }
std::string Percentage::ToString() const { return ToText(value100()) + "%"; }

} // namespace library
