#pragma once

#include "game/common/Dictionaries.h"
#include "game/common/Singleton.h"
#include "game/config/PlaneCategory.h"
#include "game/player/PrefsWithKeyWrapper.h"
#include "game/player/RememberedNames.h"

// FLAG(IsInLeague) declares the property IsInLeague, which is stored under its own name. TEXT does the same
// for texts.
#define FLAG(name)                                     \
    bool name() const { return Prefs.GetBool(#name); } \
    void Set##name(bool value) { Prefs.SetBool(#name, value); }
#define TEXT(name)                                               \
    engine::Text name() const { return Prefs.GetString(#name); } \
    void Set##name(const engine::Text& value) { Prefs.SetString(#name, value); }

/// Values about the player that are only stored on this device, and not on the server.
class LocalUserProfile : public Singleton<LocalUserProfile> {
public:
    /// The store for this player's entries. Other features also use it.
    PrefsWithKeyWrapper Prefs{MakeKey};
    /// Writes all changes to the disk.
    void Save() const { Prefs.Save(); }
    /// Runs after each answer of the server: the player may be another one, or a new week may have begun.
    void ImportLocalUserData();

    /// The key of his login, which is stored where only he can read it. There is none while his id is not
    /// known.
    engine::Text Token() const;
    void SetToken(const engine::Text& token);

    // How he steers: with a stick on the screen, or by tilting the device. This is asked in every frame, and
    // is therefore kept in memory. A choice is on the disk at once.
    bool IsControlPad() const { return _isControlPad; }
    void SetIsControlPad(bool value);
    bool IsRevertY() const { return _isRevertY; }
    void SetIsRevertY(bool value);

    // What the player has seen last.
    TEXT(Day)
    TEXT(StoreDay)  // in the form yyyy-MM-dd
    TEXT(EventDay)
    TEXT(Bulletin)
    TEXT(CareerNewChapter)
    TEXT(CareerNewLevel)
    TEXT(VungleShowRecord)

    FLAG(IsCheckedTeamChatPage)
    FLAG(CheckedTeamChatPageThisWeek)
    FLAG(CheckedWeaponOnSaleMsg)  // only for this week
    FLAG(CheckedPremiumPage)
    FLAG(IsChecked1v1)
    FLAG(IsChecked2v2)
    FLAG(IsChecked4v4)
    FLAG(GeneralMedalOpen)  // true until he has looked at it
    FLAG(IsNewUnlockLab)
    FLAG(FBConnected)
    bool IsOpenDrGhost() const { return Prefs.GetBool("OpenDrGhost"); }
    void SetIsOpenDrGhost(bool value) { Prefs.SetBool("OpenDrGhost", value); }
    bool IsOpenDFM() const { return Prefs.GetBool("OpenDFM"); }         // for scripts
    void SetIsOpenDFM(bool value) { Prefs.SetBool("OpenDFM", value); }  // for scripts

    // The player's season of battles against others, when his medals came last.
    FLAG(IsInLeague)
    FLAG(IsEnterLeague)
    FLAG(IsSeasonReset)

    /// False again two hours after he has closed the offers of packs.
    bool IsIAPPackHintShown() const { return _isIAPPackHintShown; }
    void SetIsIAPPackHintShown(bool isShown);
    void RefreshIAPPackHint();
    /// False again on the next day.
    bool IsMonthlyHintShown() const { return _isMonthlyHintShown; }
    void SetIsMonthlyHintShown(bool isShown);

    /// The plane that the player flew last.
    engine::Text CurrentPlane() const { return Prefs.GetString("CurrentPlane", "C01"); }
    void SetCurrentPlane(const engine::Text& plane) { Prefs.SetString("CurrentPlane", plane); }
    /// The plane of a category that he flew last; empty for none. Those of S2 are stored as S.
    engine::Text GetCurrentPlane(PlaneCategory category) const;
    void SetCurrentPlane(PlaneCategory category, const engine::Text& plane);

    /// The weapon that he chose last. Each kind of weapon has its own key.
    engine::Text GetCurrentWeapon(std::string_view key, const engine::Text& otherwise) const {
        return Prefs.GetString(key, otherwise);
    }
    void SetCurrentWeapon(std::string_view key, const engine::Text& weapon) { Prefs.SetString(key, weapon); }

    // New planes that he can get, until he has looked at them.
    void AddNewUnlockPlane(const std::vector<engine::Text>& planes) { _newPlanes.Add(planes); }
    void ShowPlane(const engine::Text& plane) { _newPlanes.Remove(plane); }
    bool IsNewUnlockPlane(const engine::Text& plane) const { return _newPlanes.Contains(plane); }

    // The plane of a category that he has chosen for an event this week; empty when there is none that he can
    // fly.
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

    // The open period of an event that the player has not been told of yet; otherwise empty.
    engine::Text IsOpenNewPeriod_ColSato() const;
    void MarkPeriodStale_ColSato(const engine::Text& period) { Prefs.SetString("ColSatoPeriod", period); }
    engine::Text IsOpenNewPeriod_LtGenVictor() const;
    void MarkPeriodStale_LtGenVictor(const engine::Text& period) {
        Prefs.SetString("LtGenVictorPeriod", period);
    }
    /// Whether any event has opened since the player looked last.
    bool HasAnyNewOpenActivityGame() const;
    void MarkAllNewOpenActivityStale();

    /// The mission that gave the chest in a slot; -1 when none did.
    int GetBattleChestSlotMissionID(const engine::Text& slotId) const;
    void SetBattleChestSlotMissionID(const engine::Text& slotId, int missionId);

    /// Forgets the stored keys, so that the next ones contain the id of the new player.
    static void ClearKeyCaches() { *_keyCaches = {}; }

private:
    /// Keys that contain the id of the player for whom they were made.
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
