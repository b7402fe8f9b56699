/*
 * Fills one row of a plane's attributes and, after an upgrade, lets its number and bar run from
 * the value last shown to the new one.
 */
#include "game/hangar/pages/LevelGainItem.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PlaneStrength.h"
#include "game/ui/binding/NumberCount.h"

using namespace engine;

void LevelGainItem::Show(PlaneAttrType type, float now, float next, bool grows) {
    _type = type;
    Icon = UIDataUtils::GetPlaneAttrIcon(type);
    AttrName = LocalizeUtils::GetPlaneAttrName(type);
    Gain = next > now ? "+" + UIDataUtils::FormatAttr(type, next - now) : "";
    OwnProgress = PlaneStrength::OnBar(type, next);
    // A row may be shown again while it still grows; two growths would both write the shown value.
    if (_growth) _growth->Kill();
    if (!grows) return ShowNow(now);
    constexpr float BetweenRows = 0.25f;
    _growth = Tween::Between(
        this, _now, now, [=, this](float value) { ShowNow(NumberCount::Passing(value, now)); }, 0.6f);
    // The delay grows with the row's place: PositionIndex 0 waits 0.25 seconds, PositionIndex 2
    // waits 0.75.
    _growth->SetDelay(BetweenRows * static_cast<float>(PositionIndex + 1))
        ->OnPlay({this, &LevelGainItem::LightUp});
}

void LevelGainItem::LightUp() {
    Growths = Growths + 1;
    UnitsAudioHelper::PlayeUIClip("LevelUpRewardItem");
}

void LevelGainItem::ShowNow(float now) {
    _now = now;
    AttrVal = UIDataUtils::FormatAttr(_type, now);
    BasicProgress = PlaneStrength::OnBar(_type, now);
}
