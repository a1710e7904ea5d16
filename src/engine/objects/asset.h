#pragma once

#include "engine/basics/object.h"

#include <string>

namespace engine {

// A resource shared by many components: a picture, a sound, a clip, a record of settings. `Resources` owns those loaded
// by path, for the life of the program; destroy those created in code with `World::Destroy`.
class Asset : public Object {
public:
    const std::string& Name() const { return m_Name; }
    void SetName(std::string name) { m_Name = std::move(name); }
    std::string Description() const override { return m_Name; }
    // Returns true if it was loaded from a file, in which case it must not be destroyed.
    bool IsLoaded() const { return m_IsLoaded; }

private:
    friend class Resources;
    std::string m_Name;
    bool m_IsLoaded = false;
};

} // namespace engine
