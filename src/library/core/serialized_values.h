#pragma once

#include "engine/records/fields.h"
#include "library/core/validation.h"
#include "library/values/either.h"
#include "library/values/one_of.h"

#include <memory>

namespace library {

// Serializable forms of the value types, for fields of components and data. Code reads them as `m_Scroll.value()`.

// Returns a type's readable name.
template <class A>
std::string ShortName() {
    return std::is_same_v<A, std::string> ? "String" : ReadableName(typeid(A));
}

template <class A>
class SerializedOption {
public:
    SerializedOption() = default;
    SerializedOption(A a)
        : _isSome(true)
        , _value(std::move(a)) {}
    SerializedOption(const Option<A>& a)
        : _isSome(a.isSome())
        , _value(a.unsafeGet()) {}

    Option<A> value() const { return _isSome ? Option<A>::Some(_value) : None::_; }
    operator Option<A>() const { return value(); }

    friend bool operator==(const SerializedOption& a, const SerializedOption& b) { return a.value() == b.value(); }
    int32_t GetHashCode() const { return value().GetHashCode(); }
    std::string ToString() const {
        return "SerializedOption<" + ShortName<A>() + ">(" + (_isSome ? ToText(_value) : "None") + ")";
    }
    RECORD(NoBase, _isSome, _value)

private:
    bool _isSome = false;
    A _value{};
};
using SerializedOptionString = SerializedOption<std::string>;
// Holds a record of any class that derives from A, stored with its class's name.
template <class A>
using SerializedOptionReference = SerializedOption<std::shared_ptr<A>>;

template <class L, class R>
class SerializedEither : public IValidationFieldsBlacklist, public IHasOptionalValue {
public:
    SerializedEither() = default;
    SerializedEither(const Either<L, R>& e)
        : _isRight(e.isRight())
        , _right(e.unsafeGetRight())
        , _left(e.unsafeGetLeft()) {}

    Either<L, R> value() const { return _isRight ? Either<L, R>::Right(_right) : Either<L, R>::Left(_left); }
    operator Either<L, R>() const { return value(); }

    // For tools that edit and check data.
    std::string nameOfLeft() const { return ShortName<L>(); }
    std::string nameOfRight() const { return ShortName<R>(); }
    void ChangeVariant() {
        _isRight = !_isRight;
        OnSideChange();
    }
    void OnSideChange() { _left = L{}, _right = R{}; }
    std::vector<std::string> BlacklistedValidationFields() const override { return {_isRight ? "_left" : "_right"}; }
    bool InvalidateValueIfNeeded() override {
        if (_isRight)
            _left = L{};
        else
            _right = R{};
        return false;
    }
    RECORD(NoBase, _isRight, _right, _left)

private:
    bool _isRight = false;
    R _right{};
    L _left{};
};

template <class A, class B, class C>
class SerializedOneOf : public IValidationFieldsBlacklist, public IHasOptionalValue {
    using Case = OneOf<>::Case;

public:
    SerializedOneOf() = default;
    SerializedOneOf(const OneOf<A, B, C>& e)
        : _case(e.which())
        , _a(e.unsafeGetA())
        , _b(e.unsafeGetB())
        , _c(e.unsafeGetC()) {}

    bool isA() const { return _case == Case::A; }
    bool isB() const { return _case == Case::B; }
    bool isC() const { return _case == Case::C; }
    // Throws for an invalid case, which only corrupt data can hold.
    OneOf<A, B, C> value() const {
        switch (_case) {
        case Case::A: return {_a, {}, {}, _case};
        case Case::B: return {{}, _b, {}, _case};
        case Case::C: return {{}, {}, _c, _case};
        }
        throw ImpossibleCaseError(_case, "OneOf.Case");
    }
    operator OneOf<A, B, C>() const { return value(); }

    // For tools that edit and check data.
    std::string nameOfA() const { return ShortName<A>(); }
    std::string nameOfB() const { return ShortName<B>(); }
    std::string nameOfC() const { return ShortName<C>(); }
    void ChangeVariant() {
        value();
        _case = isA() ? Case::B : isB() ? Case::C : Case::A;
        OnVariantChange();
    }
    void OnVariantChange() { _a = A{}, _b = B{}, _c = C{}; }
    std::vector<std::string> BlacklistedValidationFields() const override {
        value();
        if (isA()) return {"_b", "_c"};
        return {"_a", isB() ? "_c" : "_b"};
    }
    bool InvalidateValueIfNeeded() override {
        if (!isA()) _a = A{};
        if (!isB()) _b = B{};
        if (!isC()) _c = C{};
        return false;
    }
    RECORD(NoBase, _case, _a, _b, _c)

private:
    Case _case = Case::A;
    A _a{};
    B _b{};
    C _c{};
};

} // namespace library
