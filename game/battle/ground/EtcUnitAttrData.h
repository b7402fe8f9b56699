#pragma once

#include <vector>

#include "engine/assets/Asset.h"

// How strong units on the ground are, by grade. `gold` is what the player gets for destroying one.

struct AAGunAttr {
    int level = 0;
    int hp = 0;
    float damage = 0;        // of a shell
    float hotThreshold = 0;  // seconds of a burst
    float fireRange = 0;
    float frequency = 0;    // shells a second
    float speed = 0;        // of a shell
    float precision = 0;    // the size of a shell when it looks for hits
    float minInterval = 0;  // seconds between two bursts
    float maxInterval = 0;
    int gold = 0;
};

struct AAMissileAttr {
    int level = 0;
    int hp = 0;
    float damage = 0;
    float lockSpeed = 0;  // locking on takes 1 / lockSpeed seconds
    float lockRange = 0;
    float traceAbility = 0;  // degrees that a missile turns in a second
    float speed = 0;
    float acc = 0;
    float traceAngMax = 0;         // a missile that has turned farther loses its target
    std::vector<float> reloadSpd;  // seconds; one of them is drawn for each missile
    float precision = 0;           // the size of a missile when it looks for hits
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
    // By which share others lock on from less far, lock on more slowly, and steer worse.
    float iMissileLockRange = 0;
    float iMissileLockSpeed = 0;
    float iMissileTraceAbility = 0;
    int gold = 0;
};

/// All units on the ground: EtcUnitAttrData.asset.
class EtcUnitAttrData : public engine::Asset {
public:
    std::vector<AAGunAttr> AAGunAttrData;
    std::vector<AAMissileAttr> AAMissileAttrData;
    std::vector<BalloonBombAttr> BalloonBombAttrData;
    std::vector<RadarUnitAttr> RadarAttrData;
};
