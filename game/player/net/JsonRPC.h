#pragma once

#include "engine/data/Json.h"

/// The envelopes in which requests and replies travel.
class JsonRPC {
public:
    static std::string ConstructJSONRPC(std::string_view method, const engine::Text& userId, double time,
                                        const std::vector<std::string>& values);
    /// Does what the reply says. False when it is no envelope: then nothing was done, and the player learns
    /// it.
    static bool ParseJSONRPC(std::string_view json);
    static void DiaplayErrorDialog(const engine::Text& msg);
};
