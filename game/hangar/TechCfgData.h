#pragma once

#include <map>

#include "game/common/Cost.h"
#include "game/common/Dictionaries.h"
#include "game/config/ICfgData.h"
#include "game/config/PlaneEtcInfo.h"

using TechPrice = std::vector<Cost>;

/// The tree of technologies that every plane has: its positions, the paths between them, and the prices of
/// their levels. TechPropertyMgr has the effects.
class TechCfgData : public ICfgData {
public:
    /// The number of positions, which are numbered from 1.
    int TotalTechNum() const { return _techPosTree.empty() ? 0 : _techPosTree.rbegin()->first; }
    /// The highest level at a position; 0 when it can't be developed.
    int GetTechMaxLev(int techPos) const;
    /// The positions before this one: it opens when one of them is complete. The first position precedes
    /// itself.
    std::vector<int> GetPrePos(int techPos) const;
    /// Whether a plane with these technologies can develop this position.
    bool IsOpen(const IntIntDictionary& levels, int techPos) const;

    // For the step to this level

    /// A price that nobody can pay, and an error in the log, when the table has none.
    TechPrice GetTechPrice(const engine::Text& planeCode, int techPos, int level) const;
    /// The experience that the player gets.
    int GetTechExp(const engine::Text& planeCode, int techPos, int level) const;

    void LoadConfig() override;

private:
    /// Values of each nature, by position and level: "7_3".
    template <class T>
    using ByLevel = std::map<PlaneNature, std::map<engine::Text, T>>;

    std::map<int, int> _maxLevels;
    std::map<int, std::vector<int>> _techPosTree;
    ByLevel<int> _exp;
    ByLevel<TechPrice> _prices;
};
