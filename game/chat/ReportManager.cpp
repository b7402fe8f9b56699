/*
 * Keeps two lists of player ids: the blocked ones are also stored as JSON in the player's
 * preferences, the reported ones live in memory only. LoadLocalBlockList has to run before Block,
 * because Block writes the whole list in memory over the stored one.
 */
#include "game/chat/ReportManager.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/common/DataUtil.h"
#include "game/common/Debugger.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/net/Client.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

constexpr const char* BlockListKey = "BlockList";

}

void ReportManager::LoadLocalBlockList() {
    _blockList.clear();
    const Json stored = DataUtil::ParseRecord(LocalUserProfile::Inst()->Prefs.GetString(BlockListKey));
    for (const Json& id : stored.Items()) _blockList.push_back(static_cast<int>(id.Number().value_or(0)));
}

void ReportManager::Report(int id) {
    // The server hears of each id once, but the player sees the confirmation every time.
    if (!std::ranges::count(_reportList, id)) {
        Client::Request("ReportUser", {id});
        _reportList.push_back(id);
    }
    UGUIDialogPage::Show("Info", "ReportSuccess", nullptr, {"Ok"});
}

void ReportManager::Block(int id) {
    Debugger::Log(Format("Block : {0}", id));
    // An id that is already listed causes neither a second entry nor another save.
    if (InBlockList(id)) return;
    _blockList.push_back(id);
    const LocalUserProfile& local = *LocalUserProfile::Inst();
    local.Prefs.SetString(BlockListKey, Json(Json::List(_blockList.begin(), _blockList.end())).Write());
    local.Save();
    AVChatMessageHandler::Inst()->RefreshGlobalDisplayMsg();
    AVChatMessageHandler::Inst()->RefreshTeamDisplayMsg();
}

bool ReportManager::InBlockList(int id) const { return std::ranges::count(_blockList, id) > 0; }
