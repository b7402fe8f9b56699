#pragma once

#include <functional>

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "localserver/GameServer.h"

/// The whole game without a window, with a server of its own that lives by the same clock, and in it somebody
/// who does nothing but touch the screen.
class Newcomer : public engine::Shared {
public:
    /// Of a Monday.
    static constexpr int FirstHour = 8;

    /// A new installation, up to the hangar.
    Newcomer();

    /// Since the installation.
    double Minutes() const;
    void Wait(float seconds);
    /// The same in one frame. Not while the server is asked: that would be a time-out.
    void Rest(double minutes);
    /// He has put the device away, which threw the game out meanwhile, and logs in again at that minute.
    void ComeBack(double minute);
    /// Touches whatever leads on meanwhile: stories, results, new levels. An error when it does not come.
    void WaitFor(const std::string& what, const std::function<bool()>& isThere, float minutes = 1);

    /// By its name or text, or that of a sign that it wears, as "Ready" on a card. False when none is seen
    /// now.
    bool Press(std::string_view page, std::string_view button);
    /// Presses it until the next page comes: for a moment the game may keep his fingers off.
    void GoTo(std::string_view next, std::string_view page, std::string_view button);
    /// The same until the page has gone, if it is there.
    void Leave(std::string_view page, std::string_view button);
    /// One of a list, from 0.
    void PressItem(std::string_view page, std::string_view list, ptrdiff_t index);
    void Press(const engine::SceneObject& button);
    /// What stands on the world map. He moves the map when it lies at the edge.
    void PressOnMap(const engine::SceneObject& building);

private:
    /// Says how long it was.
    float Step();
    /// False when there is nothing that only has to be read.
    bool GoOn();
    void Tap(const engine::Vector2& place);
    void Drag(const engine::Vector2& from, const engine::Vector2& to);

    engine::Engine _engine;
    GameServer _server;
    HttpServer _http;
    int64_t _start;
};
