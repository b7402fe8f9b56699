/*
 * Builds samples of a chest being opened, of single rewards and of whole lists of rewards. Card
 * and All only name a sample and keep its content; the profiles are filled when the sample runs.
 * Both then call ShowPlayer before they open a page, so that the page finds the same possessions
 * whatever an earlier sample has left in the shared profiles.
 */
#include "tests/pictures/ChestPages.h"

#include "game/chests/pages/PopPage_ChestBalance.h"
#include "game/chests/pages/PopPage_ChestInclude.h"
#include "game/chests/pages/PopPage_ChestOpen.h"
#include "game/common/LanguageManager.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/SnapshotProfile.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

using Content = std::vector<RewardContentItem>;

/// Sets the player's present possessions, and the blueprints that he had before.
void ShowPlayer() {
    UserProfile::Inst()->SetGold(12'345'678);
    UserProfile::Inst()->SetDiamond(235);
    CostHelper::RefreshMoney(CostType::D3, 4);
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01", "C02", "B01"])");
    PlaneLevelRecordMgr::Inst()->LoadPlaneLevel(R"({"C01": 10, "C02": 4, "B01": 2})");
    BlueprintRecordMgr::Inst()->LoadRecord("{}");
    // The snapshot is taken while the blueprint record is empty. The record loaded after it gives
    // C02 a count of 31, so the present state differs from the snapshot. Taken after that load,
    // the snapshot would show no difference.
    SnapshotProfile::Inst()->TakeSnapshot();
    SnapshotProfile::Inst()->FreeSnapshot(true);
    BlueprintRecordMgr::Inst()->LoadRecord(R"({"C01": 10, "C02": 31, "B01": 3, "S01": 1})");
}

/// A sample of a card, without its animation.
Sample Card(const char* name, const RewardContentItem& reward) {
    // The reward is captured by value, because the sample runs after this function has returned,
    // when the reference may no longer be valid.
    return {Format("PopPage_ChestInclude-{0}", name), [reward] {
                ShowPlayer();
                PageMgr::ShowPopPage<PopPage_ChestInclude>(Content{reward}, Callable<void()>(), true, 16)
                    ->OnTap();
            }};
}

// The name is joined without a dash, unlike in Card, so the dash belongs to the argument: "-gift"
// gives PopPage_ChestBalance-gift.
Sample All(const char* name, const Content& content, bool isChest = true) {
    return {Format("PopPage_ChestBalance{0}", name), [=] {
                ShowPlayer();
                auto* page = PageMgr::ShowPopPage<PopPage_ChestBalance>(content, Callable<void()>(), isChest);
                // The number of taps is fixed at four, whether the list holds one reward or
                // eighteen.
                for (int i = 0; i < 4; ++i) page->OnTapClose();
            }};
}

}  // namespace

std::vector<Sample> ChestPages() {
    return {
        {"PopPage_ChestOpen",
         [] {
             PageMgr::ShowPopPage<PopPage_ChestOpen>(17)->Hint = LanguageManager::GetValue("ChestOpensLater");
         }},
        Card("gold", {"JB", nullptr, 12500}),
        Card("part", {"DJ", "D3", 2}),
        Card("blueprints", {"LT", "C02", 12}),
        Card("blueprints-full", {"LT", "C01", 17}),
        Card("blueprints-rare", {"LT", "S01", 1}),
        Card("equipment", {"E", "E_3_0_1_2", 1}),
        Card("weapon", {"DD", "M4", 40}),
        Card("plane", {"FJ", "A01", 1}),
        Card("plane-owned", {"FJ", "B01", 1}),
        All("", {{"ZS", nullptr, 20}, {"JB", nullptr, 1250}, {"LT", "C02", 12}}),
        All("-gift", {{"JB", nullptr, 1250}}, false),
        All("-all", {{"FJ", "S01", 1},
                     {"ZS", nullptr, 20},
                     {"JB", nullptr, 12500},
                     {"XP", nullptr, 14},
                     {"AX", nullptr, 3},
                     {"VIP", nullptr, 3},
                     {"CKey", nullptr, 2},
                     {"LT", "C02", 12},
                     {"LT", "A01", 2},
                     {"LT", "S01", 1},
                     {"DJ", "D3", 2},
                     {"DJ", "P3", 1},
                     {"DD", "M4", 40},
                     {"JP", "C4", 900},
                     {"E", "E_3_0_1_2", 1},
                     {"LT", "C01", 8},
                     {"LT", "B01", 5},
                     {"_", nullptr, 1}}),
    };
}
