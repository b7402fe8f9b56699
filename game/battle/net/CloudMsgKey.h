/*
 * Gives every value in a RoomTable a one-byte key that the sender, the receiver and the server
 * must agree on. The numbers are part of the messages: changing one breaks the exchange, and two
 * equal ones would overwrite each other in a table. A value may be absent, so readers of optional
 * keys test for them first.
 */
#pragma once

#include <cstdint>

/// The keys of a RoomTable, which tells of units, shots, hits and the battle. Servers know the keys by
/// number.
class CloudMsgKey {
public:
    // The number by which units are found in BattlefieldMgr, and part of what identifies a
    // repeated event.
    static constexpr uint8_t actorNr = 0;
    static constexpr uint8_t grade = 102;
    static constexpr uint8_t position = 103;
    static constexpr uint8_t rotation = 104;
    static constexpr uint8_t hp = 105;
    static constexpr uint8_t damage = 106;
    // The numbers 107 to 109 before this one are not assigned here.
    static constexpr uint8_t specificType = 110;
    static constexpr uint8_t attackerActorNr = 111;
    static constexpr uint8_t sufferActorNr = 112;
    static constexpr uint8_t damageSource = 113;
    static constexpr uint8_t camp = 114;
    static constexpr uint8_t unitCode = 115;
    static constexpr uint8_t unitFlag = 116;
    static constexpr uint8_t alias = 117;
    static constexpr uint8_t damageReduce = 118;
    static constexpr uint8_t x2Damage = 119;
    static constexpr uint8_t diffHP = 120;
    // In a battle on this device it is written after the damage, when it is known whether the unit
    // still lives.
    static constexpr uint8_t deadly = 121;
    static constexpr uint8_t unitType = 122;
    static constexpr uint8_t weaponName = 123;
    static constexpr uint8_t clientTime = 124;
    static constexpr uint8_t targetInitDistance = 125;
    static constexpr uint8_t missileForward = 126;
    static constexpr uint8_t targetForward = 127;
    static constexpr uint8_t isLeftMissile = 128;
    static constexpr uint8_t targetActorNr = 129;
    static constexpr uint8_t isCannonPressed = 130;
    static constexpr uint8_t cannonLeftTime = 131;
    static constexpr uint8_t cannonConsumeCount = 132;
    static constexpr uint8_t isSpeedUpPressed = 133;
    static constexpr uint8_t aerobaticId = 134;
    // Counts the present life too: a unit that is down with 1 left is out of the battle.
    static constexpr uint8_t lifeCount = 135;
    static constexpr uint8_t reviveTime = 136;
    // The property keys hold whole records, not single numbers; CustomTypes gives their classes
    // the codes by which they travel.
    static constexpr uint8_t unitProperty = 137;
    static constexpr uint8_t cannonProperty = 138;
    static constexpr uint8_t missileProperty = 139;
    // This key and the next are set only for a plane that has such a weapon.
    static constexpr uint8_t freeMissileProperty = 140;
    static constexpr uint8_t freeCannonProperty = 141;
    static constexpr uint8_t coord = 143;
    static constexpr uint8_t killCount = 144;
    static constexpr uint8_t dieCount = 145;
    static constexpr uint8_t score = 146;
    // Holds a UnitGameData or a PlayerGameData. It may be missing when a unit joins whose data the
    // battle already has.
    static constexpr uint8_t gameData = 148;
    static constexpr uint8_t totalLifeCount = 149;
    static constexpr uint8_t terrainName = 150;
    // The value 1 means overtime; any other value, or no key, means none.
    static constexpr uint8_t isInOvertime = 151;
    static constexpr uint8_t gameDatas = 152;
    static constexpr uint8_t redScore = 153;
    static constexpr uint8_t blueScore = 154;
    static constexpr uint8_t roundIndex = 155;
    // This and the next three are pairs of red and blue. Each round challenge names its own pair
    // in RoundKeys, red first.
    static constexpr uint8_t redShootBalloonBombThisRound = 156;
    static constexpr uint8_t blueShootBalloonBombThisRound = 157;
    static constexpr uint8_t redShootWingmanThisRound = 158;
    static constexpr uint8_t blueShootWingmanThisRound = 159;
    static constexpr uint8_t curWave = 160;
    static constexpr uint8_t maxWave = 161;
    static constexpr uint8_t gameMode = 162;
    static constexpr uint8_t maxGameTime = 163;
    static constexpr uint8_t overTime = 164;
    static constexpr uint8_t isFriendlyBattle = 165;
    static constexpr uint8_t isInvitational = 166;
    static constexpr uint8_t missionId = 167;
    static constexpr uint8_t cannonFireId = 168;
    static constexpr uint8_t missileFireId = 169;
    static constexpr uint8_t userId = 170;
    // Together with actorNr and eventCode this tells which raised event an answer belongs to. All
    // three must come back unchanged, or CachedEventMgr goes on repeating the event.
    static constexpr uint8_t uniqueIndex = 171;
    static constexpr uint8_t needResponse = 172;
    static constexpr uint8_t eventCode = 173;
    static constexpr uint8_t sequence = 174;
    static constexpr uint8_t cannonSparkInterval = 175;
    static constexpr uint8_t cannonHotTime = 176;
    static constexpr uint8_t cannonColdTime = 177;
    static constexpr uint8_t colliderSize = 178;
    static constexpr uint8_t debugKey = 253;
    static constexpr uint8_t debugVal = 254;
    // The highest number that fits the type, so new keys must go into the gaps below.
    static constexpr uint8_t fireId = 255;
};
