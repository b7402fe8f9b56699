#pragma once

#include "game/config/GameMode.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// The player chooses how he wants to fight with his team-mates, and they are invited.
class PopPage_FriendlyBattle : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;

    void OnTap1v1() { Invite(GameMode::PHOTON_VER_1V1); }
    void OnTap2v2() { Invite(GameMode::PHOTON_VER_2V2); }
    void OnTap4v4() { Invite(GameMode::PHOTON_VER_4V4); }
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;

private:
    void Invite(GameMode mode);
};
