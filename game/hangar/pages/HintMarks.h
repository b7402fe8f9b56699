#pragma once

#include "game/ui/widgets/BadgeMark.h"

// What the hangar's buttons hint at. They are placed on the buttons themselves.

/// A new technology or level for the plane, or something to do in the laboratory.
class Mark_Alteration : public UIMark::BadgeMark {
protected:
    int Count() override;
};

class Mark_Tech : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Sign() const override { return Upgrade; }
};

/// Planes that can get better.
class Mark_Blueprint : public UIMark::BadgeMark {
protected:
    int Count() override;
};

/// Enemy bases that nobody has attacked.
class Mark_Map : public UIMark::BadgeMark {
protected:
    int Count() override;
};

/// Kinds of battles against others that have opened.
class Mark_Pvp : public UIMark::BadgeMark {
protected:
    int Count() override;
};

/// The laboratory has something for the plane. After a new level of the player it also shows, until he looks.
class Mark_Equipment : public UIMark::BadgeMark {
public:
    Mark_Equipment() { refreshType = With(refreshType, UIMark::RefreshType::LevelUp); }

protected:
    void Refresh(UIMark::RefreshType type) override;
    int Count() override;

private:
    bool _isNewLevel = false;
};

class Mark_CreateEquipment : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Sign() const override { return CreateEquipment; }
};

/// Empty places of the plane on show that the player could fill.
class Mark_InstallEquipment : public UIMark::BadgeMark {
protected:
    int Count() override;
};

/// Chests that can be opened, else those that can be begun with.
class Mark_BattleChest : public UIMark::BadgeMark {
public:
    /// They become ready while he looks on.
    Mark_BattleChest() { refreshType = With(refreshType, UIMark::RefreshType::UpdatePerSec); }

protected:
    int Count() override;
    const char* Badge() const override { return _isReady ? GREEN : RED; }

private:
    bool _isReady = false;
};

/// A new kind of battle against others has opened.
class Mark_Fight : public UIMark::BadgeMark {
public:
    Mark_Fight() { refreshType = With(refreshType, UIMark::RefreshType::LevelUp); }

protected:
    void Refresh(UIMark::RefreshType type) override;
    int Count() override { return _isNew; }
    const char* Badge() const override { return RED; }

private:
    bool _isNew = false;
};

class Mark_LegendMedal : public UIMark::BadgeMark {
protected:
    void Refresh(UIMark::RefreshType type) override;
    int Count() override;
    const char* Badge() const override { return RED; }

private:
    bool _isSeen = false;
};

/// Rewards of the day's tasks, its free gifts, and the chest that they fill.
class Mark_DailyTaskAndAchievement : public UIMark::BadgeMark {
protected:
    int Count() override;
    const char* Badge() const override { return RED; }
};
