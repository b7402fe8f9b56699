#pragma once

#include "game/common/Cost.h"
#include "game/config/ICfgData.h"

/// A membership that the store sells.
struct VipCfgInfo {
    int id = 0;
    Cost price;
    double sustain = 0;  // seconds
};

/// The memberships of the store: "vipData".
class VipCfgData : public ICfgData {
public:
    /// None for an id that the table lacks.
    const VipCfgInfo* GetVipCfgInfo(int id) const;
    const std::vector<VipCfgInfo>& GetAll() const { return _rows; }
    bool ValidateId(int id) const { return GetVipCfgInfo(id); }

    void LoadConfig() override;

private:
    std::vector<VipCfgInfo> _rows;
};
