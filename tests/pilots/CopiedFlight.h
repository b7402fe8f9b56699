#pragma once

#include <deque>

#include "engine/maths/Random.h"
#include "tests/game/RemoteRoom.h"

/// The way of a plane's states to another device.
struct Connection {
    int delay;       // of each, in milliseconds
    int jitter;      // up to so much more
    float loss = 0;  // the share that never arrives
};

/// How well another device shows a plane.
struct Likeness {
    float lateness = 0;  // in seconds
    float aside = 0;     // furthest from the real way in 99 of 100 frames
    // By how much it deviates from an even flight from one frame to the next, in 99 of 100 frames: the copy
    // and the real plane.
    float jerk = 0;
    float realJerk = 0;
    float guessed = 0;  // the share of frames without news
};

/// Two virtual players fight each other. One of them is seen on another device, too.
class CopiedFlight {
public:
    explicit CopiedFlight(const Connection& connection);
    Likeness Fly(double seconds);

private:
    struct Packet {
        double arrival;
        uint32_t sentAt;
        PlaneAgent::Message plane;
    };
    struct Moment {
        double time;
        engine::Vector3 position;
    };

    void Send();
    void Deliver();
    void Compare();
    static float Percentile(std::vector<float>& values);

    engine::Engine _engine;
    Connection _connection;
    engine::Ref<RemoteRoom> _room;
    engine::SceneObject* _plane = nullptr;
    engine::SceneObject* _copy = nullptr;
    std::vector<Packet> _underWay;
    double _nextSending = 0;
    std::deque<Moment> _real;
    std::deque<engine::Vector3> _shown;
    std::vector<float> _lateness, _aside, _jerk, _realJerk;
    int _guessed = 0;
    float _lastFrame = 1;
};
