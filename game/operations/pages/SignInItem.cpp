#include "game/operations/pages/SignInItem.h"

#include "game/common/LanguageManager.h"
#include "game/settings/UIDataUtils.h"
#include "game/tasks/SignInData.h"

using namespace engine;

namespace {

/// Chests and planes come alone.
Text AmountText(const Text& id, int amount) {
    const bool isAlone = id.Str().starts_with("BX-") || id.Str().starts_with("FJ");
    return isAlone ? "" : Format("x{0:N0}", amount);
}

}  // namespace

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

void SignInItem::SetState(int next, bool isTakenToday) {
    CanReceive = !isTakenToday && Day == next;
    CanClick = Day == (isTakenToday ? next - 1 : next);
    CheckMark = next == -1 || (next > 0 && Day < next);
    DayStr = CanClick ? LanguageManager::GetValue("Today") : LanguageManager::GetValue("OneDay", Day.Value());
}
