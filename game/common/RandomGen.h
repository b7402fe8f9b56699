#pragma once

/// A sequence of numbers below a million that is the same for everybody who begins with the same seed.
class RandomGen {
public:
    explicit RandomGen(int randomSeed) : curValue(randomSeed % Limit) {}

    int GetNext() { return curValue = (flag++ + curValue * 9 + 8) % Limit; }

private:
    static constexpr int Limit = 1000000;

    int curValue;
    int flag = 0;
};
