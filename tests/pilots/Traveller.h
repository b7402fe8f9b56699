#pragma once

#include "tests/pilots/Diary.h"
#include "tests/pilots/Dues.h"
#include "tests/pilots/RandomPlayer.h"

/// A player who is often away: he leaves whatever is open, for an hour or for a month. What he has earned,
/// paid or been promised has to be there when he is back, or to come, and only once.
class Traveller : public RandomPlayer {
public:
    explicit Traveller(uint32_t seed);
    void Play(double minutes) override;

protected:
    float DrawLateness() override { return random.Range(0.4f, 3.0f); }
    /// He doesn't tap what another page covers.
    bool Sees(const engine::SceneObject& control) const override;
    HttpServer::Answer Answer(const HttpServer::Request& request) override;

private:
    // What he does while he is here.
    void Earn();
    void FightOthers();
    void HearNews();
    void VisitMap();
    void VisitEvents();
    void Spend();
    /// Opens pages and dialogs, and leaves them so.
    void OpenSomething();

    // How he is away until a minute.
    void LeaveOpen(double until);
    void Sleep(double until);
    void Close(double until);
    void HaveWrongDate(double until);
    void LoseServer(double until);
    void StandStill(double until);
    /// When he comes back.
    double DrawReturn();

    /// Nothing of what he had or could take may be gone.
    void Compare(const Dues& before);
    /// Taps what is still on the screen. He gets and pays what that has said.
    void GoOnWhereHeWas();

    bool _hasServer = true;
    Diary _diary;
};
