#pragma once

#include "engine/core/Event.h"
#include "game/player/net/ServiceClient.h"
#include "game/store/adverts/AdFilm.h"

/// Gets films from their service, and shows them. This build has a small cinema beside the game server in its
/// place, which knows who has watched a film.
class FilmClient : public engine::Component {
public:
    /// A film has come, or has been left before its end and can be watched again.
    engine::Event<> Filled;

    void RequestFilm();
    bool HasFilm() const;
    void ShowFilm();

private:
    void OnFilmEnd(bool isWatched);
    void TellCinema(const ServiceClient::Fields& watched);
    void OnCounted();

    AdFilm _film;
    engine::Text _viewer;       // for whom it came
    bool _isUncounted = false;  // whether the cinema has yet to hear of the film before
};
