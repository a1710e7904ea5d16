#include "engine/window/gyroscope.h"

#include <SDL.h>

#include <optional>

namespace engine {

static bool g_Enabled = false;
static SDL_SensorID g_Sensor = -1;
static std::optional<Vector3> g_SetRate;

void Gyroscope::Enable() {
    if (std::exchange(g_Enabled, true) || SDL_InitSubSystem(SDL_INIT_SENSOR) != 0) return;
    for (int i = 0; i < SDL_NumSensors() && g_Sensor < 0; i++)
        if (SDL_SensorGetDeviceType(i) == SDL_SENSOR_GYRO && SDL_SensorOpen(i))
            g_Sensor = SDL_SensorGetDeviceInstanceID(i);
}

Vector3 Gyroscope::RotationRate() {
    if (g_SetRate) return *g_SetRate;
    SDL_Sensor* sensor = g_Sensor < 0 ? nullptr : SDL_SensorFromInstanceID(g_Sensor); // null after the window closed
    Vector3 rate;
    return sensor && SDL_SensorGetData(sensor, &rate.x, 3) == 0 ? rate : Vector3();
}

void Gyroscope::SetRotationRate(Vector3 rate) { g_SetRate = rate; }

} // namespace engine
