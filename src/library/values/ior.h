#pragma once

#include "engine/records/fields.h"
#include "library/values/impossible_case.h"
#include "library/values/option.h"

namespace library {

// A left value, a right one, or both.
template <class A = void, class B = void>
class Ior;

template <>
class Ior<void, void> {
public:
    enum class Case : int32_t { Left, Right, Both };

    // Builds an `Ior` from the values that are present; empty if neither is.
    template <class L, class R>
    static Option<Ior<L, R>> A(const Option<L>& left, const Option<R>& right) {
        return left.Fold2(
            right, [] { return Option<Ior<L, R>>(); }, [](auto& l, auto& r) { return Some::a(Ior<L, R>::Both(l, r)); },
            [](auto& l) { return Some::a(Ior<L, R>::Left(l)); }, [](auto& r) { return Some::a(Ior<L, R>::Right(r)); });
    }
    template <class L, class R>
    static Ior<L, Kept<R>> A(const Option<L>& left, R right) {
        return left ? Ior<L, Kept<R>>::Both(*left, right) : Ior<L, Kept<R>>::Right(right);
    }
    template <class L, class R>
    static Ior<Kept<L>, R> A(L left, const Option<R>& right) {
        return right ? Ior<Kept<L>, R>::Both(left, *right) : Ior<Kept<L>, R>::Left(left);
    }
};
ENUM_NAMES(Ior<>::Case, Left, Right, Both)

template <class A, class B>
class Ior {
    using Case = Ior<>::Case;

public:
    Ior() = default;
    Ior(A left, B right, Case which)
        : _left(std::move(left))
        , _right(std::move(right))
        , _case(which) {}
    Ior(A left, B right)
        : Ior(std::move(left), std::move(right), Case::Both) {}
    static Ior Left(A left) { return Ior(std::move(left), B{}, Case::Left); }
    static Ior Right(B right) { return Ior(A{}, std::move(right), Case::Right); }
    static Ior Both(A left, B right) { return Ior(std::move(left), std::move(right)); }

    const A& unsafeLeft() const { return _left; }
    const B& unsafeRight() const { return _right; }
    Case case_() const { return _case; }

    Option<A> OnlyLeft() const { return _case == Case::Left ? Option<A>::Some(_left) : None::_; }
    Option<B> OnlyRight() const { return _case == Case::Right ? Option<B>::Some(_right) : None::_; }
    Option<A> Left() const { return HasLeft() ? Option<A>::Some(_left) : None::_; }
    Option<B> Right() const { return HasRight() ? Option<B>::Some(_right) : None::_; }

    // Uses the left value if there is one.
    template <class FL, class FR>
    auto FoldLeft(FL&& left, FR&& right) const {
        using Result = Common<std::invoke_result_t<FL&, const A&>, std::invoke_result_t<FR&, const B&>>;
        return HasLeft() ? Result(std::invoke(left, _left)) : Result(std::invoke(right, _right));
    }
    template <class F>
    auto MapLeft(F&& f) const {
        return *Ior<>::A(Left().Map(f), Right());
    }
    template <class F>
    auto MapRight(F&& f) const {
        return *Ior<>::A(Left(), Right().Map(f));
    }

    bool operator==(const Ior&) const = default;
    std::string ToString() const {
        std::string text = HasLeft() ? ToText(_left) : "";
        if (HasRight()) text += (HasLeft() ? ", " : "") + ToText(_right);
        return ToText(_case) + "(" + text + ")";
    }
    // The stored names are older than this code.
    void Fields(FieldList& list) { list("__left, __right, __case", {_left, _right, _case}); }

private:
    // These two throw for an invalid case, which only corrupt data can hold.
    bool HasLeft() const { return CheckedCase() != Case::Right; }
    bool HasRight() const { return CheckedCase() != Case::Left; }
    Case CheckedCase() const {
        if (_case < Case::Left || _case > Case::Both) throw ImpossibleCaseError(_case, "Ior.Case");
        return _case;
    }

    A _left{};
    B _right{};
    Case _case = Case::Left;
};

} // namespace library
