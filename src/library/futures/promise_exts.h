#pragma once

#include "library/futures/promise.h"
#include "library/values/try.h"

namespace library {

// Completes another promise with the function's result for a value. The function is called at every attempt.
template <class A, class B>
class MappedPromise : public Promise<B> {
public:
    template <class F>
    MappedPromise(Promise<A> backing, F contraMapper)
        : Promise<B>(std::make_shared<Body<F>>(std::move(backing), std::move(contraMapper))) {}

private:
    template <class F>
    class Body final : public Promise<B>::Body {
    public:
        Body(Promise<A> backing, F contraMapper)
            : m_Backing(std::move(backing))
            , m_ContraMapper(std::move(contraMapper)) {}
        void Complete(const B& b) override { m_Backing.Complete(std::invoke(m_ContraMapper, b)); }
        bool TryComplete(const B& b) override { return m_Backing.TryComplete(std::invoke(m_ContraMapper, b)); }

    private:
        Promise<A> m_Backing;
        F m_ContraMapper;
    };
};

inline namespace PromiseExts {

// `Contramap<B>(promise, f)`, where f converts a B to the promise's type.
template <class B, class A, class F>
Promise<B> Contramap(const Promise<A>& p, F contraMapper) {
    return MappedPromise<A, B>(p, std::move(contraMapper));
}

// Helpers for promises of a success or a failure. The `Try...` forms do nothing if the promise is already complete.
template <class V>
void CompleteSuccess(const Promise<Try<V>>& p, std::type_identity_t<V> value) {
    p.Complete(Try<V>::Value(std::move(value)));
}
template <class E, class V>
void CompleteSuccess(const Promise<Either<E, V>>& p, std::type_identity_t<V> value) {
    p.Complete(Either<E, V>::Right(std::move(value)));
}
template <class V>
void CompleteError(const Promise<Try<V>>& p, std::exception_ptr error) {
    p.Complete(Try<V>::Failed(std::move(error)));
}
template <class E, class V>
void CompleteError(const Promise<Either<E, V>>& p, std::type_identity_t<E> error) {
    p.Complete(Either<E, V>::Left(std::move(error)));
}
template <class V>
void TryCompleteSuccess(const Promise<Try<V>>& p, std::type_identity_t<V> value) {
    p.TryComplete(Try<V>::Value(std::move(value)));
}
template <class E, class V>
void TryCompleteSuccess(const Promise<Either<E, V>>& p, std::type_identity_t<V> value) {
    p.TryComplete(Either<E, V>::Right(std::move(value)));
}
template <class V>
void TryCompleteError(const Promise<Try<V>>& p, std::exception_ptr error) {
    p.TryComplete(Try<V>::Failed(std::move(error)));
}
template <class E, class V>
void TryCompleteError(const Promise<Either<E, V>>& p, std::type_identity_t<E> error) {
    p.TryComplete(Either<E, V>::Left(std::move(error)));
}

} // namespace PromiseExts

} // namespace library
