/*
 * Walks a list by position and switches each object on or off by comparing its position with the
 * wanted index.
 */
#include "library/core/show_only.h"

namespace library {

void ShowOnly(const Refs<SceneObject>& objects, int index) {
    // A null entry is skipped but still uses up its index.
    for (size_t i = 0; i < objects.size(); i++)
        if (objects[i]) objects[i]->SetActive(static_cast<int>(i) == index);
}

void ShowOnlyChild(const SceneObject& parent, int index) {
    for (size_t i = 0; i < parent.Children().size(); i++) parent.Child(i)->SetActive(static_cast<int>(i) == index);
}

} // namespace library
