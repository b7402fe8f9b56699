#pragma once

#include "engine/assets/Asset.h"

/// How adverts are offered.
class AdParams : public engine::Asset {
public:
    /// How many films a player can watch on a day of the server.
    int ShowCountPerDay = 10;

    static const AdParams& GetParams();
};
