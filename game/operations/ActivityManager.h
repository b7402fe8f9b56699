#pragma once

#include "engine/data/Format.h"
#include "game/common/MonoSingleton.h"
#include "game/operations/ActivityInfo.h"
#include "game/operations/ActivityRewards.h"
#include "game/operations/NewMarks.h"

/// Knows which activities are open, how they are called, and what waits in them for the player. What they
/// give is decided by their tables and records, which ActivitySource names.
class ActivityManager : public MonoSingletonAC<ActivityManager>, public ActivityRewards {
public:
    /// The player's clock.
    engine::DateTime Now() const;
    /// In the order of their types. Activities without a page are left out.
    const std::vector<const ActivityInfo*>& GetAllOpenActivity() const { return _open; }
    /// From when until when it is open.
    const engine::Text& GetActivityTime(ActivityType type) const { return InfoOf(type).duration; }
    const engine::Text& GetActivityTag(ActivityType type) const { return InfoOf(type).tag; }

    void RefreshAllData();
    /// Looks whether activities have begun or ended, and returns whether it is so. This happens every few
    /// seconds, and "OAMarkUpdate" tells of it.
    bool TryRefreshStaleData();

    /// How many rewards the player can take now.
    int GetCanReceiveCount(ActivityType type) const;
    /// The number on its button: the rewards, or 1 for one that the player has not looked at yet. Bulletins
    /// have the type End.
    int GetMarkCount(ActivityType type, int id);
    bool IsNewActivity(ActivityType type, int id);
    bool IsNewBulletin(int id) { return _marks.IsNew(ActivityType::End, id); }
    void MarkNewActivityViewed(ActivityType type, int id) { _marks.MarkViewed(type, id); }

    /// What a task asks for, such as "Shoot down 20 planes".
    static engine::Text GetActivityTaskTitle(ActivityType type, const engine::Text& targetType,
                                             const std::vector<engine::FormatArgument>& arguments);
    /// Pages of activities call this before they lead elsewhere.
    static void CloseOAPage();

protected:
    void Construct() override;

private:
    const ActivityInfo& InfoOf(ActivityType type) const {
        return _allActivityList.at(static_cast<size_t>(type));
    }
    ActivityInfo& InfoOf(ActivityType type) { return _allActivityList.at(static_cast<size_t>(type)); }
    void InitData();
    void ListOpen();
    void CheckStale();

    std::vector<ActivityInfo> _allActivityList;  // one for each type
    std::vector<ActivityType> _tabPages;         // those that have a page; the others stay closed
    std::vector<const ActivityInfo*> _open;
    engine::DateTime _today;
    int _openHours = -1;  // the id of the hours of the day in which there is a reward now
    NewMarks _marks;
};
