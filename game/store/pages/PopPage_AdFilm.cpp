/*
 * Renders a live scene into a texture for a given number of seconds and reports whether the player
 * stayed to the end. The end of the countdown or the player's choice to leave hides the page.
 * OnDismiss then reports the result, and OnFinishDismiss removes the scene.
 */
#include "game/store/pages/PopPage_AdFilm.h"

#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/scene/Instantiate.h"
#include "game/battle/scenery/CirclingFlight.h"
#include "game/battle/scenery/FilmView.h"
#include "game/common/LanguageManager.h"
#include "game/common/assets/Loader.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneCodeMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/planes/PlaneMaterialLoader.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

void PopPage_AdFilm::OnBringIn() {
    const auto film = Param.As<Params>();
    _onEnd = film.onEnd;
    _isWatched = _isAsked = false;
    PlaneName = LocalizeUtils::GetPlaneFullName(film.plane);
    PlaneIntro = LocalizeUtils::GetPlaneIntro(film.plane);
    MakeFilm(film.plane);
    StartRoutine(CountDown(film.seconds));
}

/// Lets the plane fly over the sea before the hangar, far enough away that nobody sees it from there.
void PopPage_AdFilm::MakeFilm(const Text& plane) {
    _film = Instantiate(flight->root, nullptr);
    const PlaneCodeMgr& looks = *PlaneCodeMgr::Inst();
    const Text name = looks.GetPlaneName(plane);
    const auto made = Loader::OtherPlaneTemplateLoader(looks.GetPlaneTemplateName(name));
    SceneObject* model = Instantiate(made->root, _film);
    model->Need<PlaneMaterialLoader>()->Load(name, true);
    auto* way = model->Add<CirclingFlight>();
    way->middle = _film->Position();
    way->radius = 700;
    auto* camera = _film->GetInChildren<Camera>();
    camera->Object()->Need<FilmView>()->plane = model;
    // The camera draws into a texture as large as the screen instead of onto the screen itself,
    // and the page shows that texture.
    camera->target = Make<RenderTarget>(Screen::Width(), Screen::Height());
    screen->SetTexture(camera->target);
}

Routine PopPage_AdFilm::CountDown(int seconds) {
    // Used only in the text; this page itself pays nothing out.
    const int diamonds = CfgDataCollection::GetMiscCfgData().VideoAdReward;
    while (seconds > 0) {
        LeftTime = LanguageManager::GetValue("FilmTime", diamonds, seconds);
        co_await RealSeconds(1);
        // The loop keeps waking while the player is being asked, but doesn't count: with 3 seconds
        // left, 3 remain however long he thinks.
        if (!_isAsked) --seconds;
    }
    // Must be set before the page hides, because OnDismiss passes it on. A film of 0 seconds
    // counts as watched at once.
    _isWatched = true;
    HideOnceShown();
}

void PopPage_AdFilm::OnTapClose() {
    // Cleared only if he goes on watching. If he leaves, the count stays stopped, so the film
    // can't count as watched while the page fades. The dialog can't be cancelled, so he has to
    // choose one of the two.
    _isAsked = true;
    UGUIDialogPage::Show(
        "LeaveFilm", "LeaveFilmMsg", "", {"GoOnWatching", {this, [this] { _isAsked = false; }}},
        {"LeaveFilm", {this, [this] { Hide(); }}}, {.closeVisible = false, .cancelable = false});
}

// Empties _onEnd before calling it, so the callback runs once and may already open the page again
// with a new one.
void PopPage_AdFilm::OnDismiss() { std::exchange(_onEnd, {})(_isWatched); }

/// Until then the film goes on while the page fades.
void PopPage_AdFilm::OnFinishDismiss() {
    screen->SetTexture(nullptr);
    _film->Destroy();
}
