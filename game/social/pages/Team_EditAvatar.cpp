/*
 * Lets the player put an emblem together from a shield and a sign. OnBringIn splits the given
 * emblem into backIndex and foreIndex, and Refresh builds the text, the labels and both lists from
 * these two numbers. Arrows and list items alike end in Change, which is the place where a choice
 * takes effect. Confirming hands the finished emblem to Team_Create as its parameter.
 */
#include "game/social/pages/Team_EditAvatar.h"

#include <ranges>

#include "engine/data/Numbers.h"
#include "engine/tween/Tween.h"
#include "game/common/LanguageManager.h"
#include "game/social/pages/StepChoice.h"
#include "game/social/pages/Team_Create.h"
#include "game/social/pages/UGUITeamAvatarBinding.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

// More than 9 would break the emblem's text, which has no separator: shield 1 with sign 11 and
// shield 11 with sign 1 would both be "111".
constexpr int Kinds = 9;  // of shields, and of signs

Text EmblemOf(int shield, int sign) { return Format("{0}{1}", shield, sign); }

// Whatever is given becomes a valid part: unreadable text and 0 become 1, and 12 becomes 9.
int PartOf(const Text& number) { return Clamp(ReadNumber<int>(number).value_or(1), 1, Kinds); }

}  // namespace

void Team_EditAvatar::OnCreate() {
    Shields.OnItemSelect.Add({this, &Team_EditAvatar::OnShieldChosen});
    Signs.OnItemSelect.Add({this, &Team_EditAvatar::OnSignChosen});
    const auto resize = [this](float size) { emblem->SetLocalScale(size * Vector3::One); };
    // One tween is made here and restarted on a change; it lets the emblem shrink from 1.15 to its
    // normal size.
    _bounce = Tween::Between(this, 1.15f, 1.0f, resize, 0.3f)->SetEase(Ease::OutBack)->Keep();
}

void Team_EditAvatar::OnBringIn() {
    Text sign, shield;
    // The sign comes before the shield here, the reverse of EmblemOf.
    UGUITeamAvatarBinding::ParseAvatar(Param.As<Params>().TeamAvatar, sign, shield);
    backIndex = PartOf(shield);
    foreIndex = PartOf(sign);
    Refresh();
}

void Team_EditAvatar::Refresh() {
    TeamAvatar = EmblemOf(backIndex, foreIndex);
    BackLabel = LanguageManager::GetValue("BackLabel", backIndex, Kinds);
    ForeLabel = LanguageManager::GetValue("ForeLabel", foreIndex, Kinds);
    const auto kinds = std::views::iota(1, Kinds + 1);
    // Each list varies one part and keeps the other. With shield 3 and sign 5, the shields show
    // "15" to "95" and the signs "31" to "39", so both must be filled again after either part
    // changes.
    Shields.Fill(kinds, [this](auto& item, int kind) { item.Show(EmblemOf(kind, foreIndex), TeamAvatar); });
    Signs.Fill(kinds, [this](auto& item, int kind) { item.Show(EmblemOf(backIndex, kind), TeamAvatar); });
}

// A step of 5 from 7 stops at 9; the next step forward goes to 1.
void Team_EditAvatar::OnTapBack(int step) { Change(StepChoice(backIndex, step, 1, Kinds), foreIndex); }
void Team_EditAvatar::OnTapFore(int step) { Change(backIndex, StepChoice(foreIndex, step, 1, Kinds)); }

void Team_EditAvatar::OnShieldChosen(UIBinding::ItemContext* item) {
    // Positions count from 0, but parts from 1.
    Change(item->PositionIndex + 1, foreIndex);
}
void Team_EditAvatar::OnSignChosen(UIBinding::ItemContext* item) {
    Change(backIndex, item->PositionIndex + 1);
}

void Team_EditAvatar::Change(int shield, int sign) {
    // Choosing what is already shown neither fills the lists again nor restarts the bounce.
    if (shield == backIndex && sign == foreIndex) return;
    backIndex = shield;
    foreIndex = sign;
    Refresh();
    _bounce->Restart();
}

void Team_EditAvatar::OnTapConfirm() {
    PageMgr::ShowPopTabPage("PopPage_Team", "Team_Create", PageMgr::ParamOf<Team_Create>(TeamAvatar.Value));
}
