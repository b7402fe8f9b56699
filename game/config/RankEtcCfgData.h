#pragma once

/// The leagues. There is only the first one yet.
class RankEtcCfgData {
public:
    int GetRank(int medal) const { return 1; }
};
