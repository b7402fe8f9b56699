#pragma once

#include "game/common/Singleton.h"

/// The general tuning table. It has no file yet, so all is as written here.
class GameEtcCfgMgr : public Singleton<GameEtcCfgMgr> {
public:
    /// How far the clocks where the server stands are ahead of UTC.
    int ServerTimezoneOffsetSeconds = 28800;
};
