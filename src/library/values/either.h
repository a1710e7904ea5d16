#pragma once

#include "library/values/option.h"

namespace library {

// One of two values. By convention the left one is the failure and the right one is the result.
//
//     Either<std::string, Picture> Load(path);      // `return {"no such file"};` or `return picture;`
//     Load(path).VoidFold([](auto& problem) { ... }, [](auto& picture) { ... });
template <class L = void, class R = void>
class Either;

template <>
class Either<void, void> {
public:
    // The example is never read; it is only used to deduce the other side's type.
    template <class L, class R>
    static auto AsLeft(L left, const R& /*exampleRight*/) {
        return Either<Kept<L>, Kept<R>>::Left(std::move(left));
    }
    template <class L, class R>
    static auto AsRight(R right, const L& /*exampleLeft*/) {
        return Either<Kept<L>, Kept<R>>::Right(std::move(right));
    }
};

template <class L, class R>
class Either {
public:
    // Holds a default-constructed right value.
    Either() = default;
    Either(L left) requires(!std::is_same_v<L, R>)
        : Either(std::move(left), R{}, true) {}
    Either(R right) requires(!std::is_same_v<R, L>)
        : Either(L{}, std::move(right), false) {}
    // Without this, a string literal would become `true`.
    Either(const char* text) requires(std::is_same_v<Either, Either<std::string, bool>> ||
                                      std::is_same_v<Either, Either<bool, std::string>>)
        : Either(std::string(text)) {}
    // These select the side explicitly, for when both sides have the same type.
    static Either Left(L left) { return Either(std::move(left), R{}, true); }
    static Either Right(R right) { return Either(L{}, std::move(right), false); }

    bool isLeft() const { return m_IsLeft; }
    bool isRight() const { return !m_IsLeft; }
    // These return a default value, without throwing, if the other side is held.
    const L& unsafeGetLeft() const { return m_Left; }
    const R& unsafeGetRight() const { return m_Right; }

    L GetLeftOrThrow() const {
        if (!m_IsLeft) throw Exception("Should be left value, but was right(" + TextOrName(m_Right));
        return m_Left;
    }
    R GetRightOrThrow() const {
        if (m_IsLeft) throw Exception("Should be right value, but was left(" + TextOrName(m_Left));
        return m_Right;
    }
    // These always write their outputs: a default value for the side that isn't held.
    bool LeftValueOut(L& value) const {
        value = m_Left;
        return m_IsLeft;
    }
    bool RightValueOut(R& value) const {
        value = m_Right;
        return !m_IsLeft;
    }
    // Returns true if the right side is held.
    bool ValueOut(L& left, R& right) const {
        left = m_Left;
        right = m_Right;
        return !m_IsLeft;
    }
    Option<L> LeftValue() const { return m_IsLeft ? Option<L>::Some(m_Left) : None::_; }
    Option<R> RightValue() const { return m_IsLeft ? None::_ : Option<R>::Some(m_Right); }

    template <class FL, class FR>
    auto Fold(FL&& ifLeft, FR&& ifRight) const {
        using Result = Common<std::invoke_result_t<FL&, const L&>, std::invoke_result_t<FR&, const R&>>;
        return m_IsLeft ? Result(std::invoke(ifLeft, m_Left)) : Result(std::invoke(ifRight, m_Right));
    }
    template <class FL, class FR>
    void VoidFold(FL&& ifLeft, FR&& ifRight) const {
        if (m_IsLeft)
            std::invoke(ifLeft, m_Left);
        else
            std::invoke(ifRight, m_Right);
    }
    template <class Data, class FL, class FR>
    void VoidFold(Data&& data, FL&& ifLeft, FR&& ifRight) const {
        if (m_IsLeft)
            std::invoke(ifLeft, m_Left, data);
        else
            std::invoke(ifRight, m_Right, data);
    }

    template <class F>
    auto MapLeft(F&& mapper) const {
        using Result = Either<Kept<std::invoke_result_t<F&, const L&>>, R>;
        return m_IsLeft ? Result::Left(std::invoke(mapper, m_Left)) : Result::Right(m_Right);
    }
    template <class F>
    auto MapRight(F&& mapper) const {
        using Result = Either<L, Kept<std::invoke_result_t<F&, const R&>>>;
        return m_IsLeft ? Result::Left(m_Left) : Result::Right(std::invoke(mapper, m_Right));
    }
    template <class F>
    auto FlatMapLeft(F&& mapper) const {
        using Result = std::decay_t<std::invoke_result_t<F&, const L&>>;
        return m_IsLeft ? Result(std::invoke(mapper, m_Left)) : Result::Right(m_Right);
    }
    template <class F>
    auto FlatMapRight(F&& mapper) const {
        using Result = std::decay_t<std::invoke_result_t<F&, const R&>>;
        return m_IsLeft ? Result::Left(m_Left) : Result(std::invoke(mapper, m_Right));
    }

    friend bool operator==(const Either& a, const Either& b) {
        return a.m_IsLeft == b.m_IsLeft && (a.m_IsLeft ? Same(a.m_Left, b.m_Left) : Same(a.m_Right, b.m_Right));
    }
    int32_t GetHashCode() const { return CombineHashes(CombineHashes(m_IsLeft, HashOf(m_Left)), HashOf(m_Right)); }
    std::string ToString() const {
        return m_IsLeft ? "Left(" + ToText(m_Left) + ")" : "Right(" + ToText(m_Right) + ")";
    }

private:
    Either(L left, R right, bool isLeft)
        : m_Left(std::move(left))
        , m_Right(std::move(right))
        , m_IsLeft(isLeft) {}

    L m_Left{};
    R m_Right{};
    bool m_IsLeft = false;
};

} // namespace library
