#include "hospital/props/looks.h"

namespace hospital {

void ShowOnly(const Refs<SceneObject>& looks, int index) {
    int i = 0;
    for (Ref<SceneObject> look : looks) {
        if (look) look->SetActive(i == index);
        i++;
    }
}

} // namespace hospital
