#pragma once

#include <map>

#include "game/common/Cost.h"
#include "game/config/ICfgData.h"
#include "game/config/PlaneEtcInfo.h"

using TechPrice = std::vector<Cost>;

/// The tree of technologies that every plane has: which positions there are, how one comes from one to the
/// next, and what their levels cost. What they do is in TechPropertyMgr.
class TechCfgData : public ICfgData {
public:
    /// Positions are numbered from 1 to this.
    int TotalTechNum() const { return _techPosTree.empty() ? 0 : _techPosTree.rbegin()->first; }
    /// 0 for a position that can't be developed.
    int GetTechMaxLev(int techPos) const;
    /// Any of them opens it once it is complete. The first position precedes itself.
    std::vector<int> GetPrePos(int techPos) const;

    // Of the step to this level

    /// More than anybody has, with a word in the log, when the table has no price.
    TechPrice GetTechPrice(const engine::Text& planeCode, int techPos, int level) const;
    /// For the player.
    int GetTechExp(const engine::Text& planeCode, int techPos, int level) const;

    void LoadConfig() override;

private:
    /// Of each nature, by position and level: "7_3".
    template <class T>
    using ByLevel = std::map<PlaneNature, std::map<engine::Text, T>>;

    std::map<int, int> _maxLevels;
    std::map<int, std::vector<int>> _techPosTree;
    ByLevel<int> _exp;
    ByLevel<TechPrice> _prices;
};
