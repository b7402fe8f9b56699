#include "localserver/requests/ChatRequests.h"

#include "engine/core/Log.h"
#include "engine/data/Format.h"

using namespace engine;

void ChatRequests::ReportUser(int id) {
    const int reporter = player->Number("id");
    if (id < 0 || id == reporter) return;  // rivals whom nobody plays only say what the game lets them say
    Player* reported = players->Find(id);
    if (!reported) throw Error(Format("there is no player {0}", id));
    if (reported->TakeReport(reporter)) Log::Warning(Format("player {0} reports player {1}", reporter, id));
    Reply("ReportUserSuccess", {});
}
