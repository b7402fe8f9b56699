#pragma once

#include <unordered_map>

#include "game/common/MonoSingleton.h"
#include "game/player/PlayerProfile.h"

/// Shows other players, and remembers them for a while.
class PlayerProfilePool : public MonoSingletonAC<PlayerProfilePool> {
public:
    /// Seconds after which a player is asked for again.
    static constexpr int UpdateInterval = 300;

    /// As a tab of the page that asks; the player himself has a page of his own. Whoever is not known yet is
    /// shown when the server has answered.
    void ShowPlayerInfo(int userId, const engine::Text& fromPage);
    /// The server's answer.
    void UpdatePlayerInfo(const engine::Json& info);

protected:
    void Construct() override;
    void Release() override {}

private:
    void Show(PlayerProfile* profile) const;

    std::unordered_map<int, engine::Ref<PlayerProfile>> _profiles;
    engine::Text _fromPage;  // the one that asked last
};
