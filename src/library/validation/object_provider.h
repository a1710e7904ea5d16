#pragma once

#include "library/core/serialized_values.h"
#include "library/values/option.h"
#include "library/values/text.h"

#include <any>
#include <typeindex>
#include <vector>

namespace library::Validation {

struct ICustomValidationObjectProvider {
    // A value to validate that isn't in a field, with a text that tells where it comes from.
    class Entry {
    public:
        struct BundleAssetRef {
            std::string bundle;
            std::vector<std::string> assets;

            bool operator==(const BundleAssetRef&) const = default;
            std::string ToString() const {
                std::string text = "(" + bundle;
                for (const std::string& asset : assets) text += ", " + asset;
                return text + ")";
            }
        };

        template <class T>
        static Entry A(T value, std::string context, Option<BundleAssetRef> isFromBundleAssetRef = None::_) {
            Entry entry;
            entry.obj = std::move(value);
            entry.context = std::move(context);
            entry.isFromBundleAssetRef = std::move(isFromBundleAssetRef);
            entry.m_Equal = [](const std::any& a, const std::any& b) {
                return std::any_cast<const T&>(a) == std::any_cast<const T&>(b);
            };
            entry.m_Text = [](const std::any& a) {
                return "obj: " + ToText(std::any_cast<const T&>(a)) + ", type: " + std::string(ShortName<T>());
            };
            return entry;
        }

        std::any obj;
        std::string context;
        Option<BundleAssetRef> isFromBundleAssetRef;

        std::type_index type() const { return obj.type(); }
        bool operator==(const Entry& other) const {
            return type() == other.type() && m_Equal(obj, other.obj) && context == other.context &&
                   isFromBundleAssetRef == other.isFromBundleAssetRef;
        }
        std::string ToString() const {
            return "Entry(" + m_Text(obj) + ", context: " + context +
                   ", isFromBundleAssetRef: " + ToText(isFromBundleAssetRef) + ")";
        }

    private:
        Entry() = default;
        bool (*m_Equal)(const std::any&, const std::any&) = nullptr;
        std::string (*m_Text)(const std::any&) = nullptr;
    };
};

} // namespace library::Validation
