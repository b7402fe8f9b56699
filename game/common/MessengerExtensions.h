#pragma once

#include <vector>

#include "engine/reflect/Boxed.h"

/// The events of Messenger for scripts, which know these methods by both names:
///
///     Messenger.AddListener("PlaneLevelUpgraded", OnUpgraded)  -- function OnUpgraded(planeCode)
///     Messenger.Broadcast("UserProfileUpdate")
class MessengerExtensions {
public:
    /// Calls the function with the values of the event, after the game's own listeners. An error in it is
    /// logged. It ends with its script.
    static void AddListener(const engine::Text& event, const engine::Ref<engine::AnyFunction>& listener);
    static void RemoveListener(const engine::Text& event, const engine::Ref<engine::AnyFunction>& listener);

    static void Broadcast(const engine::Text& event) { Send(event, {}); }
    static void Broadcast_G1(const engine::Text& event, engine::Boxed a) { Send(event, {a}); }
    static void Broadcast_G2(const engine::Text& event, engine::Boxed a, engine::Boxed b) {
        Send(event, {a, b});
    }
    static void Broadcast_G3(const engine::Text& event, engine::Boxed a, engine::Boxed b, engine::Boxed c) {
        Send(event, {a, b, c});
    }
    static void Broadcast_G4(const engine::Text& event, engine::Boxed a, engine::Boxed b, engine::Boxed c,
                             engine::Boxed d) {
        Send(event, {a, b, c, d});
    }
    static void Broadcast_G5(const engine::Text& event, engine::Boxed a, engine::Boxed b, engine::Boxed c,
                             engine::Boxed d, engine::Boxed e) {
        Send(event, {a, b, c, d, e});
    }

protected:
    static bool ScriptsHear(std::string_view event);
    static void TellScripts(std::string_view event, const std::vector<engine::Boxed>& payload);
    static void ClearScripts(std::string_view event);

private:
    static void Send(const engine::Text& event, std::vector<engine::Boxed> payload);
};
