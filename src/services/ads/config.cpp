#include "services/ads/config.h"

#include "engine/data/json.h"
#include "engine/data/resources.h"
#include "library/core/log.h"

#include <algorithm>
#include <cctype>

namespace services {

namespace {

bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b,
                              [](unsigned char x, unsigned char y) { return std::tolower(x) == std::tolower(y); });
}

FormatError Expected(const std::string& what, JsonValue value) {
    return FormatError("expected " + what + (value.Name().empty() ? "" : " for " + std::string(value.Name())));
}

// A JSON object that may have only the given members.
class Members {
public:
    Members(JsonValue object, std::initializer_list<std::string_view> names)
        : m_Object(object) {
        if (!object.Is(JsonKind::Record)) throw Expected("an object", object);
        for (JsonValue member : object)
            if (std::ranges::none_of(names, [&](auto name) { return EqualsIgnoringCase(name, member.Name()); }))
                throw FormatError("unknown member " + std::string(member.Name()));
    }
    JsonValue Optional(std::string_view name) const {
        if (JsonValue exact = m_Object[name]) return exact;
        for (JsonValue member : m_Object)
            if (EqualsIgnoringCase(name, member.Name())) return member;
        return {};
    }
    JsonValue Required(std::string_view name) const {
        if (JsonValue member = Optional(name)) return member;
        throw FormatError("missing member " + std::string(name));
    }

private:
    JsonValue m_Object;
};

std::string ReadText(JsonValue value) {
    if (!value.Is(JsonKind::Text)) throw Expected("a string", value);
    return std::string(value.Text());
}

template <class E>
E ReadEnum(JsonValue value) {
    if (int32_t number = 0; value.Number(number)) return static_cast<E>(number);
    for (const EnumName& member : NamesOf<E>())
        if (EqualsIgnoringCase(member.name, value.Text())) return static_cast<E>(member.value);
    throw Expected("a member of " + ReadableName(typeid(E)), value);
}

Config::Mediation ReadMediation(JsonValue object) {
    JsonValue appKey = Members(object, {"appKey"}).Optional("appKey");
    return {!appKey || appKey.Is(JsonKind::Null) ? "" : ReadText(appKey)};
}

Config::WaterfallSettings ReadWaterfallSettings(JsonValue object) {
    Members members(object, {"maxConcurrentLoadRequests", "loadRequestTimeout", "penaltyDuration", "delayBetweenLoads",
                             "maxFallbackDurationAfterFailedShow"});
    auto read = [&](std::string_view name, int32_t& setting) {
        if (JsonValue value = members.Optional(name); value && !value.Number(setting))
            throw Expected("an integer", value);
    };
    Config::WaterfallSettings settings;
    read("maxConcurrentLoadRequests", settings.maxConcurrentLoadRequests);
    read("loadRequestTimeout", settings.loadRequestTimeout);
    read("penaltyDuration", settings.penaltyDuration);
    read("delayBetweenLoads", settings.delayBetweenLoads);
    read("maxFallbackDurationAfterFailedShow", settings.maxFallbackDurationAfterFailedShow);
    return settings;
}

std::vector<Config::AdUnit> ReadUnits(JsonValue list) {
    if (!list.Is(JsonKind::List)) throw Expected("an array", list);
    std::vector<Config::AdUnit> units;
    for (JsonValue item : list) {
        Members unit(item, {"adNetwork", "adType", "adUnitId"});
        units.push_back({ReadEnum<AdNetworkType>(unit.Required("adNetwork")), ReadEnum<AdType>(unit.Required("adType")),
                         ReadText(unit.Required("adUnitId"))});
    }
    return units;
}

Config ReadConfig(const std::string& jsonText) {
    Json json(jsonText);
    Members root(json.Root(), {"mediation", "waterfallSettings", "pullRewardedAds", "pushAds", "DebugJsonText"});
    ReadText(root.Required("DebugJsonText")); // required, although its value is replaced
    Config config;
    config.mediation = ReadMediation(root.Required("mediation"));
    config.waterfallSettings = ReadWaterfallSettings(root.Required("waterfallSettings"));
    config.pullRewardedAds = ReadUnits(root.Required("pullRewardedAds"));
    config.pushAds = ReadUnits(root.Required("pushAds"));
    config.DebugJsonText = jsonText;
    return config;
}

} // namespace

Option<Config> Config::Parse(const std::string& jsonText) {
    try {
        Config config = ReadConfig(jsonText);
        if (!config.pullRewardedAds.empty()) return Some::a(std::move(config));
        Log::Error("Rewarded ads configuration arrays can not be empty!");
    } catch (const FormatError& error) {
        Log::Error(std::string("Exception while parsing config: ") + error.what() + ". Json: " + jsonText);
    }
    return None::_;
}

Option<std::string> AdsManagerConfigResource::resource() {
    auto text = Resources::LoadText("Builder-Generated/AdsManager");
    return text ? Some::a(*text) : None::_;
}

} // namespace services
