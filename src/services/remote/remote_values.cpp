#include "services/remote/remote_values.h"

#include "library/core/log.h"
#include "library/values/impossible_case.h"

namespace services {

static RemoteSettings::Value ValueOf(const RemoteConfigData::KeyAndValue& entry) {
    switch (entry.Type) {
    case RemoteConfigData::ValueType::Bool: return entry.BoolValue;
    case RemoteConfigData::ValueType::Long: return entry.LongValue;
    case RemoteConfigData::ValueType::String: return entry.StringValue;
    }
    throw ImpossibleCaseError(entry.Type);
}

LocalConfigValues::LocalConfigValues(const RemoteConfigData& configData) {
    for (const RemoteConfigData::KeyAndValue& entry : configData.m_Data)
        if (!values.Add(entry.Key, ValueOf(entry))) throw ArgumentError(entry.Key + " is a duplicate key");
}

LocalConfigValues LocalConfigValues::LoadDefaultConfig() {
    try {
        return LocalConfigValues(RemoteConfigData::LoadDefaultConfig());
    } catch (...) {
        Log::Exception(std::current_exception());
        throw;
    }
}

// Returns an empty option for an unknown key, or a value that can't be read as that type.
template <class Read>
static auto ReadFetched(const std::string& key, Read read) {
    using Found = Option<std::decay_t<std::invoke_result_t<Read, const RemoteSettings::Found&>>>;
    try {
        RemoteSettings::Found found = RemoteSettings::Get(key);
        return found.source == RemoteSettings::Source::Missing ? Found() : Found::Some(std::invoke(read, found));
    } catch (...) {
        return Found();
    }
}

Option<std::string> RemoteFetched::GetString(const std::string& key) const {
    return ReadFetched(key, &RemoteSettings::Found::Text);
}
Option<bool> RemoteFetched::GetBool(const std::string& key) const {
    return ReadFetched(key, &RemoteSettings::Found::Bool);
}
Option<int64_t> RemoteFetched::GetLong(const std::string& key) const {
    return ReadFetched(key, &RemoteSettings::Found::Long);
}

} // namespace services
