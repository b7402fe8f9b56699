#pragma once

#include "engine/data/Json.h"
#include "game/common/RewardContentItem.h"
#include "game/player/PlayerRecord.h"

/// The rewards that the game server sends: {"JB": 100, "LT": {"A01": 3}}. Pages show them. The player's new
/// amounts come under other keys of the same answer.
class ProfileUtils : public PlayerRecord<ProfileUtils> {
public:
    // These read keys of the server's answer.

    /// The content of the chest that is being opened.
    void LoadTempChestContent(const engine::Text& json);
    /// The reward of an activity.
    void LoadOARwd(const engine::Text& json);
    /// The reward of an event's stage, of the first purchase, or of the day.
    void LoadEtcRwd(const engine::Text& json);

    /// The content of the last chest, or the reward of the last activity.
    static std::vector<RewardContentItem>& GetTempChestContent() { return Inst()->_content; }
    /// The content of chests for which nobody waited any more when the server answered. The hangar shows it.
    static std::vector<RewardContentItem>& LateContent() { return Inst()->_lateContent; }

    /// Adds experience that the server will confirm. A new level also brings diamonds, and is shown.
    static void LocalAddExp(int exp);
    /// Notes which planes he could not get before a battle or a new level, and marks them as new in the
    /// hangar.
    static void NoteNewPlanes(const std::vector<engine::Text>& before);
    static const std::vector<engine::Text>& NewPlanes() { return Inst()->_newPlanes; }

private:
    using Content = std::vector<RewardContentItem>;

    /// Reads rewards, in the order in which pages show them. Null gives none.
    static void ParseChestContentWithDic(const engine::Json& rewards, Content& content);
    static void ShowStageReward(const engine::Json& rewards);
    static void ShowFirstCharge(const engine::Json& rewards);
    static void ShowDailyGift(const engine::Json& rewards);
    static void RewardNewLevel();
    static void Show(const char* page, const Content& content);
    /// Lets the hangar show the content.
    static void ShowLater(const Content& content);

    Content _content;
    Content _lateContent;
    std::vector<engine::Text> _newPlanes;
};
