#pragma once

#include "library/values/either.h"

namespace library {

// A value, or the error that prevented it. Errors are held as `std::exception_ptr`: the original object that was
// thrown.
//
//     Try<Save> save = Try<>::A([&] { return Read(path); });
//     return std::make_exception_ptr(FormatError("no version"));       // from a function whose result is a Try
template <class A = void>
class Try;

template <>
class Try<void> {
public:
    template <class B>
    static Try<Kept<B>> Value(B value) {
        return Try<Kept<B>>::Value(std::move(value));
    }
    // Calls the function and captures any exception as the error.
    template <class F>
    static auto A(F&& f) -> Try<Kept<std::invoke_result_t<F&>>> {
        try {
            return Value(f());
        } catch (...) {
            return std::current_exception();
        }
    }
    // The left side is a message, an error held as `std::exception_ptr`, or an error itself. `Either` needs a default
    // left value, which most of our errors don't have.
    template <class L, class B>
    static Try<B> FromEither(const Either<L, B>& either) {
        if (either.isRight()) return either.unsafeGetRight();
        if constexpr (std::is_same_v<L, std::string>)
            return std::make_exception_ptr(Exception(either.unsafeGetLeft()));
        else if constexpr (std::is_same_v<L, std::exception_ptr>)
            return either.unsafeGetLeft();
        else
            return std::make_exception_ptr(either.unsafeGetLeft());
    }
};

template <class A>
class Try {
public:
    Try() = default;
    Try(A value)
        : m_Value(std::move(value)) {}
    Try(std::exception_ptr exception)
        : m_Exception(std::move(exception)) {}
    // Holds an error if `exception` is set, whatever the value.
    Try(A value, std::exception_ptr exception)
        : m_Value(std::move(value))
        , m_Exception(std::move(exception)) {}
    static Try Value(A value) { return Try(std::move(value)); }
    static Try Failed(std::exception_ptr exception) { return Try(std::move(exception)); }

    bool isSuccess() const { return !m_Exception; }
    bool isError() const { return !isSuccess(); }
    const A& unsafeGet() const { return m_Value; }
    const std::exception_ptr& unsafeException() const { return m_Exception; }

    // These always write their outputs: a default value or a null exception for the side that isn't held.
    bool ValueOut(A& value) const {
        value = isSuccess() ? m_Value : A{};
        return isSuccess();
    }
    bool ValueOut(std::exception_ptr& exception, A& value) const {
        ExceptionOut(exception);
        return ValueOut(value);
    }
    // Returns true for an error.
    bool ExceptionOut(std::exception_ptr& exception) const {
        exception = m_Exception;
        return isError();
    }
    A GetOrThrow() const {
        if (isError()) std::rethrow_exception(m_Exception);
        return m_Value;
    }
    // `other` is a value or a function that returns one.
    template <class V>
    A GetOrElse(V&& other) const {
        return isSuccess() ? m_Value : A(ValueOrResult(std::forward<V>(other)));
    }

    Option<A> ToOption() const { return isSuccess() ? Option<A>::Some(m_Value) : None::_; }
    Option<std::exception_ptr> Exception() const {
        return isSuccess() ? None::_ : Option<std::exception_ptr>::Some(m_Exception);
    }
    Either<std::exception_ptr, A> ToEither() const {
        if (isSuccess()) return m_Value;
        return m_Exception;
    }
    // Converts an error to a list of one message, for collecting problems.
    Either<std::vector<std::string>, A> ToValidation() const {
        if (isSuccess()) return m_Value;
        return std::vector<std::string>{ToText(m_Exception)};
    }

    // `onValue` is a function of the value, or simply the result.
    template <class V, class F>
    auto Fold(V&& onValue, F&& onException) const {
        using OnException = std::invoke_result_t<F&, const std::exception_ptr&>;
        if constexpr (std::is_invocable_v<V&, const A&>) {
            using Result = Common<std::invoke_result_t<V&, const A&>, OnException>;
            return isSuccess() ? Result(std::invoke(onValue, m_Value)) : Result(onException(m_Exception));
        } else {
            using Result = Common<V, OnException>;
            return isSuccess() ? Result(std::forward<V>(onValue)) : Result(onException(m_Exception));
        }
    }
    template <class V, class F>
    void VoidFold(V&& onValue, F&& onException) const {
        if (isSuccess())
            std::invoke(onValue, m_Value);
        else
            onException(m_Exception);
    }

    // An exception from these functions becomes the result's error.
    template <class F>
    auto Map(F&& onValue) const -> Try<Kept<std::invoke_result_t<F&, const A&>>> {
        if (isError()) return m_Exception;
        return Try<>::A([&]() -> decltype(auto) { return std::invoke(onValue, m_Value); });
    }
    template <class F>
    auto FlatMap(F&& onValue) const -> std::decay_t<std::invoke_result_t<F&, const A&>> {
        if (isError()) return m_Exception;
        try {
            return std::invoke(onValue, m_Value);
        } catch (...) {
            return std::current_exception();
        }
    }
    // `g` computes the result from the value and from the result of `onValue`.
    template <class F, class G>
    auto FlatMap(F&& onValue, G&& g) const {
        return FlatMap([&](const A& a) { return onValue(a).Map([&](const auto& b) { return g(a, b); }); });
    }

    friend bool operator==(const Try& a, const Try& b) {
        return a.m_Exception == b.m_Exception && (a.isError() || Same(a.m_Value, b.m_Value));
    }
    int32_t GetHashCode() const { return CombineHashes(HashOf(m_Value), isError()); }
    std::string ToString() const {
        return isSuccess() ? "Success(" + ToText(m_Value) + ")" : "Error(" + ToText(m_Exception) + ")";
    }

private:
    A m_Value{};
    std::exception_ptr m_Exception;
};

} // namespace library
