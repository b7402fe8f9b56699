#pragma once

namespace ZQ {

/// Methods with which patches can be tried out: see ZQ_TestHotfix.
class Calc {
public:
    int Add(int a, int b) const;
    void BroadcastMessage() const;
    void BroadcastMessage2() const;
};

}  // namespace ZQ
