#pragma once

#include "localserver/Batch.h"

/// Sends a request to the game server as a device would, but without a game. Returns the replies: the changes
/// of the profile and what else the server has to say.
inline engine::Json SendAs(const std::string& playersFolder, const char* user, const char* device,
                           const char* request, engine::Json::List values = {},
                           const Requests::Form& form = {}) {
    static double time = 0;  // else the server would take a second request for the first one
    values.emplace_back(time += 1000);
    const engine::Json sent = engine::Json::Object{{"method", request}, {"params", std::move(values)}};
    return *Batch(playersFolder, user, device, form, {sent.Write()}).GoOn();
}

/// The server's last word: the name of a reply, or the code of an error.
inline engine::Text LastReply(const engine::Json& replies) {
    const engine::Json& last = replies[replies.Size() - 1];
    return last["method"] == "ProcessError" ? last["params"][0].ToText() : last["method"].ToText();
}
