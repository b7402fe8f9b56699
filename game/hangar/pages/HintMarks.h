#pragma once

#include "game/ui/widgets/BadgeMark.h"

// The hint marks on the hangar's buttons. Each class stands on its button.

/// Shows that the plane can get a new technology or level, or that there is something to do in the
/// laboratory.
class Mark_Alteration : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Name() const override { return "UpgradeReady"; }
};

class Mark_Tech : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Sign() const override { return Upgrade; }
};

/// Counts the planes that can get a new level.
class Mark_Blueprint : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Name() const override { return "PlanesToRise"; }
};

/// Counts the enemy bases that the player has never attacked.
class Mark_Map : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Name() const override { return "NewMissions"; }
};

/// Tells in a bubble that events have opened on the map since the player went there last.
class Mark_NewActivity : public UIMark::Mark {
public:
    Mark_NewActivity() { refreshType = With(UIMark::RefreshType::Enable, UIMark::RefreshType::Click); }

    engine::Ref<engine::Template> bubbleTemplate;
    /// Where the bubble is, seen from the middle of the button.
    engine::Vector2 localPos{0, 100};

protected:
    void Create() override;
    void Refresh(UIMark::RefreshType type) override;

private:
    engine::Ref<engine::SceneObject> _bubble;
};

/// Counts the kinds of battles against others that have opened and that he has not looked at.
class Mark_Fight : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Name() const override { return "NewBattles"; }
};

/// Shows that the laboratory has something for the plane. When it has just opened, and after a new level of
/// the player, it is also shown until he has looked.
class Mark_Equipment : public UIMark::BadgeMark {
public:
    Mark_Equipment() { refreshType = With(refreshType, UIMark::RefreshType::LevelUp); }

protected:
    void Refresh(UIMark::RefreshType type) override;
    int Count() override;
    const char* Sign() const override { return CreateEquipment; }

private:
    bool _isNewLevel = false;
};

class Mark_CreateEquipment : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Sign() const override { return CreateEquipment; }
};

/// Counts the empty places of the hangar's plane that the player could fill.
class Mark_InstallEquipment : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Name() const override { return "PlacesToFill"; }
};

/// Shows that weapons are cheaper this week, until the player has looked at them.
class Mark_WeaponSale : public UIMark::BadgeMark {
public:
    /// The sale begins and ends while the mark is visible.
    Mark_WeaponSale() { refreshType = With(refreshType, UIMark::RefreshType::UpdatePerSec); }

protected:
    int Count() override;
    const char* Badge() const override { return RED; }
    const char* Sign() const override { return "icon-sale"; }
};

/// Counts the chests that can be opened, or otherwise those that can be unlocked.
class Mark_BattleChest : public UIMark::BadgeMark {
public:
    /// Chests become ready while the mark is visible.
    Mark_BattleChest() { refreshType = With(refreshType, UIMark::RefreshType::UpdatePerSec); }

protected:
    int Count() override;
    const char* Badge() const override { return _isReady ? GREEN : RED; }

private:
    bool _isReady = false;
};

/// Counts what is new in the player's team.
class Mark_Social : public UIMark::BadgeMark {
protected:
    void Refresh(UIMark::RefreshType type) override;
    int Count() override;
    int Most() const override { return 10; }
    const char* Badge() const override { return RED; }

private:
    void OnTeamNews() { Refresh(UIMark::RefreshType::UserProfileUpdate); }
};

/// Shows on each day, until the player has looked, that the store has other offers. It also shows that the
/// monthly card has a reward, and that there are new gifts.
class Mark_Store : public UIMark::BadgeMark {
protected:
    void Refresh(UIMark::RefreshType type) override;
    int Count() override;
    const char* Badge() const override { return RED; }

private:
    void OnGiftsSeen() { Refresh(UIMark::RefreshType::Click); }
};

/// Shows that the store's second tab has offers that the player has not seen.
class Mark_StoreGift : public UIMark::BadgeMark {
protected:
    void Refresh(UIMark::RefreshType type) override;
    int Count() override;
};

/// Shows that the gift for the first purchase waits.
class Mark_FirstCharge : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Badge() const override { return RED; }
};

class Mark_LegendMedal : public UIMark::BadgeMark {
protected:
    void Refresh(UIMark::RefreshType type) override;
    int Count() override;
    const char* Badge() const override { return RED; }

private:
    bool _isSeen = false;
};

/// Shows that the season's reward of the player's team waits.
class Mark_Leaderboard : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Badge() const override { return RED; }
};

/// Counts the rewards of the day's tasks, its free gifts, the chest that they fill, and achievements.
class Mark_DailyTaskAndAchievement : public UIMark::BadgeMark {
public:
    enum class ShowType { Achievement = 1, DailyTask = 2, Both = Achievement | DailyTask };

    ShowType showType = ShowType::Both;

    /// Free gifts become ready while the mark is visible.
    Mark_DailyTaskAndAchievement() { refreshType = With(refreshType, UIMark::RefreshType::UpdatePerSec); }

protected:
    int Count() override;
    const char* Badge() const override { return RED; }

private:
    static int CountTasks();
};
