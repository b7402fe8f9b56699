/*
 * Offers one call for each kind of battle text and hands it to the label of that kind, so texts of
 * different kinds don't replace each other. Some calls carry their times here, others take them
 * from the configuration in the source file. The labels are references that have to be set before
 * the first call, since they are used without a test.
 */
#pragma once

#include "game/battle/hud/InGameLabelItem.h"
#include "game/battle/hud/InGameRewardGoldItem.h"
#include "game/common/MonoSingleton.h"

/// Shows short texts in the middle of a battle. Each kind has a place of its own, and shows its newest text.
class TextManager : public MonoSingleton<TextManager> {
public:
    engine::Ref<InGameLabelItem> gameModeItem;
    engine::Ref<InGameLabelItem> gameInfoItem;
    engine::Ref<InGameLabelItem> x2damageItem;
    engine::Ref<InGameLabelItem> autoPilotItem;
    engine::Ref<InGameLabelItem> newEnemyComing;
    engine::Ref<InGameLabelItem> warnningTime;
    engine::Ref<InGameLabelItem> countTime;
    engine::Ref<InGameRewardGoldItem> rewardGoldItem;

    void ShowGameMode(const engine::Text& mainText, const engine::Text& subText);
    void ShowGameInfo(const engine::Text& text);
    void ShowWarnningTime(const engine::Text& text, float duration);
    void ShowCountTime(const engine::Text& text, float duration) {
        // The fades are next to nothing, so that a count can follow the last one without a visible
        // blend.
        countTime->ShowText(0.01f, duration, 0.01f, text);
    }
    void ShowNewEnemyComing();
    void ShowRewardGold(int gold);
    void ShowX2damange(const engine::Text& text) { x2damageItem->ShowText(0.25f, 2, 0.25f, text); }
    // Lasts 0.25 + 10 + 0.25 = 10.5 seconds, unless DismissAutoPilotInfo ends it earlier.
    void ShowAutoPilotInfo(const engine::Text& text) { autoPilotItem->ShowText(0.25f, 10, 0.25f, text); }
    void DismissAutoPilotInfo() { autoPilotItem->DismissText(); }

protected:
    void Construct() override;

private:
    void Hide() { Object()->SetActive(false); }
};
