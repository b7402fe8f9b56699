/*
 * Answers a report against another player and a question about how much of the team is here.
 * Presence has two sources: real players are in the online set that the chat server keeps, and
 * rivals go by RivalLife.
 */
#include "localserver/chat/ChatRequests.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "localserver/chat/Conversations.h"
#include "localserver/league/Rivals.h"
#include "localserver/social/RivalLife.h"

using namespace engine;

void ChatRequests::ReportUser(int id) {
    const int reporter = player->Id();
    if (id < 0 || id == reporter) return;  // rivals whom nobody plays only say what the game lets them say
    Player* reported = players->Find(id);
    if (!reported) throw Error(Format("there is no player {0}", id));
    // The reporter gets the same reply whatever TakeReport returns; only the log differs.
    if (reported->TakeReport(reporter)) Log::Warning(Format("player {0} reports player {1}", reporter, id));
    Reply("ReportUserSuccess", {});
}

void ChatRequests::CheckOnline() {
    const Team* team = players->TeamOf(*player);
    const std::set<int>& online = Conversations::Of(players->Folder()).online;
    const auto isHere = [&](const auto& member) {
        const int id = member.first;
        return Rivals::IsRival(id) ? RivalLife::IsHere(id) : online.contains(id);
    };
    // Without a team the answer is 0.
    Reply("CheckOnlineSuccess", team ? std::ranges::count_if(team->members, isHere) : 0);
}
