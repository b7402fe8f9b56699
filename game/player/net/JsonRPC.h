#pragma once

#include "engine/data/Json.h"

/// Writes and reads the texts that contain requests and replies.
class JsonRPC {
public:
    static std::string ConstructJSONRPC(std::string_view method, const engine::Text& userId, double time,
                                        const std::vector<std::string>& values);
    /// Handles a reply. False when the text is no reply; then nothing has changed, and the player is told.
    static bool ParseJSONRPC(std::string_view json);
    static void DiaplayErrorDialog(const engine::Text& msg);
};
