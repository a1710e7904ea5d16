#include "services/reset/reset_dialog.h"

#include "engine/data/resources.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "services/reset/clean_dialog.h"

namespace services {

void ResetDialog::ShowDialog(Action<> accept, Action<> cancel) {
    if (auto* before = m_Object ? m_Object->Get<CleanDialog>() : nullptr) before->Enable(false);
    World::Destroy(m_Object);
    auto dialog = Resources::LoadTemplate("CleanDialog");
    if (!dialog) dialog = Resources::LoadTemplate("CleanDialogDefault");
    m_Object = &World::Copy(*dialog, Host().Parent());
    auto* shown = m_Object->Get<CleanDialog>();
    shown->SetActions(std::move(accept), std::move(cancel));
    shown->Enable(true);
}

COMPONENTS(ResetDialog)

} // namespace services
