/*
 * Holds one film at a time for the player who asked for it, from the request through the showing
 * to the report that it was watched. A film left early stays and is announced again, while a
 * watched one is taken out and reported until an answer comes. The reward message and the next
 * request follow only when that answer says it was counted.
 */
#include "game/store/adverts/FilmClient.h"

#include "game/common/Identifys.h"
#include "game/common/Invoker.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/display/UIDataUtils.h"
#include "game/player/GameWatchdog.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

/// The cinema forgets a film when it gives the next one, so the one that has been watched is counted first.
void FilmClient::RequestFilm() {
    if (_isUncounted) return;
    const Text viewer = Identifys::PublicId();
    ServiceClient::Ask(*this, "films/next", {{"player", viewer}}, {this, [this, viewer](const Json& answer) {
                                                                       _film = ReadRecord<AdFilm>(answer);
                                                                       _viewer = viewer;
                                                                       // Stays silent when the answer brings no film, or
                                                                       // when another player has logged in since the
                                                                       // question was asked.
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
    _isUncounted = true;
    // Taking the film out makes HasFilm false at once, so it can't be shown again while the report
    // is under way. The report names the player for whom the film came.
    TellCinema({{"player", _viewer}, {"film", std::exchange(_film, {}).id}});
}

/// Tries until the cinema knows, for the player has earned his diamonds.
void FilmClient::TellCinema(const ServiceClient::Fields& watched) {
    // Holds its own copy of the fields, so each try reports the same film and player.
    const auto tryAgain = [this, watched] { TellCinema(watched); };
    ServiceClient::Ask(*this, "films/watched", watched,
                       {this, [this, tryAgain](const Json& answer) {
                            // This has to be settled before OnCounted, whose RequestFilm would
                            // otherwise return without asking.
                            _isUncounted = answer.IsNull();
                            if (_isUncounted)
                                KTools::Invoker::InstAC()->InvokeDelayRealTime({this, tryAgain}, 5);
                            if (answer.Contains("counted")) OnCounted();
                        }});
}

void FilmClient::OnCounted() {
    // Nothing is added to the balance here: a fresh profile is requested, and the configured
    // reward only fills the message.
    GameWatchdog::PutEvent_RequestUpdateUserProfile();
    const int diamonds = CfgDataCollection::GetMiscCfgData().VideoAdReward;
    TipsMar::Create(LanguageManager::GetValue("ReceiveDiamond", diamonds), UIDataUtils::GREEN_TXT_COLOR);
    RequestFilm();
}
