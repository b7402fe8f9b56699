/*
 * Names the template and the starting count, 15, for the pool of bullets.
 */
#pragma once

#include "game/battle/combat/BulletMove.h"
#include "game/battle/combat/TemplatePool.h"

class BulletPool : public TemplatePool<BulletPool, BulletMove> {
public:
    static constexpr auto TemplateName = "InstantBullet";
    static constexpr int PreInitCount = 15;
};
