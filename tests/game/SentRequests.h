#pragma once

#include "engine/script/LuaEnvironment.h"

/// Replaces the game server and notes the requests: "* UpgradePlane A01" for one during which the player can
/// tap nothing.
class SentRequests {
public:
    SentRequests() {
        lua->Expose([](const engine::ClassInfo&) { return true; });
        lua->Run(R"(
            sent = {}
            local function hear(mask)
                return function(method, values)
                    for _, value in ipairs(values) do method = method .. ' ' .. value:ToText() end
                    table.insert(sent, mask .. method)
                    return true
                end
            end
            hotfix(Client, 'Request', hear('* '))
            hotfix(Client, 'RequestWithoutMask', hear(''))
            function takeSent() local all = sent; sent = {}; return all end
        )");
    }

    /// The requests since the last call.
    std::vector<engine::Text> Take() { return lua->Global<std::vector<engine::Text>()>("takeSent")(); }

private:
    engine::Ref<engine::LuaEnvironment> lua = engine::Make<engine::LuaEnvironment>();
};
