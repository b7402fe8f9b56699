/*
 * Limits how many films a player is shown on one day of the server, and leaves getting and showing
 * them to the FilmClient. Showing and requesting both stop at the limit, and the client's Filled
 * event is passed on as OnAdAvailabilityChange.
 */
#include "game/store/adverts/AdColonyAdImpl.h"

#include "game/player/LocalUserProfile.h"
#include "game/player/TimeManager.h"
#include "game/store/adverts/AdParams.h"
#include "game/store/adverts/FilmClient.h"

using namespace engine;

void AdColonyAdImpl::OnCreated() {
    _films = Object()->Need<FilmClient>();
    _films->Filled.Add({this, &AdColonyAdImpl::OnFilmCame});
}

void AdColonyAdImpl::PlayAd() {
    if (!IsAdAvailable()) return;
    ViewAdShowRecord record = ShowRecord();
    // Counted and saved before the film starts, so a film that is left early uses up one of the
    // day's showings too.
    ++record.Count;
    LocalUserProfile::Inst()->SetVungleShowRecord(WriteRecord(record).Write());
    LocalUserProfile::Inst()->Save();
    _films->ShowFilm();
}

bool AdColonyAdImpl::IsAdAvailable() const { return !ShowCountOverflow() && _films->HasFilm(); }

void AdColonyAdImpl::RequestAd() {
    if (!ShowCountOverflow()) _films->RequestFilm();
}

bool AdColonyAdImpl::ShowCountOverflow() const {
    // With a limit of 10, a count of 9 still lets the tenth film through, and 10 stops the next.
    return ShowRecord().Count >= AdParams::GetParams().ShowCountPerDay;
}

ViewAdShowRecord AdColonyAdImpl::ShowRecord() {
    const Text today = TimeManager::InstAC()->ServerDateTimeAtServerTimeZoom().ToText("yyyy-MM-dd");
    const auto stored = Json::Parse(LocalUserProfile::Inst()->VungleShowRecord());
    const auto record = ReadRecord<ViewAdShowRecord>(stored.value_or(Json()));
    return record.Date == today ? record : ViewAdShowRecord{today};
}
