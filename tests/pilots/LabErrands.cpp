/*
 * Goes through the laboratory's pages to turn parts and spare pieces into better equipment for the
 * plane that the hangar shows, so callers choose that plane first. Run exchanges parts and thins
 * out the storage, then visits the places in the order of Places: Refit makes and fits a better
 * piece, and Strengthen works on what is fitted afterwards. The steps hand nothing to each other
 * but read the game's records again, so they also cope with presses that had no effect.
 */
#include "tests/pilots/LabErrands.h"

#include "game/config/GameFuncMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/EquipmentDataMgr.h"
#include "game/equipment/EquipmentSynthesizeMgr.h"
#include "game/equipment/pages/Equipment_Storage.h"
#include "game/hangar/hall/Han.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

using Detail = EquipmentRecordIndexDetail;

/// The order of the laboratory's pages.
constexpr std::pair<EquipmentType, const char*> Places[] = {{EquipmentType::engine, "Engine"},
                                                            {EquipmentType::armor, "Armor"},
                                                            {EquipmentType::radar, "Radar"},
                                                            {EquipmentType::crane, "Crane"}};
constexpr int BestLevel = static_cast<int>(EquipmentRarity::Epic);
constexpr const char *Workshop = "PopPage_EquipmentPage", *Install = "Equipment_Install";

Text PlaneInHangar() { return Han::Inst()->CurrentPlaneCode(); }
Text Fitted(int place) {
    return EquipRecordMgr::Inst()->GetActiveEquipment(PlaneInHangar(), Places[place].first);
}
// An empty place counts as 0, below the lowest level that Refit tries to make, so it needs no case
// of its own there.
int LevelOf(const Text& piece) { return piece.IsEmpty() ? 0 : Detail::DissectToDetail(piece).level; }

/// The best piece among those in the storage that fit, and where the page lists it.
struct Stored {
    // Stays 0 when no spare piece fits the plane; place has no meaning then.
    int level = 0;
    ptrdiff_t place = 0;

    explicit Stored(EquipmentType type) {
        const PlaneNature nature = PlaneEtcInfoMgr::Inst()->GetPlaneNature(PlaneInHangar());
        ptrdiff_t listed = 0;
        for (const Text& piece : EquipRecordMgr::Inst()->GetSpareEquipList(type)) {
            const Detail detail = Detail::DissectToDetail(piece);
            // Pieces that don't match are left out of the count too. With spares of level 3 (no
            // match), 2 and 4 (both match), the result is level 4 at place 1. Among equal levels
            // the first one stays.
            if (!EquipmentDataMgr::IsNatureMatch(detail.nature, nature)) continue;
            if (detail.level > level) level = detail.level, place = listed;
            ++listed;
        }
    }
};

}  // namespace

void LabErrands::Run(bool flies) {
    if (!GameFuncMgr::IsLabOpened()) return;
    _player.Press("MainPage", "Lab");
    _player.Press("PopPage_Alteration", "Lab");
    ExchangeParts();
    TakeApart();
    for (int place = 0; place < static_cast<int>(std::size(Places)); ++place) {
        Refit(place);
        // Comes after the refit, so that he pays for the piece he will fly with and not for one
        // that is about to be taken out.
        if (flies) Strengthen(place);
    }
    _player.Leave("PopPage_Alteration", "Back");
}

/// Better gears are made of many common ones.
void LabErrands::ExchangeParts() {
    constexpr int Many = 100;
    for (const CostType part : {CostType::A1, CostType::B1, CostType::C1, CostType::D1}) {
        // Each kind is exchanged at most once in a visit: with 350 parts of a kind he still
        // presses only once.
        if (CostHelper::GetOwnVal(part) < Many) continue;
        // Relies on CostType listing these four kinds one after another, in the order in which the
        // page shows them.
        const int place = static_cast<int>(part) - static_cast<int>(CostType::A1);
        _player.PressItem(Workshop, "Parts", place);
        _player.Press(Workshop, "Exchange");
        _player.Press("PopPage_ExchangeParts", "Exchange");
        _player.Leave("PopPage_ExchangeParts", "Close");
        _diary.Note("gears exchanged", 1);
    }
}

/// Makes room in the storage: the worst pieces go.
void LabErrands::TakeApart() {
    constexpr size_t Enough = 20;
    const auto& stored = EquipRecordMgr::Inst()->SpareEquipList();
    // The second condition ends the loop when a round has not made the storage smaller; otherwise
    // a press without effect would be repeated forever. Since before starts at 0, it can't stop
    // the first round.
    for (size_t before = 0; stored.size() > Enough && stored.size() != before;) {
        before = stored.size();
        _player.Press(Workshop, "Storage");
        const auto* page = dynamic_cast<Equipment_Storage*>(PageMgr::GetPage("Equipment_Storage"));
        const auto& pieces = page->StandardModel()->OwnEquipItemList;
        // The search uses the page's own list, because PressItem needs the piece's place on that
        // page. Among equally low pieces the first one goes.
        int worst = 0;
        for (int i = 0; i < static_cast<int>(before); ++i)
            if (LevelOf(pieces.GetItem(i)->EquipIdx) < LevelOf(pieces.GetItem(worst)->EquipIdx)) worst = i;
        _player.PressItem("Equipment_Storage", "List/Content/Pieces", worst);
        _player.Press("PopPage_RecycleEquipPage", "TakeApart");
        _diary.Note("equipment taken apart", 1);
    }
}

// Tries levels from the best downwards and stops at the first that he can pay for. A level must
// beat both the fitted piece and the best spare: with 2 fitted and 3 in the storage, nothing below
// 4 is made.
void LabErrands::Refit(int place) {
    const EquipmentType type = Places[place].first;
    const int fitted = LevelOf(Fitted(place));
    for (int level = BestLevel; level > std::max(fitted, Stored(type).level); --level)
        if (MakeBetter(place, level)) break;
    // Read again, since a piece made just now may be the best spare.
    const int level = Stored(type).level;
    const Cost price = EquipmentSynthesizeMgr::Inst()->GetInstallPrice(PlaneInHangar(), type, level);
    // Taking out and putting in both ask him to confirm a payment. Demanding twice the price
    // beforehand keeps him from ending up with an empty place that he can't afford to fill.
    if (level <= fitted || !CostHelper::IsMoneyEnough(price.Scaled(2))) return;
    if (fitted > 0) TakeOut(place);
    // The place is looked up only after TakeOut, because the removed piece may have joined the
    // storage and shifted the others.
    PutIn(place, Stored(type).place);
}

/// Has a piece made if the player has the gears for it.
bool LabErrands::MakeBetter(int place, int level) {
    const auto& [type, name] = Places[place];
    // False means that nothing was pressed, so Refit may go on to the next lower level. True says
    // only that the presses were made, not that a piece came of them.
    if (!CostHelper::IsMoneyEnough(EquipmentSynthesizeMgr::Inst()->GetPrice(type, level))) return false;
    _player.Press(Workshop, "Create");
    _player.PressItem("Equipment_Create", Format("Kinds/{0}/Pieces", name).Str(), level - 1);
    _player.Press("PopPage_CreateEquipConfirmPage", "Create");
    _player.Wait(5);
    _player.Leave("PopPage_CreateEquipConfirmPage", "Keep");
    _diary.Note("equipment made", 1);
    return true;
}

void LabErrands::TakeOut(int place) {
    _player.Press(Workshop, "Install");
    _player.PressItem(Install, "Places", place, "Place/Fitted/Uninstall");
    _player.Press("PayConfirmPage", "Right");
}

void LabErrands::PutIn(int place, ptrdiff_t stored) {
    _player.Press(Workshop, "Install");
    const AbstractPage* page = PageMgr::GetPage(Install, nullptr, false);
    if (!page) return;
    _player.PressItem(*page->Object()->Find("Places")->Child(place)->Find("Stored/Content"), stored);
    _player.Press("PayConfirmPage", "Right");
    // The record decides whether this is noted, not the presses.
    if (!Fitted(place).IsEmpty()) _diary.Note("equipment fitted", 1);
}

void LabErrands::Strengthen(int place) {
    const Text piece = Fitted(place);
    if (piece.IsEmpty() || EquipRecordMgr::Inst()->IsEquipInStrengthen(PlaneInHangar(), piece)) return;
    if (!CostHelper::IsMoneyEnough(
            EquipmentSynthesizeMgr::Inst()->GetStrengthenPrice(Places[place].first, LevelOf(piece))))
        return;
    _player.Press(Workshop, "Install");
    _player.PressItem(Install, "Places", place, "Place/Fitted/Strengthen");
    _player.Press("PopPage_Strengthen", "Strengthen");
    _diary.Note("equipment strengthened", 1);
}
