#pragma once

namespace library {

// One plain object for the whole run, made when it is first asked for: class People : public Singleton<People> {...};
template <class T>
class Singleton {
public:
    static T& Instance() {
        static T& instance = *new T; // never destroyed: others may use it while the program ends
        return instance;
    }
};

} // namespace library
