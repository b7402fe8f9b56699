#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Rectangle.h"
#include "game/activities/EventStages.h"
#include "game/activities/LimitedTimeActivityCfgData.h"
#include "game/activities/pages/StageRwdModel.h"
#include "game/config/PlaneCategory.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Where the player joins a battle event, sees how far he has come and what it brings, and goes on to fight.
/// Some events are for planes of one category: there he chooses one.
class EventPage : public AbstractPage {
public:
    /// CanTake is also for what is left when the period is over.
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

    // The chest that grows with the stages: what is in it now, or at its beginning before he has joined; and
    // what the next stage adds, or what it can hold.
    UIBinding::Property<engine::Text> ChestIcon;
    UIBinding::IntProperty CurGold;
    UIBinding::IntProperty CurBp;
    UIBinding::IntProperty CurChip;
    UIBinding::IntProperty NextGold;
    UIBinding::IntProperty NextBp;
    UIBinding::IntProperty NextChip;
    UIBinding::BoolProperty HideCloseBtn;  // he takes his chest before he leaves

    UIBinding::Property<engine::Text> PlaneRequireTip;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> PlaneIcon;

    /// The bar on which the rewards stand.
    engine::Ref<engine::Rectangle> progressTran;

    void OnTapInfo();
    void OnTapChoosePlane();
    void OnTapClose();

protected:
    void OnCreate() override;
    void OnRefresh() override { Refresh(); }
    void OnBringIn() override;
    void OnFinishBringIn() override;

    // What the event is.
    virtual EventStages& Record() const = 0;
    virtual GameMode Mode() const = 0;
    /// Its place on the map.
    virtual const char* Building() const = 0;
    virtual PeriodStatus CalcPeriod(double& timeTo) const = 0;
    virtual Status CalcStatus(PeriodStatus period) const = 0;
    /// None when he may fly any plane.
    virtual PlaneCategory NeededPlanes() const { return PlaneCategory::None; }
    virtual engine::Text StoredPlane(PlaneCategory category) const { return ""; }

    virtual void Refresh();

    /// Whether he can fight now. Otherwise the page shows what he has to do first.
    bool IsReadyToFight();
    bool ShowWaitingReward();
    const engine::Text& ChosenPlane() const { return curChoosedPlane; }
    /// Afterwards he comes back to the event's place on the map.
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
