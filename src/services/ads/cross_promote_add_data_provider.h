#pragma once

#include "engine/drawing/sprite.h"
#include "engine/records/fields.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/values/option.h"
#include "services/preferences/stored_value.h"

namespace services {

// One promoted game in the text resource "CrossPromoAdds".
struct CrossPromoteAddInfo {
    std::string Name;        // weights refer to it
    std::string Image, Icon; // paths of pictures
    std::string Title, Url;
    RECORD(NoBase, Name, Image, Icon, Title, Url)
};
struct CrossPromoteAddsInfo {
    std::vector<CrossPromoteAddInfo> Adds;
    RECORD(NoBase, Adds)
};

struct CrossPromoAdWeight {
    std::string Name;
    int32_t Weight = 0; // how many times the game is put into the draw; at least once
    RECORD(NoBase, Name, Weight)
};
struct CrossPromoAdWeights {
    std::vector<CrossPromoAdWeight> Weights;
    RECORD(NoBase, Weights)
};

// A drawn game with its pictures, which are null if they don't exist.
struct CrossPromoteAddData {
    std::string Name;
    Ref<Sprite> Image, Icon;
    std::string Title, Url;
};

// Draws one of the publisher's games at random, by weight. Stands in the first scene.
class CrossPromoteAddDataProvider final : public InstanceSceneBehaviour<CrossPromoteAddDataProvider> {
public:
    CrossPromoteAddDataProvider();
    // Returns the games, each repeated by its weight. Built at the first call and kept for the run.
    const CrossPromoteAddsInfo& AddsInfo();
    // Returns none if there are no games.
    Option<CrossPromoteAddData> GetAddData();
    // Stores a CrossPromoAdWeights document for the next start; ignores an empty text.
    void UpdateAdsWeight(const std::string& weight);

    const IStoredValue<std::string> m_CrossPromoAdWeight; // that document, or an empty text

private:
    std::optional<CrossPromoteAddsInfo> m_AddsInfo;
};

} // namespace services
