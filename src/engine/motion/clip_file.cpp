/*
 * Reads a clip from JSON and builds the curves and events that players use. A property's name
 * picks a row of a table, which tells which channels its values may set; the keys are read whole,
 * then split into one curve per channel. Mistakes in the input are thrown as errors, most with
 * their line. Looping is read before the curves because it affects their slopes, and an explicit
 * length comes last because it replaces the one collected from keys and events.
 */
#include "engine/data/document.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/clip.h"

#include <array>
#include <limits>

namespace engine {

namespace {

// Several names can lead to the same animated property: "alpha" is channel 3 of the color, and "y"
// is channel 1 of the position.
struct Property {
    std::string_view name;
    Animated what;
    uint8_t first, most; // the channels that a value may set
};
constexpr Property Properties[] = {
    {"at", Animated::At, 0, 3},       {"x", Animated::At, 0, 1},          {"y", Animated::At, 1, 1},
    {"z", Animated::At, 2, 1},        {"turn", Animated::Turn, 0, 3},     {"scale", Animated::Scale, 0, 3},
    {"color", Animated::Color, 0, 4}, {"alpha", Animated::Color, 3, 1},   {"active", Animated::Active, 0, 1},
    {"shown", Animated::Shown, 0, 1}, {"sprite", Animated::Sprite, 0, 1},
};

enum class Easing { Smooth, Linear, In, Out, Back, Jump };
// In the order of Easing, because ReadKey casts the index found here to it.
constexpr std::string_view EasingNames[] = {"smooth", "linear", "in", "out", "back", "jump"};

struct Value {
    uint8_t first = 0, count = 1;
    std::array<float, 4> numbers{};
};
struct Key {
    float time = 0;
    Value value;
    Easing easing = Easing::Smooth;
};

// Returns the index of the wanted name. An unknown one throws with a list of all that are
// accepted, so a misspelt name isn't silently ignored.
template <class Names, class Name>
size_t Choose(const Names& known, std::string_view wanted, JsonValue at, Name&& nameOf) {
    for (size_t i = 0; i < std::size(known); i++)
        if (nameOf(known[i]) == wanted) return i;
    std::string all;
    for (const auto& one : known) (all += all.empty() ? "" : ", ") += nameOf(one);
    throw JsonError("expected one of " + all + ", not \"" + std::string(wanted) + "\"", at.Line());
}

float ReadNumber(JsonValue value) {
    float number = 0;
    if (!value.Number(number)) throw JsonError("expected a number", value.Line());
    return number;
}

// Returns the slope at a smooth key: flat at turning points, and never so steep that the curve overshoots the next key.
float SmoothSlope(float before, float after) { return before * after <= 0 ? 0 : 2 * before * after / (before + after); }

// The slope is the average between the two keys. Starting at 0 and ending at twice the average is
// constant acceleration, and "out" is the reverse: from 0 to 100 in 0.4 seconds the average is
// 250, so it leaves at 500 and arrives at 0.
void Join(CurveKey& from, CurveKey& to, Easing easing, float slope) {
    constexpr float endless = std::numeric_limits<float>::infinity();
    switch (easing) {
    case Easing::Smooth: break; // has its slopes already
    case Easing::Linear: from.out = to.in = slope; break;
    case Easing::In: from.out = 0, to.in = 2 * slope; break;
    case Easing::Out: from.out = 2 * slope, to.in = 0; break;
    case Easing::Back: from.out = 5 * slope, to.in = 0; break;
    case Easing::Jump: from.out = to.in = endless; break;
    }
}

// Needs at least one key, and times that strictly increase, as it divides by their differences. A
// single key gets zero slopes.
Curve MakeCurve(const std::vector<Key>& keys, size_t number, bool loops) {
    std::vector<CurveKey> made;
    for (const Key& key : keys) made.push_back({key.time, key.value.numbers[number]});
    size_t last = made.size() - 1;
    // The first and last entries stay 0 unless the curve loops smoothly, which makes both ends
    // flat.
    std::vector<float> slopes(made.size() + 1); // before each key, and after the last
    for (size_t i = 1; i <= last; i++)
        slopes[i] = (made[i].value - made[i - 1].value) / (made[i].time - made[i - 1].time);
    if (loops && made[0].value == made[last].value) { // the loop point is as smooth as any other key
        slopes[0] = slopes[last];
        slopes[last + 1] = slopes[1];
    }
    // Average slopes of 1 and 3 around a key give it 1.5, which is closer to the flatter side. If
    // either is 0 or they have opposite signs, the key is flat.
    for (size_t i = 0; i <= last; i++) made[i].in = made[i].out = SmoothSlope(slopes[i], slopes[i + 1]);
    // Runs after the smooth slopes are set, and replaces just the two that face each other across
    // this gap. The easing is that of the later key, so the first key's has no effect.
    for (size_t i = 1; i <= last; i++) Join(made[i - 1], made[i], keys[i].easing, slopes[i]);
    return Curve(std::move(made));
}

// Good for one clip, since Read moves the collected contents out at the end.
class ClipReader {
public:
    std::shared_ptr<Clip> Read(JsonValue value, const std::string& file) {
        m_Clip.file = file;
        static constexpr std::string_view known[] = {"length", "loop", "curves", "events"};
        for (JsonValue member : value) Choose(known, member.Name(), member, std::identity());
        m_Clip.loops = value["loop"].Bool();
        for (JsonValue object : value["curves"]) {
            // Added before its curves are read, because ReadCurve refers to the last path.
            m_Clip.paths.emplace_back(object.Name());
            for (JsonValue curve : object) ReadCurve(curve);
        }
        for (JsonValue event : value["events"]) ReadEvent(event);
        // Events at the same time keep their order from the file.
        std::ranges::stable_sort(m_Clip.events, {}, &ClipEvent::time);
        // This may also be shorter than the last key or event.
        if (JsonValue length = value["length"]) m_Clip.length = ReadNumber(length);
        return std::make_shared<Clip>(std::make_shared<ClipData>(std::move(m_Clip)));
    }

private:
    void ReadCurve(JsonValue value) {
        const Property& property =
            Properties[Choose(Properties, value.Name(), value, [](const Property& p) { return p.name; })];
        std::vector<Key> keys;
        // A list of lists is a list of keys, whereas a plain list such as [1, 2] is one constant
        // value and becomes a single key at time 0.
        if (value.Is(JsonKind::List) && value.At(0).Is(JsonKind::List)) {
            for (JsonValue key : value) {
                keys.push_back(ReadKey(property, key));
                if (keys.size() > 1) CheckOrder(keys[keys.size() - 2], keys.back(), key);
            }
        } else {
            keys.push_back({0, ReadValue(property, value)});
        }
        m_Clip.length = std::max(m_Clip.length, keys.back().time);
        auto object = static_cast<uint16_t>(m_Clip.paths.size() - 1);
        // The first key decides which channels get curves; CheckOrder has made sure that the
        // others have as many numbers.
        for (uint8_t i = 0; i < keys[0].value.count; i++)
            m_Clip.curves.push_back({object, property.what, static_cast<uint8_t>(keys[0].value.first + i),
                                     MakeCurve(keys, i, m_Clip.loops)});
    }

    static void CheckOrder(const Key& before, const Key& key, JsonValue at) {
        if (key.time <= before.time) throw JsonError("expected a later time than that of the key before", at.Line());
        // An equal count also means the same channels: a single number for "turn" sets one
        // channel, but a list sets at least two.
        if (key.value.count != before.value.count)
            throw JsonError("expected as many numbers as in the key before", at.Line());
    }

    static Key ReadKey(const Property& property, JsonValue value) {
        if (value.Size() < 2 || value.Size() > 3)
            throw JsonError("expected [seconds, value] or [seconds, value, way]", value.Line());
        Key key{ReadNumber(value.At(0)), ReadValue(property, value.At(1))};
        if (JsonValue easing = value.At(2))
            key.easing = static_cast<Easing>(Choose(EasingNames, easing.Text(), easing, std::identity()));
        // On and off or pictures have nothing in between, so they jump whatever easing the key
        // names.
        if (!IsBlendable(property.what)) key.easing = Easing::Jump;
        return key;
    }

    static Value ReadValue(const Property& property, JsonValue value) {
        float number = 0;
        if (property.what == Animated::Sprite) return {0, 1, {ReadSprite(value)}};
        // Switches are stored as 1 and 0, so that they fit into curves like other values.
        if (!IsBlendable(property.what)) {
            if (!value.IsBool()) throw JsonError("expected true or false", value.Line());
            return {0, 1, {value.Bool() ? 1.0f : 0.0f}};
        }
        if (property.what == Animated::Color && property.most == 4) return ReadColor(value);
        // A single number turns around the third axis, or scales the first two equally. "at" has
        // no such short form, so a number alone is refused there.
        if (value.Number(number)) {
            if (property.name == "turn") return {2, 1, {number}};
            if (property.name == "scale") return {0, 2, {number, number}};
            if (property.most == 1) return {property.first, 1, {number}};
        }
        // Properties with one channel accept no list at all, since it would need two numbers or
        // more and at most one.
        if (!value.Is(JsonKind::List) || value.Size() < 2 || value.Size() > property.most)
            throw JsonError("expected numbers for \"" + std::string(property.name) + "\"", value.Line());
        Value read{0, 0, {}};
        for (JsonValue one : value) read.numbers[read.count++] = ReadNumber(one);
        return read;
    }

    static Value ReadColor(JsonValue value) {
        Color color;
        Faults faults;
        // Fills all four channels through a pointer to the first, so r, g, b and a must lie one
        // after the other in Color.
        DocumentReader(value, &faults).Numbers({&color.r, 4}, "rgba");
        if (!faults.empty()) throw FormatError(faults.front());
        // "#ffffff" has 7 characters and sets three channels, which leaves the object's alpha
        // alone; "#ffffff00" sets four.
        bool opaque = value.Text().size() == 7 || value.Size() == 3; // no alpha given
        return {0, static_cast<uint8_t>(opaque ? 3 : 4), {color.r, color.g, color.b, color.a}};
    }

    static float ReadSprite(JsonValue value) {
        Ref<Sprite> sprite = value.Text().empty() ? nullptr : Resources::Load<Sprite>(value.Text());
        // No picture is accepted only if the file says null; an empty text or a path that yields
        // no sprite is an error.
        if (!sprite && !value.Is(JsonKind::Null))
            throw JsonError("expected a picture's path, or null for none", value.Line());
        return SpriteNumber(sprite);
    }

    void ReadEvent(JsonValue value) {
        if (value.Size() < 2 || value.Size() > 3 || !value.At(1).Is(JsonKind::Text))
            throw JsonError("expected [seconds, \"Operation\"] or [seconds, \"Operation\", argument]", value.Line());
        ClipEvent event{ReadNumber(value.At(0)), std::string(value.At(1).Text()), {}};
        // Without a third entry, the event keeps its default argument. Numbers are tried first,
        // then true and false, and the rest is taken as text.
        if (JsonValue argument = value.At(2)) {
            double number = 0;
            if (argument.Number(number))
                event.argument = number;
            else
                event.argument = argument.IsBool() ? Argument(argument.Bool()) : Argument(argument.Text());
        }
        m_Clip.length = std::max(m_Clip.length, event.time);
        m_Clip.events.push_back(std::move(event));
    }

    ClipData m_Clip;
};

} // namespace

std::shared_ptr<Clip> Clip::Read(JsonValue value, const std::string& file) {
    if (!value.Is(JsonKind::Record)) throw FormatError("expected a clip: {\"curves\": { ... }}");
    return ClipReader().Read(value, file);
}

std::shared_ptr<Clip> Clip::Read(const std::filesystem::path& file) {
    return Read(Json(ReadFile(file).value_or("")).Root(), file.string());
}

} // namespace engine
