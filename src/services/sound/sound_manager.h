/*
 * Ties string keys to sounds. An entry from data carries its key with a clip or a file name, and a
 * key can also be formed from an enum value. The manager joins these entries with the catalogues'
 * clips, and makes an audio element from a key, a destination and parameters.
 */
#pragma once

#include "engine/records/fields.h"
#include "engine/sound/sound_clip.h"
#include "services/sound/audio_element.h"
#include "services/sound/category_manager.h"

#include <map>

namespace services {

// Its only key is "NullSounds_Null", as FormatEnumName forms it.
enum class NullSounds : int32_t { Null };
ENUM_NAMES(NullSounds, Null)

class CustomSound final : public CategoryManagerEntity {
public:
    // The whole key, such as "PickSounds_Wood", not just the value's name.
    std::string m_SoundEnum;
    Ref<SoundClip> m_AudioClip; // if null, the clip is loaded from its file
    std::string m_FileName;
    // Stored with the entry, but not used when a key is looked up.
    std::string m_FileId;

    std::string GetName() const override { return m_SoundEnum; }
    std::string GetFileName() const override { return m_FileName; }
    Ref<Object> GetObject() const override { return m_AudioClip; }
    RECORD(NoBase, m_SoundEnum, m_AudioClip, m_FileName, m_FileId)
};

class SoundType final : public CategoryManagerType {
public:
    std::string m_SoundEnum;

    SoundType() = default;
    // Not explicit, so a string can be passed where a SoundType is expected; the same goes for an
    // enum value below.
    SoundType(std::string key)
        : m_SoundEnum(std::move(key)) {}
    // Without the restriction to enums, a string literal would match this constructor better than
    // the one for strings.
    template <class E, class = std::enable_if_t<std::is_enum_v<E>>>
    SoundType(E value)
        : m_SoundEnum(FormatEnumName(value)) {}
    void SetValue(std::string name) override { m_SoundEnum = std::move(name); }
    std::string GetValue() const override { return m_SoundEnum; }
    RECORD(NoBase, m_SoundEnum)
};

// Plays sounds by key.
class SoundManager : public CategoryManagerBase<SoundManager, CustomSound> {
public:
    // Returns the clip that a catalogue lists under the name, else that of the template "Audio/NAME", else null.
    Ref<Object> LoadObject(const std::string& fileName) override;
    virtual std::shared_ptr<AudioElement> CreateAudioElement(const std::string& key, Ref<SceneObject> destination,
                                                             std::vector<AudioParameterPtr> parameters = {});
    Ref<SoundClip> GetAudioClip(const std::string& key);
    Ref<SceneObject> GetAudioResourceTemplate() const { return m_AudioResourceTemplate; }
    void Fields(FieldList&) override;

protected:
    void AddEntries() override;

private:
    // LoadObject also looks up an entry's file name here, so that name may be a catalogue key.
    std::map<std::string, std::string> m_ClipPaths; // by key
    std::vector<CustomSound> m_NullSounds;
    Ref<SceneObject> m_AudioResourceTemplate;
    Ref<AudioController> m_AudioControllerTemplate;
};

} // namespace services
