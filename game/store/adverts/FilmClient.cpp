#include "game/store/adverts/FilmClient.h"

#include "game/common/Identifys.h"
#include "game/common/Invoker.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/player/GameWatchdog.h"
#include "game/settings/UIDataUtils.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void FilmClient::RequestFilm() {
    _viewer = Identifys::PublicId();
    Ask("films/next", _viewer, {}, {this, [this](const Json& answer) {
                                        _film = ReadRecord<AdFilm>(answer);
                                        if (HasFilm()) Filled.Invoke();
                                    }});
}

bool FilmClient::HasFilm() const { return !_film.id.IsEmpty() && _viewer == Identifys::PublicId(); }

void FilmClient::ShowFilm() {
    const Callable<void(bool)> onEnd{this, &FilmClient::OnFilmEnd};
    PageMgr::ShowPopPage("PopPage_AdFilm",
                         {{"plane", _film.plane}, {"seconds", _film.seconds}, {"onEnd", onEnd}});
}

void FilmClient::OnFilmEnd(bool isWatched) {
    if (!isWatched) return Filled.Invoke();
    TellCinema(_viewer, std::exchange(_film, {}).id);
}

/// Tries until the cinema knows, for the player has earned his diamonds.
void FilmClient::TellCinema(const Text& viewer, const Text& filmId) {
    const auto tryAgain = [=, this] { TellCinema(viewer, filmId); };
    Ask("films/watched", viewer, {{"film", filmId}},
        {this, [this, tryAgain](const Json& answer) {
             if (!answer.IsNull()) return OnCounted();
             KTools::Invoker::InstAC()->InvokeDelayRealTime({this, tryAgain}, 5);
         }});
}

void FilmClient::OnCounted() {
    GameWatchdog::PutEvent_RequestUpdateUserProfile();
    const int diamonds = CfgDataCollection::GetMiscCfgData().VideoAdReward;
    TipsMar::Create(LanguageManager::GetValue("ReceiveDiamond", diamonds), UIDataUtils::GREEN_TXT_COLOR);
    RequestFilm();
}
