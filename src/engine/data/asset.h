#pragma once

#include "engine/objects/object.h"

#include <string>

namespace engine {

// Something made once and shared by many components: a picture, a sound, a clip, a record of settings. Those found by
// path are owned by `Resources` and live as long as the program; one made by code is ended with `World::Destroy`.
class Asset : public Object {
public:
    const std::string& Name() const { return m_Name; }
    void SetName(std::string name) { m_Name = std::move(name); }
    std::string Description() const override { return m_Name; }
    // From a file, and thus not to be destroyed.
    bool IsLoaded() const { return m_IsLoaded; }

private:
    friend class Resources;
    std::string m_Name;
    bool m_IsLoaded = false;
};

} // namespace engine
