#pragma once

#include "game/store/adverts/AdFilm.h"
#include "localserver/HttpServer.h"

/// Stands in for a service that pays players for watching films: its films show our own planes, and the game
/// server pays. It knows how many films each player has watched, and how many of them today.
class TestCinema {
public:
    static constexpr std::string_view Path = "/films/";

    /// Its files are in a folder beside the players' files.
    explicit TestCinema(const std::string& playersFolder) : _folder(playersFolder + "/films") {}

    HttpServer::Answer Handle(const HttpServer::Request& request) const;

    /// How many films the player has ever watched to their end. He is known by his public id.
    int WatchedBy(const engine::Text& player) const;

private:
    struct Viewer;

    /// A film that he hasn't seen lately; none when he has watched enough for a day.
    static engine::Json NextFilm(Viewer& viewer);
    static engine::Json Watched(Viewer& viewer, const engine::Text& filmId);

    std::string _folder;
};
