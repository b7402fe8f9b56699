#pragma once

#include "game/battle/hud/KillInfo.h"
#include "game/battle/net/BattlefieldMgr.h"

/// Tells who has shot down whom, in battles with other players. Losses of the player's own side stand on the
/// right.
class KillInfoMgr : public MonoSingleton<KillInfoMgr> {
public:
    engine::Ref<KillInfo> LeftKillInfo;
    engine::Ref<KillInfo> RightKillInfo;

    void ShowKillInfo(bool isLeft, const engine::Text& text) {
        (isLeft ? LeftKillInfo : RightKillInfo)->Show(text);
    }
    void HideAll();

protected:
    void Construct() override;

private:
    void UnitDecreaseHP(const RoomTable& table);
};
