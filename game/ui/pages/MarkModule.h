#pragma once

#include "game/common/MonoSingleton.h"
#include "game/ui/pages/Mark.h"

namespace UIMark {

/// Tells all enabled hint marks when something happens that they may depend on.
class MarkModule : public MonoSingleton<MarkModule> {
public:
    void AddMarker(Mark* mark) { _marks.push_back(mark); }
    void Remove(Mark* mark) { std::erase(_marks, mark); }

    void UserProfileUpdate() { Handle(RefreshType::UserProfileUpdate); }
    void LevelUp() { Handle(RefreshType::LevelUp); }
    /// Runs when the offers of activities have changed.
    void UpdateOAMark();

protected:
    void Construct() override;

private:
    void Handle(RefreshType type);

    std::vector<engine::Ref<Mark>> _marks;  // in the order in which they were enabled
};

}  // namespace UIMark
