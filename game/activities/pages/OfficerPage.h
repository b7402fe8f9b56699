#pragma once

#include "engine/scene/Routine.h"
#include "engine/ui/Rectangle.h"
#include "game/activities/OfficerProfile.h"
#include "game/activities/pages/StageRwdModel.h"
#include "game/config/PlaneCategory.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Where the player joins an event against an officer of the enemy, sees how far he has come, chooses
/// a plane for the next stage and fights it.
class OfficerPage : public AbstractPage {
public:
    /// CanTake is also for what is left when the period is over.
    enum Status { CanJoin = 1, CanFight, CanTake, Finished };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Des;
    UIBinding::Property<engine::Text> TopIcon;
    UIBinding::IntProperty State;
    UIBinding::Property<engine::Text> LeftTime;
    UIBinding::IntProperty CurWin;
    UIBinding::IntProperty MaxWin;
    UIBinding::Property<float> Progress;
    UIBinding::Property<engine::Text> ProgressStr;
    UIBinding::Property<engine::Text> PlaneRequireTip;
    UIBinding::Property<engine::Text> PlaneName;
    UIBinding::Property<engine::Text> PlaneIcon;
    UIBinding::Collection<StageRwdModel> StageRwdList;

    /// The bar on which the rewards stand.
    engine::Ref<engine::Rectangle> progressTran;

    void OnTapInfo();
    void OnTapJoin();
    void OnTapChoosePlane();
    void OnTapAttack();
    virtual void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnFinishBringIn() override;

    virtual engine::Text StoredPlane(PlaneCategory category) const = 0;
    virtual const char* Building() const = 0;
    /// After he has joined, and while the period is open.
    virtual Status StatusInPeriod() const = 0;
    virtual void Refresh();

    OfficerProfile* profile = nullptr;  // known before OnCreate of this class

private:
    Status CalcStatus(bool isOpen) const;
    bool IsOpen(int& restTime) const;
    void ShowStages();
    void ShowPlane();
    void RemindOfPlane();
    engine::Text UsablePlane() const;
    engine::Routine CountDown();
    void OpenReward(UIBinding::ItemContext* item);
    StageRwdModel* FindWaitingReward() const;

    PlaneCategory targetCat = {};
    engine::Text curChoosedPlane = "";
    bool remindChoosePlane = false;
};
