#pragma once

namespace game {

// What components can do around saving and loading a world. They are found on all objects, inactive ones too.
class IPostLoad {
public:
    virtual ~IPostLoad() = default;
    // After a world was loaded, and on an object that was created during play.
    virtual void PostLoad() = 0;
};

class IPreSave {
public:
    virtual ~IPreSave() = default;
    virtual void PreSave() = 0;
};

class IPostSave {
public:
    virtual ~IPostSave() = default;
    virtual void PostSave() = 0;
};

class IDispose {
public:
    virtual ~IDispose() = default;
    // Before a world is unloaded or an object is destroyed safely.
    virtual void Dispose() = 0;
};

} // namespace game
