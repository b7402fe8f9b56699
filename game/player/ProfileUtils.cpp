/*
 * Turns rewards from the server into lists of items and brings them to the player, and also
 * handles the gain of experience and of new planes. The Load functions parse a JSON text, then
 * either open a page or, when the moment is wrong, append the items to a late list through
 * ShowLater. The shared _content carries a parsed reward from here to the chest workflows, so each
 * new reward overwrites the last. Rewards with a stage, first charge or daily gift tag use a local
 * list instead.
 */
#include "game/player/ProfileUtils.h"

#include <algorithm>

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/scene/Scenes.h"
#include "game/analytics/GameAnalysis.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/DataUtil.h"
#include "game/common/Invoker.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/ValueConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/player/GameWatchdog.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/store/FirstPurchaseGift.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/StatusManager.h"

using namespace engine;

namespace {

/// Adds each entry of an object such as {"LT": {"A01": 3, "B02": 5}}.
void AddEach(const Json& rewards, const char* code, std::vector<RewardContentItem>& content) {
    // Null for anything but an object. That is an error and not an empty reward, so the import
    // logs it.
    const auto* amounts = rewards[code].As<Json::Object>();
    if (!amounts) throw Error(Format("the reward \"{0}\" is no JSON object", code));
    for (const auto& [name, amount] : *amounts) {
        RewardContentItem item{code, name};
        // Throws when an amount is not an int. Entries read before it are already in content then.
        RequireValue(amount, TypeOf<int>(), &item.amount);
        content.push_back(std::move(item));
    }
}

/// The chest's name for the analysis; none when the rewards are no chest.
const char* ChestKind(const Json& rewards) {
    const Text tag = rewards["tag"].ToText();
    if (tag == "team") return "战队宝箱";
    if (tag == "free") return "每日礼物";
    if (tag == "score") return "日常任务补给箱";
    if (tag == "fight") return "战斗补给箱";
    if (tag == "iap") return "商店补给箱";
    if (tag == "act") return rewards["@m"].ToText() == "DrGhost" ? "幽灵宝箱" : "赛事宝箱";
    return nullptr;
}

/// The number in a key: 12 in "BX-12".
int ChestId(std::string_view key) {
    const auto parts = Split(key, '-');
    // "BX" alone or "BX-x" gives 0, and in "BX-3-7" only the 3 counts.
    return parts.size() > 1 ? ReadNumber<int>(parts[1]).value_or(0) : 0;
}

/// A reward for an event's stage. The table names it as the player's profile does.
RewardContentItem StageItem(const std::string& name, int amount) {
    if (name == "gold") return {"JB", nullptr, amount};
    if (name == "diamond") return {"ZS", nullptr, amount};
    if (name == "T1") return {"XP", nullptr, amount};
    if (name == "CKey") return {"CKey", nullptr, amount};
    // Any name not listed above is taken as an item's own name, so a new kind of currency needs a
    // line of its own here.
    return {"DJ", name, amount};
}

}  // namespace

// Replaces what content held. For example, {"tag": "free", "JB": 500, "XP": 0, "LT": {"A01": 3}}
// gives JB 500 and LT A01 3: XP is dropped because only amounts above 0 count, and the tag makes
// it a chest for the analysis.
void ProfileUtils::ParseChestContentWithDic(const Json& rewards, Content& content) {
    content.clear();
    if (rewards.Contains("FJ")) content.push_back({"FJ", DataUtil::TryGetString(rewards, "FJ", ""), 1});
    for (const char* code : {"ZS", "JB", "XP", "AX", "VIP", "CKey"})
        if (const int amount = DataUtil::TryGetInt(rewards, code, 0); amount > 0)
            content.push_back({code, nullptr, amount});
    // An avatar is named by its number.
    if (const int avatar = DataUtil::TryGetInt(rewards, "AV", 0); avatar > 0)
        content.push_back({"AV", ToText(avatar), 1});
    // These codes hold an object of names and amounts, unlike the plain numbers above. A present
    // code of another kind throws.
    for (const char* code : {"LT", "DJ", "OA", "DD", "JP", "E"})
        if (rewards.Contains(code)) AddEach(rewards, code, content);
    if (const char* kind = ChestKind(rewards)) GA::GameAnalysis::GA_OpenChest(content, kind);
}

void ProfileUtils::LoadTempChestContent(const Text& json) {
    ParseChestContentWithDic(DataUtil::ParseRecord(json), _content);
    // An open chest page finds the items in _content. Otherwise they move to the late list, and
    // the exchange leaves _content empty so that they are not there twice.
    if (!PageMgr::IsPageActice("PopPage_ChestOpen")) ShowLater(std::exchange(_content, {}));
}

void ProfileUtils::ShowLater(const Content& content) {
    // Appends, so several rewards can wait together.
    std::ranges::copy(content, std::back_inserter(LateContent()));
}

void ProfileUtils::LoadOARwd(const Text& json) {
    const Json rewards = Json::ParseObject(json, "a reward");
    const Json::Member* chest = nullptr;
    // There is no break, so the last key with this prefix wins. The pointer leads into rewards,
    // which must outlive it.
    for (const auto& reward : rewards.Members())
        if (reward.name.starts_with("BX")) chest = &reward;

    // With a chest only its inner object is parsed, otherwise the whole reward.
    ParseChestContentWithDic(chest ? chest->value : rewards, _content);
    // In this scene nothing is opened and the items wait. For a chest, the id is copied into the
    // function that the workflow gets, because chest is gone once this method returns.
    if (Scenes::IsLoaded("Level1"))  // he took it before the game was closed
        ShowLater(std::exchange(_content, {}));
    else if (chest)
        ChestWorkflows::Workflow_OpenChestReward([id = ChestId(chest->name)] { return id; }, {});
    else if (rewards["_tag"] == "earned")
        ChestWorkflows::Workflow_ShowReward();
    else
        ChestWorkflows::Workflow_OpenOARwd(rewards["_tag"].ToText() == "rnd");
    GA::GameAnalysis::Reward_Contents(_content, "运营活动");
    Messenger::Broadcast(MessengerName::MSG_OAMarkUpdate);
}

void ProfileUtils::LoadEtcRwd(const Text& json) {
    const Json rewards = Json::ParseObject(json, "a reward");
    const Text tag = rewards["_tag"].ToText();
    // The tags exclude each other, so at most one of these runs. A reward with another tag shows
    // nothing.
    if (tag == "stg") ShowStageReward(rewards);
    if (tag == "fCharge") ShowFirstCharge(rewards);
    if (tag == "dailyGift") ShowDailyGift(rewards);
}

void ProfileUtils::Show(const char* page, const Content& content) {
    if (Scenes::IsLoaded("Level1")) return ShowLater(content);  // he took it before the game was closed
    PageMgr::ShowPopPage(page, {{"rewardContent", content}});
}

void ProfileUtils::ShowStageReward(const Json& rewards) {
    Content content;
    // Every key but "_tag" is a reward. {"_tag": "stg", "gold": 100, "LT": {"A01": 3}} becomes JB
    // 100 and LT A01 3, and the presence of "LT" selects the page that lists contents.
    for (const auto& reward : rewards.Members()) {
        if (reward.name == "LT")
            AddEach(rewards, "LT", content);
        else if (reward.name != "_tag")
            content.push_back(StageItem(reward.name, DataUtil::TryGetInt(rewards, reward.name, 0)));
    }
    Show(rewards.Contains("LT") ? "PopPage_ChestInclude" : "PopPage_ChestBalance", content);
    GA::GameAnalysis::Reward_Contents(content, "赛事阶段奖励");
}

void ProfileUtils::ShowFirstCharge(const Json& rewards) {
    // Han is asked for only if it exists already, so that this does not create it outside its
    // scene.
    if (Han::Exist()) Han::Inst()->FocusPlane(FirstPurchaseGift::Plane);
    Content content;
    if (rewards.Contains("FJ"))
        content.push_back({"FJ", DataUtil::TryGetString(rewards, "FJ", FirstPurchaseGift::Plane), 1});
    if (rewards.Contains("diamond"))
        content.push_back({"ZS", nullptr, DataUtil::TryGetInt(rewards, "diamond", 0)});
    Show("PopPage_ChestBalance", content);
}

void ProfileUtils::ShowDailyGift(const Json& rewards) {
    // The gift is shown only on top of the visible task page; without it the method ends before
    // the reward is read.
    const AbstractPage* tasks = PageMgr::GetPage("DailyTask_TaskCollection", nullptr, false);
    if (!tasks || !tasks->Shown()) return;
    Content content;
    AddEach(rewards, "LT", content);
    // Declared as an Action so that the page receives that type and not the lambda's own.
    const ChestWorkflows::Action showNewState = [] { StatusManager::HoldDailyTasks(false); };
    PageMgr::ShowPopPage("PopPage_ChestInclude", {{"rewardContent", content}, {"handle", showNewState}});
}

void ProfileUtils::LocalAddExp(int exp) {
    UserProfile& player = *UserProfile::Inst();
    // Must be read before SetExp, which may raise the level. The reward for it is then paid by a
    // delayed call and not within this one.
    const int level = player.Level();
    player.SetExp(player.Exp() + exp);
    if (player.Level() > level) KTools::Invoker::Inst()->InvokeDelay(&ProfileUtils::RewardNewLevel, 0.02f);
    GameWatchdog::SeekEvent_PlayerUpgrade();
}

void ProfileUtils::NoteNewPlanes(const std::vector<Text>& before) {
    std::vector<Text>& planes = Inst()->_newPlanes;
    // Overwrites the list of the last call, then removes what the player had before: with A and B
    // before and A, B and C now, only C remains. The argument must be taken before the change and
    // must not be _newPlanes itself.
    planes = PlaneEtcInfoMgr::Inst()->GetCurrentUnlockedAndOwnedPlane();
    std::erase_if(planes, [&](const Text& plane) { return std::ranges::count(before, plane) > 0; });
    if (!planes.empty()) LocalUserProfile::Inst()->AddNewUnlockPlane(planes);
}

void ProfileUtils::RewardNewLevel() {
    // One Cost serves both the payment and the report, so the two cannot differ.
    const Cost diamonds{CostType::diamond, CfgDataCollection::GetMiscCfgData().UpgradeRwdDmd};
    CostHelper::IncreaseMoney(diamonds.costType, diamonds.costValue);
    GA::GameAnalysis::Reward_PlayerUpgrade(diamonds);
}
