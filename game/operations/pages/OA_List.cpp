/*
 * Keeps a list of buttons and the content beside it in step. Refresh fills the list from Entries
 * and chooses a button; Choose stores its type and id, marks it as viewed, recounts the marks and
 * calls Open. The stored pair lets the choice survive a refill.
 */
#include "game/operations/pages/OA_List.h"

#include "game/common/MessengerName.h"
#include "game/operations/ActivityManager.h"
#include "game/ui/pages/MarkModule.h"

void OA_List::OnBringIn() {
    Refresh();
    Listen(BtnList.OnItemSelect, &OA_List::BtnList_OnItemSelect);
    Listen(MessengerName::MSG_OAMarkUpdate, &OA_List::Refresh);
}

void OA_List::Refresh() { Choose(Fill()); }

/// Returns the chosen button, or the first one; none when the list is empty.
ActivityBtnModel* OA_List::Fill() {
    ActivityBtnModel* chosen = nullptr;
    BtnList.Fill(Entries(), [&](ActivityBtnModel& button, const Entry& entry) {
        button.actType = entry.type;
        button.actId = entry.id;
        button.Title = entry.title;
        button.Theme = entry.theme;
        // Type and id are compared together, because all bulletins share the type End and differ
        // by id alone.
        button.Selected = entry.type == _type && entry.id == _id;
        if (button.Selected) chosen = &button;
    });
    RefreshMark();
    return chosen ? chosen : BtnList.GetItem(0);
}

void OA_List::Choose(ActivityBtnModel* button) {
    if (!button) return;
    _type = button->actType;
    _id = button->actId;
    // Needed after Fill as well: when it falls back to the first button, no button has been
    // selected yet.
    for (int i = 0; i < BtnList.Count(); ++i) BtnList.GetItem(i)->Selected = BtnList.GetItem(i) == button;
    // Marked as viewed before the recount, so that the new count already reflects it.
    ActivityManager::Inst()->MarkNewActivityViewed(_type, _id);
    RefreshMark();
    Open(_type, _id);
}

void OA_List::RefreshMark() {
    bool hasChanged = false;
    for (int i = 0; i < BtnList.Count(); ++i) {
        ActivityBtnModel& button = *BtnList.GetItem(i);
        const int count = ActivityManager::Inst()->GetMarkCount(button.actType, button.actId);
        hasChanged |= button.MarkCnt != count;
        button.MarkCnt = count;
    }
    // The shared badges are told just when a count differs, so refreshing with the same counts
    // does not set off another update.
    if (hasChanged && UIMark::MarkModule::Exist()) UIMark::MarkModule::Inst()->UpdateOAMark();
}

void OA_List::BtnList_OnItemSelect(UIBinding::ItemContext* button) {
    BtnList.SelectedItem = nullptr;  // so that it can be tapped again when it stands for something else
    Choose(static_cast<ActivityBtnModel*>(button));
}
