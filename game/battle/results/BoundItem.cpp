#include "game/battle/results/BoundItem.h"

#include "engine/data/Format.h"

using namespace engine;

namespace {
constexpr Color WorthColors[] = {Color32{169, 186, 203}, Color32{61, 187, 98}, Color32{47, 143, 232},
                                 Color32{142, 92, 240}, Color32{255, 197, 51}};
}  // namespace

void BoundItem::Show(const Text& icon, RewardWorth worth, const Text& topText) {
    IconName = icon;
    WorthColor = WorthColors[static_cast<size_t>(worth)];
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
    _counting = Tween::Between(
        this, 0, _amount, [this](int now) { ShowAmount(now); }, 0.6f);
    _counting->SetRealTime();
}

void BoundItem::Complete() {
    if (_counting) _counting->Kill();
    if (_amount != 0) ShowAmount(_amount);
}

void BoundItem::ShowAmount(int amount) { RewardNum = Format(amount < 0 ? "{0:N0}" : "+{0:N0}", amount); }
