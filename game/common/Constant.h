/*
 * Gathers compile-time names and numbers, so that code in different places uses the same spelling.
 * The codes are C strings, not numbers: comparing two of these pointers with == compares
 * addresses, so one side has to be a string class or the characters must be compared. Names and
 * values do not always match, so use the constant instead of typing the text that its name
 * suggests.
 */
#pragma once

/// Keys and codes that several features share. Those that begin with Mark_ are kept in the game's scope of
/// SGData.
struct Constant {
    // Values repeat between the groups: "200" is also LOGINSUCCESSCODE and "400" is also
    // REQUESTERRORCODE. A code has a meaning only together with the operation that returned it.
    static constexpr const char* LOCALSUCCESSCODE = "200";
    static constexpr const char* LOCALERRORCODE = "400";
    static constexpr const char* LOCALTIMEOUTCODE = "300";
    static constexpr const char* NONEWVERSIONCODE = "100";
    static constexpr const char* HASNEWVERSIONCODE = "101";
    static constexpr const char* LOGINSUCCESSCODE = "200";
    static constexpr const char* ACCOUNTLOGGEDCODE = "201";
    static constexpr const char* LOGINFAILEDCODE = "202";
    static constexpr const char* ACCOUNTEXITCODE = "203";
    static constexpr const char* REQUESTERRORCODE = "400";
    static constexpr const char* DATABASEERRORCODE = "401";
    static constexpr const char* POOL_BigExplosionPool = "BigExplosionPool";
    static constexpr const char* POOL_BigExplosionPlayerPool = "BigExplosionPlayerPool";
    // The value has an additional "Pool" in the middle, unlike the name and unlike the long
    // variant below.
    static constexpr const char* POOL_MissileExplosionShortPool = "MissileExplosionPoolShortPool";
    static constexpr const char* POOL_MissileExplosionLongPool = "MissileExplosionLongPool";
    static constexpr const char* POOL_CannonExplosionPool = "CannonExplosionPool";
    static constexpr const char* POOL_CannonToTerrainExplosionPool = "CannonToTerrainExplosionPool";
    static constexpr const char* POOL_CannonToWaterExplosionPool = "CannonToWaterExplosionPool";
    static constexpr const char* POOL_GroundUnitExplosionPool = "GroundUnitExplosionPool";
    static constexpr const char* POOL_MissileToWaterPool = "MissileToWaterPool";
    static constexpr const char* POOL_MissileToTerrainExplosionPool = "MissileToTerrainExplosionPool";
    static constexpr const char* POOL_PlaneDebris = "PlaneDebris";
    static constexpr const char* POOL_PlayerPlaneDebris = "PlayerPlaneDebris";
    static constexpr const char* POOL_CarrierExplosion = "CarrierExplosion";
    static constexpr const char* POOL_DestroyerExplosion = "DestroyerExplosion";
    static constexpr int MAX_ACHIEVEMENT_GROUP_COUNT = 3;
    // The value has no underscore, unlike the name.
    static constexpr const char* Shop_MissType = "ShopMissType";
    static constexpr int MaxWeaponNum = 999999;
    static constexpr const char* Mark_BattleIsOver = "BattleIsOver";
    static constexpr const char* Mark_BeatenBase = "BeatenBase";
    static constexpr const char* Mark_CompleteMission = "CompleteMission";
    static constexpr const char* Mark_DefeateBoss = "DefeateBoss";
    // This value and the next one contain the prefix Mark_, while those of the other marks leave
    // it out. A key built by removing the prefix from the name would miss these two.
    static constexpr const char* Mark_DefeateColSato = "Mark_DefeateColSato";
    static constexpr const char* Mark_DefeateLtGenVictor = "Mark_DefeateLtGenVictor";
    static constexpr const char* Mark_DirectEnterMapUI = "DirectEnterMapUI";
    static constexpr const char* Mark_FocusBuilding = "FocusBuilding";
    static constexpr const char* Mark_LostBase = "LostBase";
    static constexpr const char* Mark_NewVersion = "NewVersion";
    // The value begins with a small letter, and the comparison of keys as plain strings heeds
    // case.
    static constexpr const char* Mark_OrthographicSize = "orthographicSize";
    static constexpr const char* Mark_WaitServerResponse = "WaitServerResponse";
    static constexpr const char* Mark_WonChest = "WonChest";
    static constexpr const char* Mark_LeagueUpdate = "LeagueUpdate";
    // A value for a page's parameter, not a key in SGData.
    static constexpr const char* PageParam_GratiaMissile = "gratia";
};
