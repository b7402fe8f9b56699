/*
 * Lets the player pick one plane of a category and stores the choice for the event page that
 * asked. Refresh reads the parameters, fills the list and passes the last choice to the handler
 * that also serves selections in the list, so both fill the details in the same way. On
 * confirmation the choice is stored before the message goes out, so a listener finds it in the
 * profile.
 */
#include "game/hangar/pages/PopPage_ChoosePlane.h"

#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/LocalUserProfile.h"

using namespace engine;

void PopPage_ChoosePlane::OnCreate() {
    Title = LanguageManager::GetValue("ChooseBattlePlane");
    // Added here and not in OnBringIn, so that opening the page again doesn't add the handler once
    // more.
    PlaneList.OnItemSelect.Add({this, &PopPage_ChoosePlane::PlaneList_OnItemSelect});
}

void PopPage_ChoosePlane::OnBringIn() {
    if (scroll) scroll->SetVerticalPosition(1);
    Refresh();
}

void PopPage_ChoosePlane::Refresh() {
    const Params told = Param.As<Params>();
    fromPage = told.from;
    targetCat = told.cat;
    // Blocks OnTapConfirm until a plane is selected, as _curPlaneCode may still hold one from an
    // earlier opening.
    Selected = false;
    // Params left at their defaults end here, because they name neither an event nor a category.
    if (told.mode.IsEmpty() || targetCat == PlaneCategory::None) return HideOnceShown();
    PlaneList.Fill(Candidates(), [&](PlaneChooseItem& item, const Text& plane) {
        item.planeCode = plane;
        item.PlaneIcon = UIDataUtils::GetPlaneTexturePath(plane);
        item.PlaneName = LocalizeUtils::GetPlaneFullName(plane);
        item.PlaneLevel = LanguageManager::GetValue("Lev", PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane));
        item.Selected = false;
        // The handler reads planeCode and sets Selected, so both must be assigned before this
        // call; a later reset would undo the selection.
        if (plane == told.plane) PlaneList_OnItemSelect(&item);
    });
}

/// The player's planes of the category. When he has none, the list has the first plane of the category, which
/// he can borrow.
std::vector<Text> PopPage_ChoosePlane::Candidates() {
    std::vector<Text> planes = PlaneRecordMgr::Inst()->GetOwnedPlanes();
    std::erase_if(planes, [this](const Text& plane) {
        return PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane) != targetCat;
    });
    Tip = LanguageManager::GetValue("PlaneRequired_Tip1", targetCat);
    if (!planes.empty()) return planes;
    const Text lent = PlaneEtcInfoMgr::Inst()->GetBasicPlaneByPlaneCategory(targetCat);
    // Replaces the tip set above by one that names the borrowed plane. That plane is preselected
    // only if it was also the last choice.
    Tip = LanguageManager::GetValue("PlaneRequired_Tip2", targetCat, LocalizeUtils::GetPlaneFullName(lent));
    return {lent};
}

void PopPage_ChoosePlane::PlaneList_OnItemSelect(UIBinding::ItemContext* item) {
    // The reset of SelectedItem at the end may raise the event again, this time with null.
    if (!item) return;
    // Compares addresses, so exactly the given item is marked: choosing the second of three gives
    // false, true, false.
    for (int i = 0; i < PlaneList.Count(); ++i) PlaneList.GetItem(i)->Selected = PlaneList.GetItem(i) == item;
    _curPlaneCode = static_cast<PlaneChooseItem*>(item)->planeCode;
    Selected = true;

    const PlaneEtcInfoMgr& catalogue = *PlaneEtcInfoMgr::Inst();
    PlaneIcon = UIDataUtils::GetPlaneTexturePath(_curPlaneCode);
    PlaneName = LocalizeUtils::GetPlaneName(_curPlaneCode);
    PlaneShortName = LocalizeUtils::GetPlaneShortName(_curPlaneCode);
    Level = LocalizeUtils::GetLabelled(
        "Level", Format("{0}", PlaneLevelRecordMgr::Inst()->GetPlaneLevel(_curPlaneCode)));
    Class = LocalizeUtils::GetLabelled("Class", ToText(catalogue.GetPlaneCategory(_curPlaneCode)));
    Type = LocalizeUtils::GetLabelled("Type",
                                      LocalizeUtils::GetPlaneNature(catalogue.GetPlaneNature(_curPlaneCode)));
    PlaneList.SelectedItem = nullptr;  // so that the same plane can be chosen again
}

void PopPage_ChoosePlane::OnTapConfirm() {
    if (!Selected) return;
    LocalUserProfile& player = *LocalUserProfile::Inst();
    if (fromPage == "PopPage_CPA") player.SetChoosePlane_CommonPayActivity(targetCat, _curPlaneCode);
    if (fromPage == "PopPage_LtGenVictor") player.SetChoosePlane_LtGenVictor(targetCat, _curPlaneCode);
    if (fromPage == "PopPage_ColSato") player.SetChoosePlane_ColSato(targetCat, _curPlaneCode);
    // Sent for any sender, also for one whose name matches none of the pages above and for which
    // nothing was stored.
    Messenger::Broadcast(MessengerName::MSG_ConfirmChoosePlane);
    Hide();
}

// Keeps the parameters of this event from being used at a later opening.
void PopPage_ChoosePlane::OnDismiss() { Param.Clear(); }
