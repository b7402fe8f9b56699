#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Rectangle.h"
#include "game/activities/EventStages.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/activities/pages/StageRwdModel.h"
#include "game/config/PlaneCategory.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// The page of a battle event: here the player joins it, sees his stages and rewards, and starts the battles.
/// Some events are for planes of one category: there he chooses one.
class EventPage : public AbstractPage {
public:
    /// CanTake also covers rewards that are left when the period is over.
    enum Status { Announced, CanJoin, CanFight, CanTake, Finished };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Des;
    UIBinding::Property<engine::Text> TopIcon;
    UIBinding::IntProperty State;
    UIBinding::Property<engine::Text> LeftTime;
    UIBinding::IntProperty CurWin;
    UIBinding::IntProperty MaxWin;
    UIBinding::Property<float> Progress;
    UIBinding::Property<engine::Text> ProgressStr;
    UIBinding::Collection<StageRwdModel> StageRwdList;

    // The chest that grows with the stages: its present content, or that of the lowest level before he has
    // joined; and what the next stage adds, or the most that it can contain.
    UIBinding::Property<engine::Text> ChestIcon;
    UIBinding::IntProperty CurGold;
    UIBinding::IntProperty CurBp;
    UIBinding::IntProperty CurChip;
    UIBinding::IntProperty NextGold;
    UIBinding::IntProperty NextBp;
    UIBinding::IntProperty NextChip;
    UIBinding::BoolProperty HideCloseBtn;  // hidden while the player has to take his chest first

    UIBinding::Property<engine::Text> PlaneRequireTip;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> PlaneIcon;

    /// The bar along which the rewards stand.
    engine::Ref<engine::Rectangle> progressTran;

    void OnTapInfo();
    virtual void OnTapChoosePlane();
    void OnTapClose();

protected:
    void OnCreate() override;
    void OnRefresh() override { Refresh(); }
    void OnBringIn() override;
    void OnFinishBringIn() override;

    // The player's record of this event.
    virtual EventStages& Record() const = 0;
    virtual GameMode Mode() const = 0;
    /// The name of the event's position on the map.
    virtual const char* Building() const = 0;
    virtual PeriodStatus CalcPeriod(double& timeTo) const = 0;
    virtual Status CalcStatus(PeriodStatus period) const = 0;
    /// The category of planes that may fly; None when all may.
    virtual PlaneCategory NeededPlanes() const { return PlaneCategory::None; }
    virtual engine::Text StoredPlane(PlaneCategory category) const { return ""; }

    virtual void Refresh();

    /// Whether the player can start a battle now. If not, the page shows what he has to do first.
    bool IsReadyToFight();
    bool ShowWaitingReward();
    const engine::Text& ChosenPlane() const { return curChoosedPlane; }
    /// Notes that the map has to show the event's place when the player returns.
    void PrepareBattle() const;

private:
    engine::Routine CountDown();
    void ShowStages();
    void ShowChest();
    void ShowPlane();
    engine::Text UsablePlane() const;
    void RemindOfPlane();
    void OpenReward(UIBinding::ItemContext* item);
    StageRwdModel* FindWaitingReward() const;

    engine::Text curChoosedPlane = "";
    bool remindChoosePlane = false;
};
