#include "game/hangar/pages/LevelGainItem.h"

#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/pages/PlaneStrength.h"

using namespace engine;

void LevelGainItem::Show(PlaneAttrType type, float now, float next, bool grows) {
    _type = type;
    Icon = UIDataUtils::GetPlaneAttrIcon(type);
    AttrName = LocalizeUtils::GetPlaneAttrName(type);
    Gain = next > now ? "+" + UIDataUtils::FormatFloat2(next - now) : "";
    OwnProgress = PlaneStrength::OnBar(type, next);
    if (_growth) _growth->Kill();
    if (!grows) return ShowNow(now);
    _growth = Tween::Between(
        this, _now, now, [this](float value) { ShowNow(value); }, 0.6f);
}

void LevelGainItem::ShowNow(float now) {
    _now = now;
    AttrVal = UIDataUtils::FormatFloat2(now);
    BasicProgress = PlaneStrength::OnBar(_type, now);
}
