#include "localserver/platform/TestCinema.h"

#include "game/config/PlaneEtcInfoMgr.h"
#include "game/store/adverts/AdParams.h"
#include "localserver/Now.h"
#include "localserver/league/Season.h"
#include "localserver/platform/ServiceAccount.h"

using namespace engine;

struct TestCinema::Viewer {
    AdFilm film;  // that he has got last, and not watched yet
    double gotAt = 0;
    int watched = 0;
    Text counted = "";  // the film that he watched last
    Text day = "";      // on which he watched the last ones
    int watchedThen = 0;

    void Fields(RecordFields& record) {
        record("film", film)("gotAt", gotAt)("watched", watched)("counted", counted)("day", day)(
            "watchedThen", watchedThen);
    }
};

namespace {

constexpr int Length = 15;  // of a film, in seconds

Text Today() { return Season::ClockAt(Now()).ToText("yyyy-MM-dd"); }

}  // namespace

HttpServer::Answer TestCinema::Handle(const HttpServer::Request& request) const {
    const std::string_view question = std::string_view(request.path).substr(Path.size());
    ServiceAccount<Viewer> viewer(_folder, request.Field("player"));
    Json answer;
    if (question == "next")
        answer = NextFilm(*viewer);
    else if (question == "watched")
        answer = Watched(*viewer, request.Field("film"));
    else
        return {"nothing is here", 404};
    viewer.Save();
    return {answer.Write()};
}

Json TestCinema::NextFilm(Viewer& viewer) {
    if (viewer.day == Today() && viewer.watchedThen >= AdParams::GetParams().ShowCountPerDay)
        return Json::Object();
    const auto planes = PlaneEtcInfoMgr::Inst()->GetPlaneList();
    // Each film follows the one before in the catalogue.
    const size_t next = static_cast<size_t>(viewer.watched) % planes.size();
    viewer.film = {Identifys::NewUuid(), planes[next], Length};
    viewer.gotAt = Now();
    return WriteRecord(viewer.film);
}

/// Counts the film, unless he can't have seen all of it. It counts once, however often the game asks because
/// an answer got lost.
Json TestCinema::Watched(Viewer& viewer, const Text& filmId) {
    const Json yes = Json::Object{{"counted", true}}, no = Json::Object();
    if (filmId.IsEmpty()) return no;
    if (filmId == viewer.counted) return yes;
    if (filmId != viewer.film.id || Now() < viewer.gotAt + viewer.film.seconds) return no;
    viewer.counted = filmId;
    viewer.film = {};
    ++viewer.watched;
    viewer.watchedThen = viewer.day == Today() ? viewer.watchedThen + 1 : 1;
    viewer.day = Today();
    return yes;
}

int TestCinema::WatchedBy(const Text& player) const {
    return ServiceAccount<Viewer>(_folder, player)->watched;
}
