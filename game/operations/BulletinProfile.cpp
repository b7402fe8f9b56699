/*
 * Decides which bulletins are shown, and lets the player take the reward of one. The ids in
 * allCheckedBulletin say what was taken, while the time until which a taken one stays on display
 * is kept in the preferences of the device. CheckBulletin writes both and then sends the request;
 * GetAllNeedDisplayBulletin reads both back.
 */
#include "game/operations/BulletinProfile.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

namespace {

const BulletinCfgData& Bulletins() { return CfgDataCollection::GetBulletinCfgData(); }
Text HideTimeKey(int bulletinId) { return Format("Bulletin_{0}", bulletinId); }

/// Only the device that has checked a bulletin knows when it disappears; on others it is gone at once.
bool IsHidden(const BulletinCfgItem& bulletin, const DateTime& now) {
    const PrefsWithKeyWrapper& prefs = LocalUserProfile::Inst()->Prefs;
    const Text key = HideTimeKey(bulletin.id);
    return !prefs.HasKey(key) || TimeManager::GetUnixTimeStamp(now) > prefs.GetFloat(key, 0);
}

}  // namespace

bool BulletinProfile::IsBulletinChecked(int bulletinId) const {
    return std::ranges::find(allCheckedBulletin, bulletinId) != allCheckedBulletin.end();
}

bool BulletinProfile::CanCheck(int bulletinId, const DateTime& now) const {
    const BulletinCfgItem* bulletin = Bulletins().GetBulletinCfgItem(bulletinId);
    return bulletin && bulletin->IsReward() && bulletin->IsOpen(now) && !IsBulletinChecked(bulletinId);
}

std::vector<const BulletinCfgItem*> BulletinProfile::GetAllNeedDisplayBulletin() const {
    const DateTime now = TimeManager::InstAC()->ClientTrustyNowTime();
    std::vector<const BulletinCfgItem*> shown;
    for (const BulletinCfgItem& bulletin : Bulletins().GetAllPeriod()) {
        // One that is unchecked, or has 0 for hideAfterCheck, stays as long as it is open.
        // IsHidden is asked only about the others, so a missing key doesn't hide an unchecked
        // bulletin.
        const bool mayHide = bulletin.hideAfterCheck > 0 && IsBulletinChecked(bulletin.id);
        if (bulletin.IsOpen(now) && !(mayHide && IsHidden(bulletin, now))) shown.push_back(&bulletin);
    }
    return shown;
}

void BulletinProfile::CheckBulletin(int bulletinId) {
    const DateTime now = TimeManager::InstAC()->ClientTrustyNowTime();
    // Past this test the bulletin is known to exist, so the pointer below is not null.
    if (!CanCheck(bulletinId, now)) return;
    const int hideAfter = Bulletins().GetBulletinCfgItem(bulletinId)->hideAfterCheck;
    // Taken at 10:00 with a hideAfterCheck of 7200, it stays in the list until about noon.
    LocalUserProfile::Inst()->Prefs.SetFloat(
        HideTimeKey(bulletinId), static_cast<float>(TimeManager::GetUnixTimeStamp(now) + hideAfter));
    allCheckedBulletin.push_back(bulletinId);
    Client::Request("CheckBulletin", {bulletinId});
}
