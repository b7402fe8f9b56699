#pragma once

#include <optional>

#include "tests/pilots/Diary.h"
#include "tests/pilots/RandomPlayer.h"
#include "tests/pilots/RoomDevice.h"

/// A new player who knows nothing of the game, and is honest. He does what strangers do, one episode after
/// the other: he skips what he should learn, crashes, is called away, and taps on before the server has
/// answered. After each episode he can still do all that the game is about.
class Stranger : public RandomPlayer {
public:
    explicit Stranger(uint32_t seed) : RandomPlayer(seed, Beginning::FirstFlight) {}
    void Play(double minutes) override;

protected:
    void AwaitOthers() override;
    float DrawLateness() override { return random.Range(0.4f, 1.5f); }

private:
    // The episodes. It is an error when one doesn't go on as a player may expect.
    void BeginHastily();
    void FollowGuide();
    void TapAhead();
    void TurnBack();
    void FlyLow();
    void ComeBackLate();
    void LoseSearch();
    void HearOfOtherDevice();

    // What the game is about.
    void DoMainThings();
    void Attack();
    void Search();
    void Buy();
    void ChangeName();
    void Speak();

    /// Flies on for so many seconds, or to the battle's end. A lost plane must soon be followed by something.
    void FlyOn(float seconds);
    void MeetCompanion();
    /// Time passes for all others.
    void BeAway(float seconds);
    void StartAgain();
    void ComparePages();

    Diary _diary;
    std::optional<RoomDevice> _companion;  // fights on while he is away
};
