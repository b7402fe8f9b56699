#pragma once

#include "game/player/PlayerProfile.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Who a player is, and in tabs what he has done: the player himself, or another one inside the page that has
/// led to him.
class Profile_Person : public AbstractPage {
public:
    struct Params {
        engine::Ref<::PlayerProfile> PlayerProfile;  // none for the player himself
    };

    UIBinding::BoolProperty IsMe;
    UIBinding::Property<engine::Text> UserAlias;
    UIBinding::Property<engine::Text> UserAvatar;
    UIBinding::Property<engine::Text> PlayerTag;
    UIBinding::IntProperty Level;
    UIBinding::Property<engine::Text> LevelLabel;
    UIBinding::FloatProperty ExpProgress;
    UIBinding::Property<engine::Text> ExpDetail;
    UIBinding::Property<engine::Text> RankSprite;
    UIBinding::Property<engine::Text> RankName;  // empty for who has not fought in this season
    UIBinding::BoolProperty InTeam;
    UIBinding::Property<engine::Text> TeamName;
    UIBinding::Property<engine::Text> TeamAvatar;
    UIBinding::BoolProperty IsVip;
    UIBinding::Property<engine::Text> VipLeftTime;
    /// Others see only that he is a VIP.
    UIBinding::BoolProperty DisplayVipLeftTime;
    /// Whether he has won a season trophy.
    UIBinding::BoolProperty GeneralMedalVisible;
    /// The open tab, from 1 on.
    UIBinding::IntProperty ActiveIndex;

    void OnTapBtn(int index);
    // The player can tap these of his own.
    void ChangeAvatar();
    void ClickRank();
    void ClickTeam();
    void ClickPlayerTag();
    void OnTapVipInfo();

    AbstractPage* ShowTabPage(std::string_view pageName, const PageParam& param = {}) override;

protected:
    void OnRefresh() override;
    void OnBringIn() override;
    void OnDismiss() override { Param.Clear(); }

private:
    void ShowPlayer();
    void ShowLevel();

    engine::Ref<PlayerProfile> _player;
};
