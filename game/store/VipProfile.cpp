/*
 * Measures the VIP time against the server's clock and requests purchases.
 */
#include "game/store/VipProfile.h"

#include "engine/core/Log.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"
#include "game/store/VipCfgData.h"

using namespace engine;

bool VipProfile::IsVip(double expireTime) { return expireTime > TimeManager::InstAC()->ServerTimestamp(); }

// Falls below 0 once the membership has ended.
double VipProfile::GetLeftTime() const { return _expireTime - TimeManager::InstAC()->ServerTimestamp(); }

Text VipProfile::GetLeftTimeStr() const { return TimeFormatter::FormatTime(GetLeftTime()); }

DateTime VipProfile::GetEndTime() const {
    // Adding the seconds left to the client's time gives an end on the client's clock.
    return TimeManager::InstAC()->ClientTrustyNowTime().AddSeconds(GetLeftTime());
}

bool VipProfile::PurchaseVip(int vipId) const {
    // An id that the table lacks is logged and not sent.
    if (CfgDataCollection::GetVipCfgData().ValidateId(vipId)) return Client::Request("PurchaseVip", {vipId});
    Log::Error("Vip Id 有误!");
    return false;
}
