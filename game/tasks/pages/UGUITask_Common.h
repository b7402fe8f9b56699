#pragma once

#include "engine/ui/Rectangle.h"
#include "game/tasks/CommonTaskProfile.h"
#include "game/ui/binding/Property.h"
#include "game/ui/binding/UGUIMonoContext.h"

/// The card of a daily task. It is lower while the next task has not come yet.
class UGUITask_Common : public UGUIMonoContext {
public:
    UIBinding::BoolProperty IsCountDown;
    UIBinding::Property<engine::Text> TimingStr;
    UIBinding::BoolProperty CanReceive;
    UIBinding::Property<engine::Text> RewardIcon;
    UIBinding::IntProperty RewardAmount;
    UIBinding::IntProperty Score;
    UIBinding::Property<engine::Text> Desc;
    UIBinding::Property<engine::Text> Status;  // the progress, such as "2/5"
    UIBinding::FloatProperty Progress;
    UIBinding::Property<engine::Text> TaskName;
    UIBinding::Property<engine::Text> TaskIcon;
    UIBinding::Property<engine::Text> ReplaceBtnSprite;

    // The places where the animations of the reward and the points begin.
    UIBinding::Vector3Property Pos_L;
    UIBinding::Vector3Property Pos_R;

    void Refresh(const engine::Text& slotKey);
    /// Runs every second.
    void DoTiming();

    void OnTapReceive();
    void OnTapReplace();

private:
    const CommonTaskRecordDetail* Record() const;
    void ShowTask(const CommonTaskRecordDetail& record);
    void SetHeight(bool isCounting);
    const char* GetTaskIcon() const;

    engine::Text slotKey;
    engine::Ref<engine::Rectangle> _rect;
};
