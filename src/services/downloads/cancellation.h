#pragma once

#include "engine/basics/ref.h"
#include "layers.h"

#include <memory>

namespace services {

// Lets a caller stop a load that it has started. Copies share their state.
class Cancellation {
public:
    Cancellation() = default;
    // Is also cancelled when `owner` is destroyed.
    explicit Cancellation(Ref<Object> owner)
        : m_Owner(owner)
        , m_HasOwner(true) {}

    void Cancel() const { *m_IsCancelled = true; }
    bool IsCancelled() const { return *m_IsCancelled || (m_HasOwner && !m_Owner); }

private:
    std::shared_ptr<bool> m_IsCancelled = std::make_shared<bool>(false);
    Ref<Object> m_Owner;
    bool m_HasOwner = false;
};

} // namespace services
