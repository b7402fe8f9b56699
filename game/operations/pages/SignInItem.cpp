/*
 * Fills one card per login reward in two steps: first the reward's look from its style, then the
 * state of its day from the record. Days count from 1, so day 1 shows rewards[0].
 */
#include "game/operations/pages/SignInItem.h"

#include <ranges>

#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/operations/LoginRewardProfile.h"
#include "game/tasks/SignInData.h"

using namespace engine;

namespace {

/// Chests and planes come alone.
Text AmountText(const Text& id, int amount) {
    const bool isAlone = id.Str().starts_with("BX-") || id.Str().starts_with("FJ");
    return isAlone ? "" : Format("x{0:N0}", amount);
}

}  // namespace

void SignInItem::ShowAll(const LoginRewardProfile& record, UIBinding::Collection<SignInItem>& cards) {
    double timeToWait = 0;
    const auto rewards = record.Rewards();
    // Next also fills in the time to wait; above 0, it counts as today's reward having been taken.
    const int next = record.Next(timeToWait), days = static_cast<int>(rewards.size());
    cards.Fill(std::views::iota(1, days + 1), [&](SignInItem& card, int day) {
        card.SetItemData(*UIDataUtils::GetSignInData(0, day, rewards[static_cast<size_t>(day - 1)]));
        card.SetState(next, timeToWait > 0);
        card.IsLast = day == days;
    });
}

void SignInItem::SetItemData(const SignInData& reward) {
    const auto style = UIDataUtils::GetSignInItemStyle(reward);
    id = reward.Id;
    Day = reward.Day;
    Icon = style.icon;
    IconEuler = style.iconAngle;
    ItemName = style.name;
    Amount = AmountText(reward.Id, reward.Amount);
    AmountColor = style.amountColor;
    IsFJ = reward.Id.Str().starts_with("FJ");
    FJIcon = style.planeTexture;
}

// Compares with Day, so SetItemData must run first. With next at 4 and today's reward taken, day 3
// is clickable but not receivable, and days 1 to 3 are checked; if it is not taken, day 4 is both.
// At -1 every day is checked.
void SignInItem::SetState(int next, bool isTakenToday) {
    CanReceive = !isTakenToday && Day == next;
    CanClick = Day == (isTakenToday ? next - 1 : next);
    CheckMark = next == -1 || (next > 0 && Day < next);
    DayStr = CanClick ? LanguageManager::GetValue("Today") : LanguageManager::GetValue("OneDay", Day.Value);
}
