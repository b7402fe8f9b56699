#pragma once

#include "game/common/Dictionaries.h"
#include "game/common/Singleton.h"
#include "game/config/PlaneCategory.h"
#include "game/player/PrefsWithKeyWrapper.h"
#include "game/player/RememberedNames.h"

// FLAG(IsInLeague) is the property IsInLeague, kept under its own name; TEXT is the same for texts.
#define FLAG(name)                                     \
    bool name() const { return Prefs.GetBool(#name); } \
    void Set##name(bool value) { Prefs.SetBool(#name, value); }
#define TEXT(name)                                               \
    engine::Text name() const { return Prefs.GetString(#name); } \
    void Set##name(const engine::Text& value) { Prefs.SetString(#name, value); }

/// What this device remembers of the player, and the server never learns.
class LocalUserProfile : public Singleton<LocalUserProfile> {
public:
    /// Entries of this player; other features keep theirs here too.
    PrefsWithKeyWrapper Prefs{MakeKey};
    /// Writes what was set to the disk.
    void Save() const { Prefs.Save(); }
    /// After each answer of the server: he may be somebody else, and the week may be new.
    void ImportLocalUserData();

    /// His login, kept where only he can read it. While his id is not known there is none.
    engine::Text Token() const;
    void SetToken(const engine::Text& token);

    // Asked in every frame, and therefore at hand.
    /// A stick on the screen, not the tilt of the device.
    bool IsControlPad() const { return _isControlPad; }
    void SetIsControlPad(bool value) { Prefs.SetBool("IsControlPad", _isControlPad = value); }
    bool IsRevertY() const { return _isRevertY; }
    void SetIsRevertY(bool value) { Prefs.SetBool("IsRevertY", _isRevertY = value); }

    // What he has seen last.
    TEXT(Day)
    TEXT(StoreDay)  // yyyy-MM-dd
    TEXT(EventDay)
    TEXT(Bulletin)
    TEXT(CareerNewChapter)
    TEXT(CareerNewLevel)
    TEXT(VungleShowRecord)

    FLAG(IsCheckedTeamChatPage)
    FLAG(CheckedTeamChatPageThisWeek)
    FLAG(CheckedWeaponOnSaleMsg)  // this week
    FLAG(CheckedPremiumPage)
    FLAG(IsChecked1v1)
    FLAG(IsChecked2v2)
    FLAG(IsChecked4v4)
    FLAG(GeneralMedalOpen)  // and not looked at yet
    FLAG(IsNewUnlockLab)
    FLAG(FBConnected)
    bool IsOpenDrGhost() const { return Prefs.GetBool("OpenDrGhost"); }
    void SetIsOpenDrGhost(bool value) { Prefs.SetBool("OpenDrGhost", value); }
    bool IsOpenDFM() const { return Prefs.GetBool("OpenDFM"); }
    void SetIsOpenDFM(bool value) { Prefs.SetBool("OpenDFM", value); }

    // The season of battles against others, as of the last medals.
    FLAG(IsInLeague)
    FLAG(IsEnterLeague)
    FLAG(IsSeasonReset)

    /// Offers of packs are mentioned again two hours after he has closed them.
    bool IsIAPPackHintShown() const { return _isIAPPackHintShown; }
    void SetIsIAPPackHintShown(bool isShown);
    void RefreshIAPPackHint();
    /// The monthly card is mentioned once a day.
    bool IsMonthlyHintShown() const { return _isMonthlyHintShown; }
    void SetIsMonthlyHintShown(bool isShown);

    /// The plane that he flew last.
    engine::Text CurrentPlane() const { return Prefs.GetString("CurrentPlane", "C01"); }
    void SetCurrentPlane(const engine::Text& plane) { Prefs.SetString("CurrentPlane", plane); }
    /// The one that he flew last in a category; empty for none. Those of S2 are kept as S.
    engine::Text GetCurrentPlane(PlaneCategory category) const;
    void SetCurrentPlane(PlaneCategory category, const engine::Text& plane);

    /// Each kind of weapon has its key.
    engine::Text GetCurrentWeapon(std::string_view key, const engine::Text& otherwise) const {
        return Prefs.GetString(key, otherwise);
    }
    void SetCurrentWeapon(std::string_view key, const engine::Text& weapon) { Prefs.SetString(key, weapon); }

    // Planes that he may have now, until he looks at them.
    void AddNewUnlockPlane(const std::vector<engine::Text>& planes) { _newPlanes.Add(planes); }
    void ShowPlane(const engine::Text& plane) { _newPlanes.Remove(plane); }
    bool IsNewUnlockPlane(const engine::Text& plane) const { return _newPlanes.Contains(plane); }

    // Which plane of a category he takes to an event, this week; empty for none that he can fly.
    engine::Text GetChoosePlane_ColSato(PlaneCategory category) const {
        return ChosenPlane("ColSato_", category);
    }
    void SetChoosePlane_ColSato(PlaneCategory category, const engine::Text& plane) {
        ChoosePlane("ColSato_", category, plane);
    }
    engine::Text GetChoosePlane_LtGenVictor(PlaneCategory category) const {
        return ChosenPlane("LtGenVictor_", category);
    }
    void SetChoosePlane_LtGenVictor(PlaneCategory category, const engine::Text& plane) {
        ChoosePlane("LtGenVictor_", category, plane);
    }
    engine::Text GetChoosePlane_CommonPayActivity(PlaneCategory category) const {
        return ChosenPlane("CPA_", category);
    }
    void SetChoosePlane_CommonPayActivity(PlaneCategory category, const engine::Text& plane) {
        ChoosePlane("CPA_", category, plane);
    }

    // The open period of an event, as long as nobody told him of it; else empty.
    engine::Text IsOpenNewPeriod_ColSato() const;
    void MarkPeriodStale_ColSato(const engine::Text& period) { Prefs.SetString("ColSatoPeriod", period); }
    engine::Text IsOpenNewPeriod_LtGenVictor() const;
    void MarkPeriodStale_LtGenVictor(const engine::Text& period) {
        Prefs.SetString("LtGenVictorPeriod", period);
    }
    /// Whether any event has opened since he looked at them.
    bool HasAnyNewOpenActivityGame() const;
    void MarkAllNewOpenActivityStale();

    /// Which mission gave the chest in a slot; -1 when none did.
    int GetBattleChestSlotMissionID(const engine::Text& slotId) const;
    void SetBattleChestSlotMissionID(const engine::Text& slotId, int missionId);

    /// The next keys are formed with the player's present id.
    static void ClearKeyCaches() { *_keyCaches = {}; }

private:
    /// Keys with the id of the player for whom they were made.
    struct KeyCaches {
        int userId = 0;
        StringStringDictionary keys;
    };

    static engine::Text MakeKey(std::string_view key);

    engine::Text ChosenPlane(std::string_view event, PlaneCategory category) const;
    void ChoosePlane(std::string_view event, PlaneCategory category, const engine::Text& plane);
    void ForgetLastWeek();

    inline static engine::PerRun<KeyCaches> _keyCaches;
    RememberedNames _newPlanes{"NewUnlockPlane"};
    bool _isControlPad = false;
    bool _isRevertY = false;
    bool _isIAPPackHintShown = false;
    bool _isMonthlyHintShown = false;
};

#undef FLAG
#undef TEXT
