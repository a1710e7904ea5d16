#pragma once

#include "library/core/validation.h"
#include "services/promotion/more_apps_icon.h"

// The remote configuration chooses one of three variants of two icons on the intro. Each installation reports the first
// variant that it saw. `App` activates the replacers once it has waited for the configuration.
namespace game {

// Stands on the parents' icon, and activates the variant's picture.
class GrownUpsIconABTest final : public Component, public ICustomValidationServices {
public:
    void FirstFrameStep() override;
    std::vector<ValidationError> Validate() const override;
    void Fields(FieldList&) override;

private:
    Refs<SceneObject> icons; // A, B, C
};

// Replaces the services' parents' icon by its own template, for the variants B and C.
class GrownUpsIconReplacer final : public Component {
public:
    void FirstFrameStep() override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> grownUpsIconPrefab;
};

// A more-apps icon with pictures of its own for the variants B and C. A shows the downloaded one.
class MoreAppsIconABTest final : public MoreAppsIcon {
public:
    void Fields(FieldList&) override;

private:
    void Setup() override;

    Ref<Sprite> iconTypeB, iconTypeC;
};

// Replaces the services' more-apps icon by its own template, for the variants B and C.
class MoreAppsIconReplacer final : public Component {
public:
    void FirstFrameStep() override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> moreAppsIconPrefab;
};

} // namespace game
