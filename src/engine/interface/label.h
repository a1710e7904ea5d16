#pragma once

#include "engine/basics/enum_names.h"
#include "engine/drawing/text_layout.h"
#include "engine/interface/graphic.h"
#include "engine/interface/layout.h"
#include "engine/interface/linked_text.h"

#include <optional>

namespace engine {

enum class TextPlace { Top, Middle, Bottom };
ENUM_NAMES(TextPlace, Top, Middle, Bottom)

// Draws text inside its rectangle. If the object has no rectangle, it adds one of the text's size and doesn't wrap.
class Label final : public Graphic, public ILayoutElement {
public:
    static constexpr int Order = 1000; // steps after components that may change its text

    std::string m_Text; // with link markup; a translating component overwrites it
    float m_Size = 32;  // of an em, in units of the canvas
    TextAlign m_Align = TextAlign::Center;
    TextPlace m_Place = TextPlace::Middle;
    bool m_Wraps = true; // wraps lines at the rectangle's width

    const std::vector<LinkedText::Link>& Links() const;
    // Returns the index of the link under a screen point, or -1.
    int LinkAt(Vector2 pixels) const;

    // Returns the size of the text without wrapping.
    Vector2 NativeSize() const;
    // Returns the height of the text in a rectangle of that width.
    float HeightFor(float width) const;

    void CalculateLayoutInput(Axis axis) override;
    LayoutSize GetLayoutSize(Axis axis) const override;

    void Draw(DrawList& list, const Matrix& place, Color color) const override;
    void CreationStep() override;
    void EnableStep() override { Layout::Mark(Host()); }
    void DisableStep() override { Layout::Mark(Host()); }
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    // The cached layout; rebuilt after a change.
    struct Laid {
        struct Link {
            size_t index;
            Rect area; // on one line
        };
        std::string marked;
        TextStyle style;
        LinkedText text;
        TextLayout layout;
        std::vector<Link> links;

        Laid(const std::string& marked, const TextStyle& style);
        void AddLinks(const TextLayout::Word& word);
    };
    const Laid& Lay() const;
    Vector2 Corner(const TextLayout& layout) const; // upper left, from the pivot

    // The settings that the last layout saw.
    struct Measured {
        std::string text;
        float size;
        bool wraps;
    };

    mutable std::optional<Laid> m_Laid;
    std::optional<Measured> m_Measured;
};

} // namespace engine
