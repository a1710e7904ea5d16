#pragma once

#include "engine/data/data_asset.h"
#include "engine/drawing/texture.h"

#include <string_view>
#include <vector>

namespace engine {

struct MaterialValues {
    Color m_Color;          // "_Color"
    Ref<Texture> m_MainTex; // "_MainTex"
    Vector2 m_Offset;       // of the main texture; 1 is its whole width or height, and it repeats
    float m_Cutoff = 1;     // "_Cutoff" or "_Alpha": how much of a sprite shows, as if it were being written
    int m_Lines = 1;        // how many lines of writing the sprite has

    // The skin of a character: its colour in the shape of the body, underwear, and over it two pieces of clothing.
    bool m_IsSkin = false;
    Ref<Texture> m_Body;      // "_Body": white where skin is; null is the whole mesh
    Ref<Texture> m_UnderWear; // "_UnderWear": white where underwear is
    Color m_UnderWearColor;   // "_UnderWearColor"
    Ref<Texture> m_MainTex1;  // "_MainTex1": the trousers; "_MainTex" is the shirt
    float m_LowerInFront = 0; // "_LowerInFront": 1 puts the trousers over the shirt
};

// Describes how a shape is filled. Loaded from `content/data` or created in code; renderers can share one. Its values
// are also accessible by the names that data and messages use.
class Material final : public DataAsset, public MaterialValues {
public:
    // An unknown name reads as white or 0, and setting it does nothing.
    Color GetColor(std::string_view name) const;
    void SetColor(std::string_view name, Color color);
    float GetFloat(std::string_view name) const;
    void SetFloat(std::string_view name, float value);
    void SetTexture(std::string_view name, Texture* texture);

    // Returns a copy, which the caller must destroy.
    Material* Copy() const;

    // One of the layers that are drawn on top of each other.
    struct Layer {
        const Texture* texture;
        Color color;
    };
    std::vector<Layer> Layers() const;
    void Fields(FieldList&) override;
};

} // namespace engine
