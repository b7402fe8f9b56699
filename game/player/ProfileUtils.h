#pragma once

#include "engine/data/Json.h"
#include "game/common/RewardContentItem.h"
#include "game/player/PlayerRecord.h"

/// What the game server gives the player, as it writes it: {"JB": 100, "LT": {"A01": 3}}. The amounts reach
/// the profile by other keys of the same answer; this shows them.
class ProfileUtils : public PlayerRecord<ProfileUtils> {
public:
    // These read keys of the profile.

    /// The chest that is being opened.
    void LoadTempChestContent(const engine::Text& json);
    /// The reward of an activity.
    void LoadOARwd(const engine::Text& json);
    /// Of a stage of an event, of the first purchase, or of the day.
    void LoadEtcRwd(const engine::Text& json);

    /// What the last chest or activity gave.
    static std::vector<RewardContentItem>& GetTempChestContent() { return Inst()->_content; }

    /// Experience that the server will confirm. A new level brings diamonds and is shown.
    static void LocalAddExp(int exp);

private:
    using Content = std::vector<RewardContentItem>;

    /// In the order in which pages show it. Null gives nothing.
    static void ParseChestContentWithDic(const engine::Json& rewards, Content& content);
    static void ShowStageReward(const engine::Json& rewards);
    static void ShowFirstCharge(const engine::Json& rewards);
    static void ShowDailyGift(const engine::Json& rewards);
    static void RewardNewLevel();

    Content _content;
};
