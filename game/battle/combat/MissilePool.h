/*
 * Sets up one pool for missiles and one for their smoke. Each class passes itself to TemplatePool,
 * which lets the base read its template name and count.
 */
#pragma once

#include "game/battle/combat/MissileChunk.h"
#include "game/battle/combat/MissileTrace.h"
#include "game/battle/combat/TemplatePool.h"

class MissilePool : public TemplatePool<MissilePool, MissileTrace> {
public:
    static constexpr auto TemplateName = "MissileTrace";
    static constexpr int PreInitCount = 8;
};

class MissileChunkPool : public TemplatePool<MissileChunkPool, MissileChunk> {
public:
    static constexpr auto TemplateName = "MissileChunk";
    static constexpr int PreInitCount = 8;
};
