#pragma once

namespace game {

// Interfaces for components that act around saving and loading. They are called on inactive objects too.
class IPostLoad {
public:
    virtual ~IPostLoad() = default;
    // Called after a world is loaded, and on an object created during play.
    virtual void PostLoad() = 0;
};

class IPreDefaultLoad {
public:
    virtual ~IPreDefaultLoad() = default;
    // Called before a new world begins: drop the state that is kept outside the world's save.
    virtual void PreDefaultLoad() = 0;
};

class IPreSave {
public:
    virtual ~IPreSave() = default;
    // Completes what can't be saved halfway. The player may be watching: nothing else should be seen or heard.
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
    // Called before the world is unloaded, or before the object is safely destroyed.
    virtual void Dispose() = 0;
};

} // namespace game
