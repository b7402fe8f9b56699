#pragma once

#include "game/common/MonoSingleton.h"

/// Shows how the player's plane enters the battle. There are no animations yet: the view goes straight to the
/// camera behind the plane.
class EnterAnimMgr : public MonoSingleton<EnterAnimMgr> {
public:
    /// Meanwhile everybody holds still.
    bool IsPlaying = false;
    /// Before that, the player cannot do anything.
    bool WasPlayedOnce = false;

    engine::Routine PlayPlayerBeginAnim(bool revive);

    /// False, too, where there is no manager.
    static bool IsPlayingNow() { return Exist() && Inst()->IsPlaying; }

protected:
    void Construct() override { WasPlayedOnce = false; }
    void Release() override {}
};
