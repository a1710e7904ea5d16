/*
 * Builds a menu button that can slide inside a layout group. The group moves only the holder, the
 * tween moves only the button within it, and `showRx` sets the tween's direction. The tween, the
 * subscription and the click action are all tied to the tracker of `servicesTransform`, not to the
 * button.
 */
#include "services/menu/main_menu_buttons.h"

#include "engine/interface/rectangle.h"
#include "engine/objects/world.h"
#include "library/interface/layouts/layout_size_passthrough.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "library/reactive/subscribe.h"
#include "library/tweens/tween_manager.h"
#include "library/tweens/tweener.h"

namespace services::MainMenuButtons {

namespace {

constexpr float HiddenDistance = 400; // canvas units
constexpr float SlideSeconds = 1;

} // namespace

// The group places a holder, so that it doesn't undo the sliding.
UIButton& SetupMainMenuUiElement(SceneObject& parent, const UIButton& buttonTemplate, Action<> onClick,
                                 const IRxVal<bool>& showRx, float hideDirectionY, SceneObject& servicesTransform) {
    ITracker& tracker = AsDisposableTracker(servicesTransform);
    SceneObject& holder = World::Create(buttonTemplate.Host().Name() + " parent (created)", &parent);
    holder.Add<Rectangle>();
    holder.Add<LayoutSizePassthrough>();

    UIButton& button = World::Copy(buttonTemplate, &holder);
    auto& rectangle = button.Host().GetOrAdd<Rectangle>();
    // Anchors at opposite corners and no size delta make the button exactly as large as its
    // holder.
    rectangle.SetAnchorMin({0, 0});
    rectangle.SetAnchorMax({1, 1});
    rectangle.SetSizeDelta({});

    // A direction of 1 gives {0, 400}, above the holder, and -1 gives {0, -400}, below it. The
    // slide ends at zero.
    Vector2 hidden{0, hideDirectionY * HiddenDistance};
    auto slide =
        TweenManagerExts::managed(Tweener<>::tweenAnchoredPosition(&rectangle, hidden, {}, Eases::linear, SlideSeconds),
                                  tracker, TweenManager::Loop::single, TweenTime::OnUpdate, 0);
    // Puts the button at its hidden end before `showRx` can start the slide.
    slide->stopAndResetToStart();
    Subscribe(showRx, tracker, [slide](bool show) { slide->resume(show); });
    button.Apply(UIButton::Data(onClick), tracker);
    return button;
}

} // namespace services::MainMenuButtons
