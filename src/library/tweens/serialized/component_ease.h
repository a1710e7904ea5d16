#pragma once

#include "engine/objects/component.h"
#include "library/tweens/serialized/serialized_ease.h"
#include "library/values/either.h"

namespace library {

// An ease with parameters, as a component that `SerializedEase` refers to.
class ComplexSerializedEase : public Component, public Invalidatable {
public:
    const Ease& ease();
    void invalidate() override { _ease = nullptr; }
    virtual std::string easeName() const = 0;
    std::string ToString() const { return easeName(); }

    void EditedStep() override { invalidate(); }

protected:
    virtual Ease createEase() const = 0;

private:
    Ease _ease;
};

// The component form of one of the ease records.
template <class Record>
class ComplexSerializedEaseOf : public ComplexSerializedEase {
public:
    Record m_Settings;

    std::string easeName() const override { return m_Settings.easeName(); }
    void Fields(FieldList& list) override { m_Settings.Fields(list); }

protected:
    Ease createEase() const override { return m_Settings.ease(); }
};

class Ease_AnimationCurve final : public ComplexSerializedEaseOf<ComplexEase_AnimationCurve> {};
class Ease_Punch final : public ComplexSerializedEaseOf<ComplexEase_Punch> {};

// The ease of a tweener component (see glido_timeline.h).
class SerializedEase final : public SerializedEaseBase<Ref<ComplexSerializedEase>> {
public:
    SerializedEase() = default;
    explicit SerializedEase(SimpleSerializedEase simple) { _simple = simple; }
    explicit SerializedEase(Ref<ComplexSerializedEase> complex) {
        _isComplex = true;
        _complex = complex;
    }

    bool IsComplex() const { return _isComplex; }
    void Fields(FieldList& list);
};

// An author's choice: a named ease, or the class name of a complex one.
struct SelectedEase {
    Either<SimpleSerializedEase, std::string> value;

    bool operator==(const SelectedEase&) const = default;
    int32_t GetHashCode() const { return value.GetHashCode(); }
};

} // namespace library
