/*
 * Turns a promised text into rewards, gives them to the player and queues a reply that shows them.
 * Give splits the text at its commas and passes the pieces to Add, which sorts them by kind and
 * draws what is left open. All pieces are collected in one Reward first, so that a chest among
 * them can take in the others wherever it stands in the text.
 */
#include "localserver/operations/ActivityReward.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/common/DataUtil.h"
#include "game/display/RewardKey.h"
#include "game/store/CostHelper.h"
#include "localserver/chests/ChestContent.h"
#include "localserver/equipment/NewEquipment.h"
#include "localserver/hangar/SuitablePlanes.h"

using namespace engine;

namespace {

// Only the first letter of the drawn type is kept, and the grade follows it: A1 with grade 3
// becomes A3. This relies on the part types following A1 in the enum without a gap.
Text DrawPart(const Text& grade) {
    const int part = static_cast<int>(CostType::A1) + Random::Shared().Range(0, 12);
    return ToText(static_cast<CostType>(part)).Str().substr(0, 1) + grade;
}

PlaneCategory CategoryOf(const Text& name) {
    PlaneCategory category{};
    // An unknown name is an error, as the category would otherwise silently keep its zero value.
    if (!FromText(TypeOf<PlaneCategory>(), &category, name)) throw Error("no category of planes: " + name);
    return category;
}

}  // namespace

void ActivityReward::Give(Requests& request, const Text& promised, std::string_view tag) {
    Player& player = *request.player;
    ActivityReward all(player);
    int chest = 0;
    for (const Text& one : Split(promised, ',')) {
        // A chest isn't added to the reward. Its number is kept until the other pieces are known.
        if (one.Str().starts_with("BX"))
            chest = DataUtil::ExtractChestId(one);
        else
            all.Add(one);
    }
    Json shown = all._reward.Content();
    if (chest == 0)
        all._reward.GiveTo(player);
    else
        shown = Json::Object{{"BX-" + std::to_string(chest),
                              ChestContent(player, chest, player.League(), "", all._reward).Open()}};
    if (!tag.empty()) shown.Set("_tag", tag);
    // The content is written as text, so the profile entry holds JSON inside a string.
    request.replies.push_back(ReplyItem("UpdateProfile", Json::Object{{"_OARwd", shown.Write()}}));
}

void ActivityReward::Add(const Text& promised) {
    const auto parts = Split(promised, ':');
    // "R-JB:500" splits into the key "R-JB" and 500. Without exactly one colon, or with an
    // unreadable number, the amount is 0 and the next line throws.
    const int amount = parts.size() == 2 ? ReadNumber<int>(parts[1]).value_or(0) : 0;
    if (amount < 1) throw Error("no reward: " + promised);
    const RewardKey key(parts[0]);
    if (key.kind == "R") return AddResource(key.choice, amount);
    // Where the code doesn't name a single item, one is drawn and gets the whole amount. The same
    // goes for the two kinds below.
    if (key.kind == "MK") return AddResource(key.IsOne() ? key.code : ToText(DrawModule()), amount);
    if (key.kind == "LJ") return AddResource(key.IsOne() ? key.code : DrawPart(key.code), amount);
    if (key.kind == "LT")
        return _reward.Add(
            "LT", key.IsOne() ? key.code : SuitablePlanes(_player).Draw(CategoryOf(key.code)).ID, amount);
    if (key.IsWeapon()) return _reward.Add(key.kind, key.Weapon(), amount);
    if (key.kind == "CKey") return _reward.Add("CKey", amount);
    if (key.kind == "_R") return _reward.Add("OA", parts[0], amount);
    // A choice of 7 with an amount of 2 adds 14. A choice that isn't a number counts as 1.
    if (key.kind == "VIP") return _reward.Add("VIP", ReadNumber<int>(key.choice).value_or(1) * amount);
    if (key.kind == "FJ") return _reward.AddPlane(key.code);
    if (key.kind == "AV") return _reward.AddAvatar(_player, key.choice);
    if (key.kind != "E") throw Error("there is no reward of the kind " + key.kind);
    const RewardKey::Piece piece(key.choice);
    // Unlike the kinds above, equipment is drawn anew for each piece.
    for (int i = 0; i < amount; ++i) _reward.Add("E", DrawEquipment(piece.type, piece.level), 1);
}

/// Currencies have codes of their own in rewards.
void ActivityReward::AddResource(const Text& name, int amount) {
    // A name that UnifyCostTypeName changes is such a code and is added under itself, as is AX.
    // Other names go under "DJ".
    const bool hasCode = name == "AX" || CostHelper::UnifyCostTypeName(name) != name;
    hasCode ? _reward.Add(name, amount) : _reward.Add("DJ", name, amount);
}
