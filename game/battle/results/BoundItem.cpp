/*
 * Holds what one reward displays; SetAmount starts the number at zero, and CountUp or Complete
 * brings it to the full amount.
 */
#include "game/battle/results/BoundItem.h"

#include "engine/data/Format.h"
#include "game/display/UIDataUtils.h"

using namespace engine;

void BoundItem::Show(const Text& icon, RewardWorth worth, const Text& topText) {
    IconName = icon;
    WorthColor = UIDataUtils::GetWorthColor(worth);
    TopText = topText;
    RewardNumColor = Color::White;
    _amount = 0;
}

void BoundItem::SetAmount(int amount) {
    _amount = amount;
    ShowAmount(0);
}

void BoundItem::CountUp() {
    if (_amount == 0) return;
    _counting = Tween::Between(this, 0, _amount, [this](int now) { ShowAmount(now); }, 0.6f);
    _counting->SetRealTime();
}

void BoundItem::Complete() {
    // A tween still running would write over the full amount.
    if (_counting) _counting->Kill();
    if (_amount != 0) ShowAmount(_amount);
}

// A negative number brings its own minus sign, so only the others get a plus.
void BoundItem::ShowAmount(int amount) { RewardNum = Format(amount < 0 ? "{0:N0}" : "+{0:N0}", amount); }
