#pragma once

#include <functional>

#include "engine/Engine.h"
#include "engine/data/DateTime.h"
#include "engine/scene/SceneObject.h"
#include "localserver/GameServer.h"

/// The whole game without a window, with a server of its own that has the same clock. The player can do
/// nothing but touch the screen.
class Newcomer : public engine::Shared {
public:
    /// The hour at which he begins; by default on a Monday between two festivals.
    static constexpr int FirstHour = 8;
    inline static const engine::DateTime FirstDay{2027, 2, 1};
    /// That hour on the device's clock.
    static int64_t BeginningOn(const engine::DateTime& firstDay);

    /// Starts the game, up to the hangar, or only to its first page. That leads a new player into his first
    /// flight. The minutes since the installation are more than 0 when the game was started before.
    enum class Beginning { Hangar, FirstFlight };
    explicit Newcomer(Beginning beginning = Beginning::Hangar, double minute = 0,
                      const engine::DateTime& firstDay = FirstDay);

    /// Chooses who flies from now on: a component that touches the screen.
    template <class Pilot>
    Pilot* LetFly() {
        if (_pilot) _pilot->Destroy();
        _pilot = engine::SceneObject::Create("Pilot");
        _pilot->KeepAcrossScenes();
        return _pilot->Add<Pilot>();
    }

    /// Minutes since the installation.
    double Minutes() const;
    void Wait(float seconds);
    /// Lets so many minutes pass in one frame. Don't call it while the server is asked, since that would
    /// fail.
    void Rest(double minutes);
    /// Puts the device away, so that the game stores everything.
    void PutAway();
    /// Starts the game again at this minute, as after the player has put the device away.
    void ComeBack(double minute);
    /// Waits for a condition, and touches whatever leads on meanwhile: stories, results, new levels, chests,
    /// each of which may take a minute. It is an error when that takes too long.
    void WaitFor(const std::string& what, const std::function<bool()>& isThere, float minutes = 3);
    /// Reads what has opened by itself, and takes what it gives. He waits for answers that the game waits
    /// for.
    void ReadNews();
    /// Does something on a page that he otherwise closes as soon as it opens.
    void Visit(const std::string& page, const std::function<void()>& errand);

    /// Presses a button on a page. It is found by its name or text, or by that of a sign on it, such as
    /// "Ready" on a card. False when none is visible now.
    bool Press(std::string_view page, std::string_view button);
    /// Presses a button again before he sees what the first tap has changed.
    bool PressTwice(std::string_view page, std::string_view button);
    /// Presses a button until the next page opens, since the game may ignore taps for a moment.
    void GoTo(std::string_view next, std::string_view page, std::string_view button);
    /// Presses a button until its page has closed, if it is open.
    void Leave(std::string_view page, std::string_view button);
    /// Presses an item of a list, or a part of it, if it is shown there. The first one is 0.
    bool PressItem(std::string_view page, std::string_view list, ptrdiff_t index, std::string_view part = {});
    bool PressItem(const engine::SceneObject& list, ptrdiff_t index, std::string_view part = {});
    void Press(const engine::SceneObject& button);
    void PressKey(const engine::Text& key);
    /// Writes into a field of a page that is open.
    void Write(std::string_view page, std::string_view field, const engine::Text& text);
    /// Presses a building on the world map. If it lies at the edge, he moves the map first.
    void PressOnMap(const engine::SceneObject& building);

    /// Replaces what the device knows of his goods by what the server knows. It is an error when that
    /// differs.
    void CheckGoods();

    /// Whether he flies, or watches others after his last plane.
    static bool IsInBattle();
    /// Whether a badge on the button hints at something behind it.
    static bool HasBadge(std::string_view page, std::string_view button);
    static engine::Vector2 ScreenSize();
    static engine::Vector2 PlaceOf(const engine::SceneObject& element);
    /// The margin is a part of the screen.
    static bool IsOnScreen(const engine::Vector2& place, float margin = 0);
    /// The names of all pages that are open.
    static std::string ShownPages();

protected:
    /// Runs a frame of this duration.
    void Run(float seconds);
    /// Other threads load scenes and send requests. The game's clock waits until they have done so, but not
    /// for an answer that comes late.
    virtual void AwaitOthers();
    /// By how many seconds the next answer of the server is late.
    virtual float Lateness() { return 0; }
    static bool IsServerAsked();
    void Serve() { _http.Serve(0.001f); }
    virtual HttpServer::Answer Answer(const HttpServer::Request& request) { return _server.Handle(request); }

private:
    /// Runs a frame, and returns its duration.
    float Step();
    /// Closes a page that only has to be read. False when there is none.
    bool GoOn();
    /// Drags the list that has this element until it is well on the screen.
    void ScrollTo(const engine::SceneObject& element);
    void Tap(const engine::Vector2& place);
    void Drag(const engine::Vector2& from, const engine::Vector2& to);

    engine::Engine _engine;
    GameServer _server;
    HttpServer _http;
    int64_t _start;
    bool _isAsked = false;
    double _answerTime = 0;
    engine::Ref<engine::SceneObject> _pilot;
    std::vector<std::string> _visited;  // pages that he is visiting, one over the other
};
