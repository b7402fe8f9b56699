#pragma once

#include <unordered_map>

#include "game/common/MonoSingleton.h"
#include "game/player/PlayerProfile.h"

/// Opens the pages of other players, and keeps their data for a while.
class PlayerProfilePool : public MonoSingletonAC<PlayerProfilePool> {
public:
    /// Seconds after which the server is asked again for a player.
    static constexpr int UpdateInterval = 300;

    /// Opens a player's page as a tab of the page that asks; the player himself has a page of his own. A
    /// player who is not known yet is shown when the server has answered, unless the scene is another one
    /// then.
    void ShowPlayerInfo(int userId, const engine::Text& fromPage);
    /// Takes over the server's answer.
    void UpdatePlayerInfo(const engine::Json& info);

protected:
    void Construct() override;

private:
    void Show(PlayerProfile* profile) const;

    std::unordered_map<int, engine::Ref<PlayerProfile>> _profiles;
    engine::Text _fromPage;  // the page that asked last
    engine::Ref<engine::SceneObject> _askedIn;
};
