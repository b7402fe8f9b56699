/*
 * Shows one plane's technologies as a tree of 25 items joined by lines, with the progress and
 * gains they bring. OnCreate builds items and lines once, and OnBringIn chooses the plane. From
 * then on OnTechnologyUpdate redraws everything for that plane, both at opening and whenever
 * technologies or the profile change. Positions in the tree count from 1 but items in the list
 * from 0, so the code subtracts 1 wherever it goes from one to the other.
 */
#include "game/hangar/pages/PopPage_TechPage.h"

#include <ranges>

#include "engine/core/FindOr.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneAttrCalc.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechCfgData.h"
#include "game/hangar/TechPropertyMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/player/net/Server.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/GeneralBubble.h"

using namespace engine;

namespace {

// Sets the number of items made in OnCreate and refreshed later. Positions run from 1 to this
// number, so the tree's data must cover each of them.
constexpr int Techs = 25;

}  // namespace

void PopPage_TechPageModel::OnTapChip() {
    PageMgr::ShowPopPage("GeneralBubble", {{"title", LocalizeUtils::GetCostTypeName(CostType::T1)},
                                           {"msg", LocalizeUtils::GetCostTypeDesc(CostType::T1)},
                                           {"pos", Pos.Value},
                                           {"size", Size.Value}});
}

void PopPage_TechPageModel::ShowPlane(const Text& planeCode) {
    TecnologyIntro = LocalizeUtils::GetPlaneName(planeCode);
    PlaneName = LocalizeUtils::GetPlaneFullName(planeCode);
    PlanePicture = UIDataUtils::GetPlaneTexturePath(planeCode);
    const bool isOwned = PlaneRecordMgr::Inst()->IsPlaneOwned(planeCode);
    Progress = TechRecordMgr::Inst()->CaclTechProgress(planeCode);
    ProgressLabel = Format("{0:0%}", Progress.Value);
    // Has to come before Tip, which checks whether Gains has any rows. For a plane that the player
    // lacks, the hint about buying it takes precedence over both other cases.
    ShowGains(planeCode);
    Tip = !isOwned           ? LanguageManager::GetValue("NotPurchasedPlane")
          : Gains.HasItems() ? ""
                             : LanguageManager::GetValue("TechNothing");
}

/// Lists the gains in the order of the tree.
void PopPage_TechPageModel::ShowGains(const Text& planeCode) {
    const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(planeCode);
    const PlaneAttrCalc plane = PlaneAttrCalc::OfPlayer(planeCode);
    // The same plane is calculated a second time without technologies, so the difference is what
    // they alone contribute. With 110 as the full value and 100 without them, the gain is 10.
    PlaneAttrCalc untaught = plane;
    untaught.SetTech({});
    const auto gain = [&](PlaneAttrType type) { return plane.GetAttr(type) - untaught.GetAttr(type); };
    std::vector<PlaneAttrType> improved;
    for (const auto& [position, level] : TechRecordMgr::Inst()->GetTechRecordDic(planeCode)) {
        const TechPropertyType tech = TechPropertyMgr::Inst()->GetTechProperty(nature, position).TpType;
        const PlaneAttrType type = PlaneAttrCalc::TechPropertyTypeToPlaneAttrType(tech);
        // A technology at level 0 is left out even if another one improves the same attribute. So
        // is one whose attribute shows no increase.
        if (level > 0 && gain(type) > 0) improved.push_back(type);
    }
    Gains.Fill(improved, [&](AttrGainItem& row, PlaneAttrType type) {
        row.Show(type, plane.GetAttr(type), gain(type));
    });
}

void PopPage_TechPage::OnCreate() {
    const TechCfgData& tree = CfgDataCollection::GetTechCfgData();
    // iota leaves out its end, so Techs + 1 gives the positions 1 to 25, and position 1 becomes
    // item 0.
    StandardModel()->TechItemList.Fill(std::views::iota(1, Techs + 1), &TechItem::SetUp);
    for (int position = 1; position <= Techs; ++position)
        for (const int previous : tree.GetPrePos(position))
            if (previous != position) AddPathLine(previous, position);
    _chipCount.Show(StandardModel()->ChipAmount, CostHelper::GetOwnVal(CostType::T1));
    _goldCount.Show(StandardModel()->GoldAmount, CostHelper::GetOwnVal(CostType::gold));
}

void PopPage_TechPage::AddPathLine(int from, int to) {
    // The line is a thin bar, centred halfway, as long as the distance and turned to fit. From (0,
    // 0) to (30, 40) the way is 50 long, the centre is (15, 20) and the angle about 53 degrees.
    // atan2 also copes with a vertical way, where x is 0.
    const Vector2 start = TechItem::PlaceOf(from), way = TechItem::PlaceOf(to) - start;
    Rectangle* line = Rectangle::Create(Format("{0}|{1}", from, to), realLinesRoot->Object());
    line->SetAnchoredPosition(start + way / 2);
    line->SetSizeDelta({way.Length(), 10});
    line->Object()->SetLocalAngles({0, 0, std::atan2(way.y, way.x) * ToDegrees});
    auto* image = line->Object()->Add<Image>();
    image->SetColor(Color32{0x4F, 0xB0, 0xF7});
    // Lines may cross the area of the items, so they must not take taps meant for what lies
    // beneath.
    image->SetCatchesInput(false);
    // The starting position is kept because RefreshPathLine lights the line by the state of that
    // technology.
    _lines.push_back({image, from});
}

void PopPage_TechPage::OnBringIn() {
    // Exist is asked first, so that Inst is used only when there is a hall. Otherwise the plane
    // comes from the player's records.
    curPlane = Han::Exist() ? Han::Inst()->CurrentPlaneCode() : PlaneRecordMgr::Inst()->CurrentPlane();
    Listen(MessengerName::MSG_TechnologyUpdate, &PopPage_TechPage::OnTechnologyUpdate);
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_TechPage::OnTechnologyUpdate);
    // The messages only report later changes, so the first drawing has to be started here.
    OnTechnologyUpdate();
    StartRoutine(FocusDelay());
}

void PopPage_TechPage::OnDismiss() {
    // Saved under the plane's code, so each plane's tree reopens where it was left. FocusDelay
    // reads it back.
    if (scroll) dragAmountDic[curPlane] = scroll->VerticalPosition();
    Server::Inst()->Flush();
}

/// Waits a frame before it scrolls, since the scroll view returns to its beginning in the first one.
Routine PopPage_TechPage::FocusDelay() {
    co_await EndOfFrame();
    // A plane whose tree has no saved position yet starts at 1.
    scroll->SetVerticalPosition(FindOr(dragAmountDic, curPlane, 1));
}

void PopPage_TechPage::OnTechnologyUpdate() {
    if (curPlane.IsEmpty()) return;
    // The items come first, since RefreshPathLine reads their IsMaxLevel and would otherwise light
    // the lines by old levels.
    for (int i = 0; i < Techs; ++i) StandardModel()->TechItemList.GetItem(i)->Refresh(curPlane);
    StandardModel()->ShowPlane(curPlane);
    RefreshPathLine();
    CountMoney();
}

void PopPage_TechPage::RefreshPathLine() {
    constexpr float Lit = 1, Unlit = 0.2f;
    for (const PathLine& line : _lines) {
        // A line that starts at position 7 looks at item 6. Only the alpha changes, so the colour
        // from AddPathLine remains.
        const bool isLit = StandardModel()->TechItemList.GetItem(line.from - 1)->IsMaxLevel;
        line.image->SetColor(line.image->Color().WithAlpha(isLit ? Lit : Unlit));
    }
}

void PopPage_TechPage::CountMoney() {
    _chipCount.Start(this, StandardModel()->ChipAmount, CostHelper::GetOwnVal(CostType::T1), 1);
    _goldCount.Start(this, StandardModel()->GoldAmount, CostHelper::GetOwnVal(CostType::gold), 1);
}

void PopPage_TechPage::OnTechUpgrade(int techPos) {
    if (!techItemRoot || !upgradeAnim || techPos > techItemRoot->ChildCount()) return;
    // Child 0 belongs to position 1, so the children must stand in the order of the positions for
    // the animation to appear over the right one.
    upgradeAnim->Object()->SetPosition(techItemRoot->Child(techPos - 1)->Position());
    upgradeAnim->Play();
}
