#include "hospital/props/fader_cloud.h"

#include "engine/basics/time.h"
#include "engine/maths/random.h"
#include "engine/objects/component_class.h"

#include <cmath>

namespace hospital {

void FaderCloud::FirstFrameStep() {
    m_Rotation = Host().LocalAngles();
    m_Mul = Random::Independent().Between(10.0f, 40.0f);
}

void FaderCloud::FrameStep() {
    m_Rotation.z = std::fmod(m_Rotation.z + Time::Delta() * m_Mul, 360.0f);
    Host().SetLocalAngles(m_Rotation);
}

COMPONENTS(FaderCloud)

} // namespace hospital
