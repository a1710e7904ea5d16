/*
 * Looks up a material's values by name and turns them into the layers to draw. The tables pair
 * names with member pointers, and the getters and setters go through Find, so another name for a
 * field needs just a table row. Layers reads the fields directly and lists its result from bottom
 * to top.
 */
#include "engine/drawing/material.h"

#include "engine/records/data_class.h"

namespace engine {

FIELDS(Material, DataAsset, m_Color, m_MainTex, m_Offset, m_Cutoff, m_Lines, m_IsSkin, m_Body, m_UnderWear,
       m_UnderWearColor, m_MainTex1, m_LowerInFront)

namespace {

template <class T>
struct Named {
    std::string_view name;
    T MaterialValues::*value;
};
constexpr Named<Color> Colors[] = {{"_Color", &MaterialValues::m_Color},
                                   {"_UnderWearColor", &MaterialValues::m_UnderWearColor}};
// "_Cutoff" and "_Alpha" name the same field, so setting one changes the other.
constexpr Named<float> Floats[] = {{"_Cutoff", &MaterialValues::m_Cutoff},
                                   {"_Alpha", &MaterialValues::m_Cutoff},
                                   {"_LowerInFront", &MaterialValues::m_LowerInFront}};
constexpr Named<Ref<Texture>> Textures[] = {{"_MainTex", &MaterialValues::m_MainTex},
                                            {"_MainTex1", &MaterialValues::m_MainTex1},
                                            {"_Body", &MaterialValues::m_Body},
                                            {"_UnderWear", &MaterialValues::m_UnderWear}};

// Returns null if no value has that name.
template <class T, size_t N>
T* Find(const Named<T> (&named)[N], const MaterialValues& material, std::string_view name) {
    auto found = std::ranges::find(named, name, &Named<T>::name);
    // The const_cast lets getters and setters share this function. Getters must keep the result
    // const; setters aren't const themselves, so they may write through it.
    return found == std::end(named) ? nullptr : &(const_cast<MaterialValues&>(material).*found->value);
}

} // namespace

Color Material::GetColor(std::string_view name) const {
    const Color* color = Find(Colors, *this, name);
    return color ? *color : Color();
}
void Material::SetColor(std::string_view name, Color color) {
    if (Color* own = Find(Colors, *this, name)) *own = color;
}
float Material::GetFloat(std::string_view name) const {
    const float* value = Find(Floats, *this, name);
    return value ? *value : 0;
}
void Material::SetFloat(std::string_view name, float value) {
    if (float* own = Find(Floats, *this, name)) *own = value;
}
void Material::SetTexture(std::string_view name, Texture* texture) {
    if (Ref<Texture>* own = Find(Textures, *this, name)) *own = texture;
}

Material* Material::Copy() const {
    auto* copy = new Material;
    // Assigns just the MaterialValues part. A field added there is copied too, but one added to
    // Material itself would need its own line.
    static_cast<MaterialValues&>(*copy) = *this;
    copy->SetName(Name());
    return copy;
}

std::vector<Material::Layer> Material::Layers() const {
    if (!m_IsSkin) return {{m_MainTex.Get(), m_Color}};
    // Clothes keep their own colours and take only the alpha, so that they fade with the skin.
    Color clothes = Color().WithAlpha(m_Color.a);
    // The body is listed even without a texture, as null fills the whole mesh. For the same reason
    // `add` skips null textures, which would cover everything below.
    std::vector<Layer> layers{{m_Body.Get(), m_Color}};
    auto add = [&layers](const Ref<Texture>& texture, Color color) {
        if (texture) layers.push_back({texture.Get(), color});
    };
    // An underwear alpha of 0.8 on a material at 0.5 gives 0.4.
    add(m_UnderWear, m_UnderWearColor.WithAlpha(m_UnderWearColor.a * m_Color.a));
    bool trousersLast = m_LowerInFront > 0.5f;
    // The later layer is on top: at 1, m_MainTex1 comes last and covers m_MainTex; at 0.5 or less
    // it is the reverse.
    add(trousersLast ? m_MainTex : m_MainTex1, clothes);
    add(trousersLast ? m_MainTex1 : m_MainTex, clothes);
    return layers;
}

RECORDS(Material)

} // namespace engine
