#pragma once

#include "engine/ui/ScrollView.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractMode.h"

/// A kind of achievements: the step that the player is at, and his stars.
class AchievenmentContext : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> AchievementTag;
    UIBinding::Property<engine::Text> ItemName;
    UIBinding::Property<engine::Text> Desc;
    UIBinding::FloatProperty StarNum;
    UIBinding::IntProperty Reward;
    UIBinding::BoolProperty ProgressVisible;
    UIBinding::FloatProperty Progress;
    UIBinding::Property<engine::Text> ProgressText;
    UIBinding::BoolProperty CanReceiveReward;
    UIBinding::BoolProperty AchievementCompleted;  // all steps, with their rewards
    UIBinding::Property<engine::Text> FillIcon;
    UIBinding::Vector3Property RewardPos;

    void Show(const engine::Text& tag);
    /// Takes the reward, once its diamonds have risen.
    void Click() override;

private:
    void ShowTarget(int current, int target);

    int AchievementId = 0;
    bool isReceiving = false;
};

class DailyTask_AchievementModel : public AbstractMode {
public:
    UIBinding::Collection<AchievenmentContext> AchievenmentItemList;

    void Refresh();
    /// The first item whose reward waits; -1 when there is none.
    int FirstWaiting() const;
};

/// The player's career: what he has achieved, and what comes next.
class DailyTask_Achievement : public PageWith<DailyTask_AchievementModel> {
public:
    engine::Ref<engine::ScrollView> scrollRect;

protected:
    void OnBringIn() override;

private:
    void RefreshPage();
    engine::Routine FocusTween(int index);
};
