#pragma once

#include "library/reactive/observable.h"

namespace library {

// A stream that its owner pushes events into. A field needs no initializer: `Subject2<Unit> m_OnClick;`.
template <class A>
class Subject2 : public IRxObservable2<A> {
public:
    Subject2()
        : IRxObservable2<A>(StreamState::Make()) {}

    // Calls all subscribers before it returns. If the stream is already delivering, the event is queued instead.
    void Push(A value) const { this->State().Submit(&value, Box<A>); }
    operator IObserver<A>() const { return IObserver<A>(this->State()); }

    std::string ToString() const { return "Subject2(" + ToText(this->subscriberCount()) + " subs)"; }
};

template <class A>
using ISubject = Subject2<A>;

} // namespace library
