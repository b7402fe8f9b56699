#pragma once

#include "engine/tween/Tween.h"
#include "game/ui/binding/Property.h"
#include "game/ui/binding/UGUIMonoContext.h"

/// The card of the chest that tasks and gifts fill with points.
class UGUITask_ScoreChest : public UGUIMonoContext {
public:
    UIBinding::Property<engine::Text> Tip;
    UIBinding::Property<engine::Text> ChestName;
    UIBinding::IntProperty League;  // the player's, which decides what is in the chest
    UIBinding::FloatProperty Progress;
    UIBinding::Property<engine::Text> ProgressTxt;
    UIBinding::BoolProperty CanReceive;
    UIBinding::Property<engine::Text> ReceiveTip;
    UIBinding::Property<engine::Text> ChestIcon;

    /// Whether the chest is full. Then further points would be lost, so the player is told to open it first.
    static bool MustBeReceivedFirst();

    void RefreshUIScoreChest();
    void OnTapReceive();
    /// Shows the chest's content.
    void OnTapScoreChest();

private:
    void ShowScore(int score);

    int _lastScore = 0;
    bool _inited = false;
    engine::Ref<engine::Tween> _count;
};
