#pragma once

#include <algorithm>

#include "game/activities/BasicActivityCfgPeriod.h"
#include "game/config/ICfgData.h"

/// Base of tables with the periods of an activity, of which one at a time is open. `Period` derives from
/// BasicActivityCfgPeriod and reads its row.
template <class Period>
class PeriodCfgData : public ICfgData {
public:
    /// None while the activity is closed.
    const Period* GetActivePeriod(const engine::DateTime& now) const {
        return Find([&](const Period& period) { return period.IsOpen(now); });
    }
    /// None when there is no such period.
    const Period* GetPeriod(int id) const {
        return Find([&](const Period& period) { return period.id == id; });
    }
    const std::vector<Period>& GetAllPeriod() const { return _periods; }

    void LoadConfig() override {
        std::vector<Period> periods;
        ConfigTable(GetConfigFileName()).ForEachRow([&](const ConfigRow& row) {
            periods.emplace_back().Read(row);
        });
        _periods = std::move(periods);
    }

protected:
    virtual const char* GetConfigFileName() const = 0;

private:
    template <class Condition>
    const Period* Find(Condition condition) const {
        const auto found = std::ranges::find_if(_periods, condition);
        return found != _periods.end() ? &*found : nullptr;
    }

    std::vector<Period> _periods;
};
