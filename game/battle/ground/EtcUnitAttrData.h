#pragma once

#include <vector>

#include "engine/assets/Asset.h"

// How strong units on the ground are, by grade. Gold is what the player gets for destroying one.

struct AAGunAttr {
    int level = 0;
    int hp = 0;
    float damage = 0;        // of a shell
    float hotThreshold = 0;  // how long it fires at a stretch
    float fireRange = 0;
    float frequency = 0;    // shells a second
    float speed = 0;        // of a shell
    float precision = 0;    // how large it counts
    float minInterval = 0;  // between two bursts
    float maxInterval = 0;
    int gold = 0;
};

struct AAMissileAttr {
    int level = 0;
    int hp = 0;
    float damage = 0;
    float lockSpeed = 0;  // how often in a second
    float lockRange = 0;
    float traceAbility = 0;  // degrees a second
    float speed = 0;
    float acc = 0;
    float traceAngMax = 0;         // then it loses its target
    std::vector<float> reloadSpd;  // seconds; one of them is drawn each time
    float precision = 0;           // how large a missile counts
    int gold = 0;
};

struct BalloonBombAttr {
    int level = 0;
    int armor = 0;
    int damage = 0;
    int gold = 0;
};

struct RadarUnitAttr {
    int level = 0;
    int hp = 0;
    // By which part others aim worse at it.
    float iMissileLockRange = 0;
    float iMissileLockSpeed = 0;
    float iMissileTraceAbility = 0;
    int gold = 0;
};

/// EtcUnitAttrData.asset.
class EtcUnitAttrData : public engine::Asset {
public:
    std::vector<AAGunAttr> AAGunAttrData;
    std::vector<AAMissileAttr> AAMissileAttrData;
    std::vector<BalloonBombAttr> BalloonBombAttrData;
    std::vector<RadarUnitAttr> RadarAttrData;
};
