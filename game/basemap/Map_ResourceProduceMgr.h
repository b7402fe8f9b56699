#pragma once

#include <cstdint>
#include <vector>

#include "game/common/Cost.h"
#include "game/config/DataMgrSingleton.h"

/// How a captured base of one level produces.
struct Map_ResourcesProduceData {
    int id = 0;        // the level of its mission
    int interval = 0;  // seconds for each step
    int amount = 0;    // of each step
    int capacity = 0;
    std::vector<CostType> resource;
    std::vector<float> resourceProb;  // how often each of them is drawn, against the others

    /// What it produces until the next collection.
    CostType GetRandomResources() const;
    /// For boosts, which open with the first such base.
    bool MakesModules() const;

    // Times are in seconds.

    /// How much it has made since then, whether it has room for that or not.
    int Produced(double since, double now) const;
    /// Takes what is there, and moves the time from which it goes on: a step that has begun is not lost,
    /// unless the base was full.
    int Collect(double& since, double now) const;

private:
    int64_t Steps(double since, double now) const;
};

/// What captured bases produce.
class Map_ResourceProduceMgr : public DataMgrSingleton<Map_ResourceProduceMgr> {
public:
    /// None for a level without a row.
    const Map_ResourcesProduceData* GetResourcesProduceData(int id) const;

protected:
    void LoadConfig() override;

private:
    std::vector<Map_ResourcesProduceData> _rows;
};
