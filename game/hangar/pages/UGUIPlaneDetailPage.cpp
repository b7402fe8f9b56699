/*
 * Fills the panel with the values of one plane each time it is enabled or refreshed. Refresh
 * chooses the plane, calculates its attributes once, and sets the heading texts and the short list
 * of advantages at once. The long list is built by a routine over many frames. That routine reads
 * attrCalc as it goes, which is why the result is kept in a member.
 */
#include "game/hangar/pages/UGUIPlaneDetailPage.h"

#include "game/common/LanguageManager.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/PlaneAttrGroups.h"
#include "game/hangar/pages/PlaneStrength.h"

using namespace engine;

namespace {

Text Labelled(const char* label, const Text& value) {
    return UIDataUtils::GetPlaneDetailRichText(LanguageManager::GetValue(label), value);
}

void ShowValue(PlaneAttrModel& row, PlaneAttrType type, const Text& value) {
    // Has to be set explicitly, because separators are rows of the same kind with Visible off.
    row.Visible = true;
    row.Icon = UIDataUtils::GetPlaneAttrIcon(type);
    row.Value = UIDataUtils::GetPlaneDetailRichText(LocalizeUtils::GetPlaneAttrName(type), value);
}

}  // namespace

void UGUIPlaneDetailPage::Refresh() {
    // Without a hall, or with no plane chosen in it, the panel falls back to the basic plane, so
    // the lookups below have a plane to work with.
    planeCode = Han::Exist() ? Han::Inst()->CurrentPlaneCode() : "";
    if (planeCode.IsEmpty()) planeCode = PlaneEtcInfoMgr::Inst()->GetBasicPlane();
    attrCalc = PlaneStrength::Of(planeCode);
    const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(planeCode);
    PlaneName = LocalizeUtils::GetPlaneFullName(planeCode);
    Class = Labelled("Class", ToText(PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode)));
    Type = Labelled("Type", LocalizeUtils::GetPlaneNature(nature));
    TypeIcon = UIDataUtils::GetPlaneNatureIcon(nature);
    Level = Labelled("PlaneLevel2", Format("{0}", PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode)));
    // The progress is a fraction: 0.25 is shown as "25%".
    const float tech = TechRecordMgr::Inst()->CaclTechProgress(planeCode);
    TechProgress = Labelled("TechUpgrade2", Format("{0:0%}", tech));
    StartRoutine(RefreshDetailAttr());
    RefreshMainAttr();
}

void UGUIPlaneDetailPage::RefreshMainAttr() {
    MainAttr.Fill(PlaneStrength::AdvantagesOf(planeCode), [](PlaneAttrModel& row, const auto& advantage) {
        ShowValue(row, advantage.type, advantage.Percent());
    });
}

/// Creates one row in each frame, so that the panel opens without a jolt.
Routine UGUIPlaneDetailPage::RefreshDetailAttr() {
    // Counts rows across all groups, separators included. Groups of 3 and 2 attributes take rows 0
    // to 2 and 4 to 5, with separators at 3 and 6. The numbering starts at 0 in each run, so a
    // refresh addresses the same rows again.
    int count = 0;
    for (const auto& group : PlaneAttrGroups) {
        for (const PlaneAttrType type : group) {
            ShowValue(*UIBinding::UIBindingHelper::GetItem(count++, DetailAttr), type,
                      UIDataUtils::FormatAttr(type, attrCalc.GetAttr(type)));
            co_await NextFrame();
        }
        // The last group gets a separator too.
        UIBinding::UIBindingHelper::GetItem(count++, DetailAttr)->Visible = false;
        co_await NextFrame();
    }
    // Has to wait until the last row is there, since the height is summed from the content's
    // children.
    ResetContentSize();
}

// Makes the content as high as its direct children together, so children of 300 and 900 give 1200.
// The width stays as it is. A panel without a scroll view needs none of this.
void UGUIPlaneDetailPage::ResetContentSize() {
    if (!scroll) return;
    float height = 0;
    for (const auto& part : scroll->content->Object()->Children())
        height += part->Need<Rectangle>()->Size().y;
    scroll->content->SetSizeDelta({scroll->content->SizeDelta().x, height});
}
