/*
 * Applies the alpha that `Fading` computes to a canvas group, and switches the group's object off
 * near 0, which is also what `IsOn` reads.
 */
#include "services/screen/splash_screen.h"

#include "engine/objects/component_class.h"

namespace services {

static constexpr int WaitFrames = 2;
static constexpr float HiddenAlpha = 0.0001f;

void SplashScreen::Fields(FieldList& list) {
    AdvancedSceneBehaviour::Fields(list);
    // The names match the values by position: `_fadeSpeed` in the data is the inherited `m_Speed`.
    list("_canvasGroup, _landscapeOnlyError, _fadeSpeed", {_canvasGroup, _landscapeOnlyError, m_Speed});
}

// Set in the body because `m_Speed` belongs to `Fading`. A full fade takes about 0.67 seconds at
// 1.5.
SplashScreen::SplashScreen() { m_Speed = 1.5f; }

void SplashScreen::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    if (_landscapeOnlyError) _landscapeOnlyError->SetActive(false);
}

void SplashScreen::StartSplash() { SetAlpha(m_Alpha = 1); }
void SplashScreen::FadeInSplash(Action<> action) { Begin(1, WaitFrames, std::move(action)); }
void SplashScreen::FadeOutSplash(Action<> action) { Begin(-1, WaitFrames, std::move(action)); }
bool SplashScreen::IsOn() const { return _canvasGroup->Host().ActiveSelf(); }

void SplashScreen::SetAlpha(float alpha) {
    _canvasGroup->m_Alpha = alpha;
    _canvasGroup->Host().SetActive(alpha > HiddenAlpha);
}

COMPONENTS(SplashScreen)

} // namespace services
