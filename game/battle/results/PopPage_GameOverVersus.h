#pragma once

#include "game/battle/results/PopPage_GameOverHorizontal.h"

/// The result of battles against other players, who may want to meet again: for a while, all who are still
/// there can ask for a rematch.
class PopPage_GameOverVersus : public PopPage_GameOverHorizontal {
public:
    UIBinding::BoolProperty RematchVisible = true;
    UIBinding::Property<engine::Text> RematchTip;
    UIBinding::Property<engine::Text> RematchCountDown;  // in seconds; empty when nobody can be asked
    UIBinding::BoolProperty RematchEnable;

    void OnTapRematch();

    void Update() override;

protected:
    void ShowBattle() override;
    void OnBringIn() override;

private:
    void OnEventCall(uint8_t eventCode, const engine::Boxed& content, int senderId);
    void ShowRematch(bool canAsk);

    float _rematchCountDown = 0;
};
