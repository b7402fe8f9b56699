#pragma once

namespace Photon {

/// The properties of rooms. Servers know them by these keys.
class RoomPropertyKey {
public:
    // Times are in milliseconds.
    static constexpr const char* MaxGameTime = "GT";
    static constexpr const char* OvertimeTime = "OT";

    static constexpr const char* Terrain = "T";
    static constexpr const char* AllowVirtualPlayer = "AVP";
    static constexpr const char* FriendlyBattle = "FB";
    static constexpr const char* Invitational = "IVT";
    static constexpr const char* MissionID = "MSI";
    static constexpr const char* CfgDataVersion = "DV";
    /// The base on the world map that the battle is for.
    static constexpr const char* MapPosId = "MapPosId";
};

/// The properties by which players find a room that suits them.
class RoomSearchKey {
public:
    static constexpr const char* MatchVersionKey = "C0";
    static constexpr const char* RoomCanJoinKey = "C1";
    static constexpr const char* StageKey = "C2";
    static constexpr const char* MedalKey = "C3";
    static constexpr const char* MinAgilityKey = "C4";
    // In battles of teams the same key has this meaning.
    static constexpr const char* ActModeKey = MinAgilityKey;
    static constexpr const char* MaxAgilityKey = "C5";
    static constexpr const char* GameModeKey = "C6";
    static constexpr const char* PlaneCategoryKey = "C7";
    static constexpr const char* MinFactorKey = "C8";
    static constexpr const char* MaxFactorKey = "C9";
};

/// The properties of players.
class PlayerPropertyKey {
public:
    static constexpr const char* Id = "ID";
    static constexpr const char* NickName = "NN";
    static constexpr const char* Plane = "Plane";
    static constexpr const char* PlaneLevel = "PLLV";
    static constexpr const char* WeaponAmounts = "WAS";
    static constexpr const char* Premiums = "ActivePremiums";
    static constexpr const char* Tech = "Tech";
    static constexpr const char* Equipment = "Equipment";
    static constexpr const char* StrengthenEquipment = "StrengthenEquipment";
    static constexpr const char* Cannon = "Cannon";
    static constexpr const char* Missile = "Missile";
    static constexpr const char* Avatar = "AVT";
    static constexpr const char* Medal = "MDL";
    static constexpr const char* Level = "Lv";
    static constexpr const char* PlayerTag = "Tag";
    static constexpr const char* ActMode = "AMD";
    static constexpr const char* CurArea = "CURA";
    static constexpr const char* Url = "URL";
    static constexpr const char* Version = "VR";
    static constexpr const char* Platform = "PF";
    static constexpr const char* Region = "RG";
    static constexpr const char* TeamName = "TN";
    static constexpr const char* TeamAvatar = "TAVT";
    static constexpr const char* MatchFactor = "MFC";
    static constexpr const char* Agility = "AGT";
    static constexpr const char* SqlLobbyFilter = "SQL";
};

}  // namespace Photon
