/*
 * Lists the bulletins and shows the chosen one as a notice, a reward or a promotion. The base
 * class picks a button and calls Open, which stores the id; RefreshContent then looks the bulletin
 * up again and sets the bound fields. The button acts on that same id.
 */
#include "game/operations/pages/OA_Bulletin.h"

#include <ranges>

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/system/System.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ConfigTable.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/operations/AnnouncementManager.h"
#include "game/operations/BulletinProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/ServerConfig.h"

using namespace engine;

namespace {

// Passes the translated announcement rows, keyed by row name, to the manager and copies back its
// values. Their order is that of the manager's Announcements, which the page shows from top to
// bottom.
std::vector<Text> WhatVersionsBrought() {
    Json texts = Json::Object();
    ConfigTable("announcement").ForEachRow([&](const ConfigRow& row) {
        texts.Set(row.Name(), LanguageManager::GetValue(row.Value().ToText()));
    });
    AnnouncementManager& news = *AnnouncementManager::Inst();
    news.InitAnnouncement(texts);
    const auto newestFirst = news.Announcements | std::views::values;
    return {newestFirst.begin(), newestFirst.end()};
}

}  // namespace

void OA_Bulletin::OnBringIn() {
    OA_List::OnBringIn();
    // A profile change redraws the chosen bulletin alone; the list is refilled by the base class
    // on its own message.
    Listen(MessengerName::MSG_UserProfileUpdate, &OA_Bulletin::RefreshContent);
}

std::vector<OA_List::Entry> OA_Bulletin::Entries() const {
    std::vector<Entry> entries;
    for (const BulletinCfgItem* bulletin : ProfileMgr::BulletinProfile().GetAllNeedDisplayBulletin())
        entries.push_back({ActivityType::End, bulletin->id, LocalizeUtils::GetActivityTitle(bulletin->tag),
                           LocalizeUtils::GetActivityTheme(bulletin->tag)});
    return entries;
}

void OA_Bulletin::Open(ActivityType type, int id) {
    currentId = id;
    RefreshContent();
}

void OA_Bulletin::RefreshContent() {
    const BulletinCfgItem* bulletin = CfgDataCollection::GetBulletinCfgData().GetBulletinCfgItem(currentId);
    // The id may be 0 or no longer in the table; then the fields keep what they showed.
    if (!bulletin) return;
    Head = LocalizeUtils::GetActivityHead(bulletin->tag);
    const bool isOfVersions = bulletin->IsOfVersions();
    Message =
        isOfVersions ? Text("") : LocalizeUtils::GetActivitySubHead(bulletin->tag, {bulletin->extraMsg});
    // Filling with an empty list also removes the version rows left by a bulletin chosen earlier.
    Versions.Fill(isOfVersions ? WhatVersionsBrought() : std::vector<Text>(), &VersionNews::Show);
    // True means that the reward is still waiting, so it turns false once the profile counts the
    // bulletin as checked.
    IsChecked = bulletin->IsReward() && !ProfileMgr::BulletinProfile().IsBulletinChecked(currentId);
    LayoutIdx = bulletin->IsReward() ? Reward : bulletin->IsPromotion() ? Promotion : Notice;
    if (bulletin->IsReward()) ShowReward(*bulletin);
    if (bulletin->IsPromotion()) BtnTxt = LanguageManager::GetValue("FreeDownload");
}

void OA_Bulletin::ShowReward(const BulletinCfgItem& bulletin) {
    // The text holds a currency and an amount around a colon: one ending in "-ZS" followed by
    // ":50" shows 50 with the diamond picture, and another ending shows gold. An amount that is
    // not a number becomes 0.
    const auto parts = Split(bulletin.extraMsg, ':');
    if (parts.size() < 2) return;
    RwdVal = ReadNumber<int>(parts[1]).value_or(0);
    Icon = UIDataUtils::GetCostSprite(parts[0].Str().ends_with("-ZS") ? CostType::diamond : CostType::gold);
}

void OA_Bulletin::OnTapButton() {
    const BulletinCfgItem* bulletin = CfgDataCollection::GetBulletinCfgData().GetBulletinCfgItem(currentId);
    if (!bulletin) return;
    if (bulletin->IsPromotion())
        return System::OpenAddress(ServerConfig::GetPromotionUrl(bulletin->extraMsg));
    // Plain notices and rewards already taken stop here, since IsChecked is false for both.
    if (!IsChecked) return;
    ChestWorkflows::Workflow_CheckBulletinReward(currentId);
    // Refills the list too, so that the marks on the buttons follow the reward just taken.
    Refresh();
}
