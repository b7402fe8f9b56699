#pragma once

#include <deque>

#include "engine/maths/Random.h"
#include "tests/game/battle/RemoteRoom.h"

/// The connection over which a plane's states reach another device.
struct Connection {
    int delay;       // of each packet, in milliseconds
    int jitter;      // the most that is added to the delay
    float loss = 0;  // the share of packets that is lost
};

/// How exactly another device shows a plane.
struct Likeness {
    float lateness = 0;  // seconds by which the copy is late
    float aside = 0;     // the largest distance from the real way in 99 of 100 frames
    // The largest deviation from an even flight between two frames, in 99 of 100 frames: for the copy and for
    // the real plane.
    float jerk = 0;
    float realJerk = 0;
    float guessed = 0;  // the share of frames for which nothing new was known
};

/// Lets two virtual players fight each other. One of them is also shown on another device.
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
