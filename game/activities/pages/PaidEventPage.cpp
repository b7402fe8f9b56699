/*
 * Takes the player through a paid run: he joins, fights, takes the chest and may join again.
 * Refresh() keeps the price shown in joinCost, and OnTapJoin() gives the purchase a check that
 * this offer still holds, along with the Join() that follows it.
 */
#include "game/activities/pages/PaidEventPage.h"

#include "game/battle/matching/PopPage_Versus.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/display/UIDataUtils.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

EventPage::Status PaidEventPage::CalcStatus(PeriodStatus period) const {
    // Asked first, because a chest can still be due in the grace time, when the period is already
    // Empty.
    if (Record().NeedReceive()) return CanTake;
    if (period == PeriodStatus::Empty || !Record().Ticket()) return Finished;
    if (period == PeriodStatus::AdvanceNotice) return Announced;
    return Record().IsJoined() ? CanFight : CanJoin;
}

void PaidEventPage::Refresh() {
    EventPage::Refresh();
    const GameTicketItem* ticket = Record().Ticket();
    MaxFai = ticket ? ticket->Defeats() : 0;
    CurFai = State > CanJoin ? Record().FailCnt() : 0;
    // With 2 defeats out of 3, the marks 0 and 1 are lost and mark 2 is not.
    DefeatList.Fill(MaxFai, [this](auto& defeat, int i) { defeat.IsLost = i < CurFai; });
    joinCost = Record().GetJoinPrice();
    JoinVal = joinCost.costValue;
    JoinIcon = UIDataUtils::GetCostSprite(joinCost.costType);
    MoneyEnough = CostHelper::IsMoneyEnough(joinCost);
    IsFree = joinCost == Cost::Free;
}

void PaidEventPage::OnTapJoin() {
    if (State != CanJoin) return;
    // Copies the price, since a Refresh() during the purchase may replace joinCost: a new period,
    // for example, can make the first run free.
    const auto isOffered = [this, price = joinCost] {
        return Record().IsOpen() && !Record().IsJoined() && Record().GetJoinPrice() == price;
    };
    PurchaseWorkflow::Inst()->StartPurchaseWhile({this, isOffered}, joinCost,
                                                 {this, [this, price = joinCost] { Join(price); }});
}

void PaidEventPage::OnTapFight() {
    if (!IsReadyToFight()) return;
    PrepareBattle();
    Hide();
    Photon::PhotonHelper::NormalAutoMatch(Mode(), Cup(), CurWin);
    PageMgr::ShowBasePage<PopPage_Versus>(Mode());
}

/// The page stays open when the player can join again.
void PaidEventPage::OnTapReceive() {
    if (!IsFinishedBringIn() || State != CanTake) return;
    // Stage rewards have to be taken before the chest, since End() sets the victories and
    // receivedStage back to 0.
    if (ShowWaitingReward()) return;
    ReceiveBox();
    if (!Record().IsOpen()) Hide();
}
