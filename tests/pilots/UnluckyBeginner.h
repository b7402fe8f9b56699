#pragma once

#include "engine/maths/Random.h"
#include "tests/pilots/LogErrors.h"
#include "tests/pilots/Newcomer.h"
#include "tests/pilots/Pupil.h"

/// A new player who does only what the screen asks, and whom something befalls on the way to his first
/// mission. He has to get there all the same, with his name and with what every new player gets, once. The
/// same seed repeats the same beginning.
class UnluckyBeginner : public Newcomer {
public:
    enum class Mishap {
        Killed,       // the game ends, and is started again
        Unheard,      // the server is gone for a while, or its answers are lost
        OtherPlayer,  // logs in on the same device, and plays for a while
        Nervous,      // he taps twice, opens other pages, and presses keys that nobody has asked for
        Slow          // he needs two minutes for each hint
    };

    explicit UnluckyBeginner(int seed, double minute = 0);

    /// Lets him begin, and tells how long he needed. It is an error when he gets stuck or has something else
    /// than he should.
    static engine::Text Begin(int seed);

protected:
    HttpServer::Answer Answer(const HttpServer::Request& request) override;

private:
    void Suffer();
    void FindHisWay();
    void LendDevice();
    void TapAround();
    void CheckPossessions();

    engine::Random _random;
    const Mishap _mishap;
    const double _moment;  // when it befalls him, in minutes since the installation
    engine::Ref<Pupil> _pupil;
    LogErrors _errors;
};
