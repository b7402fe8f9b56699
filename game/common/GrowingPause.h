#pragma once

/// Says when to ask again for something that has not come: at once, and then after pauses that grow.
class GrowingPause {
public:
    /// Whether it is time to ask. If so, the next pause begins.
    bool TryEnd();
    /// The answer has come.
    void Reset() { *this = {}; }

private:
    double _end = 0;     // in seconds since the start of the game
    double _length = 5;  // of the next pause
};
