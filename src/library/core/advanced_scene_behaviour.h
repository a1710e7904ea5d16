#pragma once

#include "library/core/runners.h"

namespace library {

// The base class of most components. Its `Run` methods visit other components: see "library/core/runners.h".
class AdvancedSceneBehaviour : public Component {
public:
    template <class T, class F>
    void Run(F&& f) const {
        Misc::Run<T>(this, f);
    }
    template <class T, class F>
    void RunChilds(F&& f) const {
        Misc::RunChilds<T>(this, f);
    }
    template <class T, class TO, class F>
    void RunChildsObjectScope(F&& f) const {
        Misc::RunChildsObjectScope<T, TO>(this, f);
    }
    template <class T, class F>
    void RunParent(F&& f) const {
        Misc::RunParent<T>(this, f);
    }
};

} // namespace library
