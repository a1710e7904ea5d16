#pragma once

namespace library {

// One plain object for the whole program, created on first use: class People : public Singleton<People> {...};
template <class T>
class Singleton {
public:
    static T& Instance() {
        static T& instance = *new T; // never destroyed: it may be used during program exit
        return instance;
    }
};

} // namespace library
