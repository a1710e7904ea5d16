#pragma once

#include "engine/basics/errors.h"
#include "library/values/equality.h"
#include "library/values/kept.h"
#include "library/values/text.h"

#include <vector>

namespace library {

template <class L, class R>
class Either;

// Converts to an empty option of any type: `return None::_;`.
struct None {
    static const None _;
};
inline constexpr None None::_{};

// A value that may be missing.
//
//     if (auto door = FindDoor("ward")) door->Open();
//     int count = found.Map(&Box::m_Count).GetOrElse(0);
//
// Functions are only called for the case they are named for. A `data` argument before a function is passed to it last.
template <class A = void>
class Option;

template <>
class Option<void> {
public:
    // Returns an empty option if the value is null (see `IsAbsent`).
    template <class B>
    static Option<Kept<B>> A(B value) {
        return IsAbsent(value) ? None() : Some(std::move(value));
    }
    // Returns a non-empty option, even for a null reference.
    template <class B>
    static Option<Kept<B>> Some(B value) {
        return Option<Kept<B>>::Some(Kept<B>(std::move(value)));
    }
    static library::None None() { return {}; }
};

template <class A>
class Option {
public:
    Option() = default;
    Option(library::None) {}
    static Option Some(A value) { return Option(std::move(value), true); }
    static Option None() { return {}; }

    bool isSome() const { return m_IsSome; }
    bool isNone() const { return !m_IsSome; }
    explicit operator bool() const { return m_IsSome; }

    // Returns a default A, without throwing, if the option is empty.
    const A& unsafeGet() const& { return m_Value; }
    A unsafeGet() && { return std::move(m_Value); }
    const A& operator*() const& { return m_Value; }
    A operator*() && { return std::move(m_Value); }
    // Forwards to the object if the value is itself a reference to one.
    auto operator->() const {
        if constexpr (std::is_pointer_v<A>)
            return m_Value;
        else if constexpr (requires { m_Value.operator->(); })
            return m_Value.operator->();
        else
            return &m_Value;
    }

    // Always writes `value`: a default value if the option is empty.
    bool ValueOut(A& value) const {
        value = m_Value;
        return m_IsSome;
    }
    A GetOrElse(A value) const { return m_IsSome ? m_Value : std::move(value); }
    template <class F>
    A GetOrInvoke(F&& value) const {
        return m_IsSome ? m_Value : A(value());
    }
    A GetOrThrow(std::string message) const {
        if (!m_IsSome) throw Exception(std::move(message));
        return m_Value;
    }

    // `ifNone` is a value or a function that returns one.
    template <class N, class F>
    auto Fold(N&& ifNone, F&& ifSome) const {
        using Result = Common<decltype(ValueOrResult(ifNone)), std::invoke_result_t<F&, const A&>>;
        return m_IsSome ? Result(std::invoke(ifSome, m_Value)) : Result(ValueOrResult(std::forward<N>(ifNone)));
    }
    template <class N, class F>
    void VoidFold(N&& ifNone, F&& ifSome) const {
        if (m_IsSome)
            std::invoke(ifSome, m_Value);
        else
            ifNone();
    }
    template <class F>
    void IfSome(F&& act) const {
        if (m_IsSome) std::invoke(act, m_Value);
    }

    template <class F>
    Option Filter(F&& predicate) const {
        return m_IsSome && std::invoke(predicate, m_Value) ? *this : Option();
    }
    template <class F>
    auto Map(F&& mapper) const {
        using Result = Option<Kept<std::invoke_result_t<F&, const A&>>>;
        return m_IsSome ? Result::Some(std::invoke(mapper, m_Value)) : Result();
    }
    template <class Data, class F>
    auto Map(Data&& data, F&& mapper) const {
        return Map([&](const A& value) -> decltype(auto) { return std::invoke(mapper, value, data); });
    }
    template <class F>
    auto FlatMap(F&& mapper) const {
        using Result = std::decay_t<std::invoke_result_t<F&, const A&>>;
        return m_IsSome ? Result(std::invoke(mapper, m_Value)) : Result();
    }
    template <class Data, class F>
    auto FlatMap(Data&& data, F&& mapper) const {
        return FlatMap([&](const A& value) { return std::invoke(mapper, value, data); });
    }

    template <class B, class F>
    auto Zip(const Option<B>& other, F&& zipper) const {
        using Result = Option<Kept<std::invoke_result_t<F&, const A&, const B&>>>;
        return m_IsSome && other.isSome() ? Result::Some(std::invoke(zipper, m_Value, other.unsafeGet())) : Result();
    }
    template <class B, class N, class Both, class OnlyA, class OnlyB>
    auto Fold2(const Option<B>& other, N&& ifNone, Both&& ifSome, OnlyA&& onlyA, OnlyB&& onlyB) const {
        using Result = Kept<std::invoke_result_t<Both&, const A&, const B&>>;
        if (m_IsSome && other.isSome()) return Result(std::invoke(ifSome, m_Value, *other));
        if (m_IsSome) return Result(std::invoke(onlyA, m_Value));
        return other.isSome() ? Result(std::invoke(onlyB, *other)) : Result(ifNone());
    }
    template <class B, class Data, class N, class Both, class OnlyA, class OnlyB>
    auto Fold2(const Option<B>& other, Data&& data, N&& ifNone, Both&& ifSome, OnlyA&& onlyA, OnlyB&& onlyB) const {
        return Fold2(
            other, [&] { return ifNone(data); },
            [&](const A& a, const B& b) { return std::invoke(ifSome, a, b, data); },
            [&](const A& a) { return std::invoke(onlyA, a, data); },
            [&](const B& b) { return std::invoke(onlyB, b, data); });
    }

    // These two need "library/values/either.h".
    template <class F>
    auto ToLeft(F&& right) const {
        using Result = Either<A, Kept<std::invoke_result_t<F&>>>;
        return m_IsSome ? Result::Left(m_Value) : Result::Right(right());
    }
    template <class F>
    auto ToRight(F&& left) const {
        using Result = Either<Kept<std::invoke_result_t<F&>>, A>;
        return m_IsSome ? Result::Right(m_Value) : Result::Left(left());
    }
    // Returns a vector of zero or one items.
    std::vector<A> AsEnumerable() const { return m_IsSome ? std::vector<A>{m_Value} : std::vector<A>(); }

    // Returns the first non-empty option. Both operands are evaluated; `OrElse` calls its function only if needed.
    friend Option operator|(const Option& first, const Option& second) { return first.m_IsSome ? first : second; }
    template <class F>
    Option OrElse(F&& second) const {
        return m_IsSome ? *this : Option(second());
    }

    friend bool operator==(const Option& a, const Option& b) {
        return a.m_IsSome == b.m_IsSome && (!a.m_IsSome || Same(a.m_Value, b.m_Value));
    }
    int32_t GetHashCode() const { return CombineHashes(HashOf(m_Value), m_IsSome); }
    std::string ToString() const { return m_IsSome ? "Some(" + ToText(m_Value) + ")" : "None"; }

private:
    Option(A value, bool isSome)
        : m_Value(std::move(value))
        , m_IsSome(isSome) {}

    A m_Value{};
    bool m_IsSome = false;
};

// `Some::a(x)` is a non-empty option; `Some::a` alone can be passed as a function that creates one.
struct Some {
    static constexpr auto a = [](auto value) { return Option<>::Some(std::move(value)); };
};

} // namespace library
