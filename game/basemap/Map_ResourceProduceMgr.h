#pragma once

#include <cstdint>
#include <vector>

#include "game/common/Cost.h"
#include "game/config/DataMgrSingleton.h"

/// What a captured base of one level produces.
struct Map_ResourcesProduceData {
    int id = 0;        // the level of the base's mission
    int interval = 0;  // seconds of each step
    int amount = 0;    // produced in each step
    int capacity = 0;
    std::vector<CostType> resource;
    std::vector<float> resourceProb;  // the weight with which each resource is drawn

    /// Draws the resource that a base produces until the next collection.
    CostType GetRandomResources() const;
    /// Whether bases of this level can produce the modules for boosts.
    bool MakesModules() const;

    // All times are in seconds.

    /// How much a base has produced between these times, whether it has room for that or not.
    int Produced(double since, double now) const;
    /// Empties the base. `since` becomes the time from which it goes on: a step that has begun is not lost,
    /// unless the base was full.
    int Collect(double& since, double now) const;

private:
    int64_t Steps(double since, double now) const;
};

/// Knows what captured bases produce.
class Map_ResourceProduceMgr : public DataMgrSingleton<Map_ResourceProduceMgr> {
public:
    /// None for a level that the table lacks.
    const Map_ResourcesProduceData* GetResourcesProduceData(int id) const;

protected:
    void LoadConfig() override;

private:
    std::vector<Map_ResourcesProduceData> _rows;
};
