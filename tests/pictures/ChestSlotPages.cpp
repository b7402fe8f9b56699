/*
 * Fills the chest profile from JSON templates and opens the pages that show, unlock or sell a
 * chest. LoadChests puts times relative to the server clock into a template, so the samples do not
 * depend on the day they are taken. The profile must be loaded before its page opens; the comma in
 * the short samples keeps that order.
 */
#include "tests/pictures/ChestSlotPages.h"

#include "engine/core/Text.h"
#include "engine/data/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Selection.h"
#include "game/chests/BattleChestProfile.h"
#include "game/chests/ChestWorkflows.h"
#include "game/chests/slots/PopPage_BuyStoreChestPage.h"
#include "game/chests/slots/PopPage_Chest.h"
#include "game/chests/slots/PopPage_UnlockChest.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/VipProfile.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

/// Loads chests whose times are relative to now.
void LoadChests(const char* slots) {
    UserProfile::Inst()->id = 77;
    UserProfile::Inst()->SetDiamond(60);
    const double now = TimeManager::InstAC()->ServerTimestamp();
    // {0} becomes a time 20 minutes ago and {1} one 25 hours ago. Doubled braces come out of
    // Format as single ones, so templates without places, such as NewOnes, need them too.
    ProfileMgr::BattleChestProfile().LoadProfile(Format(slots, now - 1200, now - 90000));
}

// s1 pairs a time 90000 seconds back with an sn of 1800, s2 one 1200 seconds back with an sn of
// 10800.
constexpr const char* AllKinds = R"({{"kc": 3, "slots": {{
    "s1": {{"st": 2, "lg": 2, "q": 21, "tm": {1}, "sn": 1800}},
    "s2": {{"st": 2, "lg": 4, "q": 22, "tm": {0}, "sn": 10800}},
    "s3": {{"st": 1, "lg": 12, "q": 16, "sn": 86400}}, "s4": {{"st": 0}}}}}})";
constexpr const char* NewOnes = R"({{"kc": 266, "slots": {{
    "s1": {{"st": 1, "lg": 2, "q": 21, "sn": 1800}}, "s2": {{"st": 1, "lg": 4, "q": 22, "sn": 10800}},
    "s5": {{"st": 0}}}}}})";

void ShowNewChest() {
    // The first load holds s1 alone, and its arrival is taken. The second brings the same s1
    // together with s2, so only s2 is still to arrive.
    LoadChests(R"({{"slots": {{"s1": {{"st": 1, "lg": 2, "q": 21, "sn": 1800}}}}}})");
    ProfileMgr::BattleChestProfile().TakeArrival("s1");  // marks the chest as seen before
    LoadChests(NewOnes);
    PageMgr::ShowPopPage<PopPage_Chest>();
}

void ShowVipPrice() {
    ProfileMgr::VipProfile().LoadProfile(TimeManager::InstAC()->ServerTimestamp() + 200'000);
    LoadChests(NewOnes);
    PageMgr::ShowPopPage<PopPage_UnlockChest>(Text("s2"));
}

/// Shows a bubble beside a button at this place.
void ShowBubble(const Vector2& place, int chestId, int league, Direction side) {
    auto* button = Rectangle::Create("Button", PageMgr::UIParent());
    button->SetAnchoredPosition(place);
    button->Object()->Add<Image>();
    // CallChestBubble is given neither button nor position, so the button has to be selected
    // before the call. Note that the call takes the side before the league, the reverse of the
    // parameters here.
    Selection::Set(button->Object());
    ChestWorkflows::CallChestBubble(chestId, side, league);
}

}  // namespace

std::vector<Sample> ChestSlotPages() {
    return {
        {"PopPage_Chest", [] { LoadChests(AllKinds), PageMgr::ShowPopPage<PopPage_Chest>(); }},
        {"PopPage_Chest-new", ShowNewChest},
        {"PopPage_Chest-empty", [] { LoadChests("{{}}"), PageMgr::ShowPopPage<PopPage_Chest>(); }},
        {"PopPage_UnlockChest",
         [] { LoadChests(NewOnes), PageMgr::ShowPopPage<PopPage_UnlockChest>(Text("s2")); }},
        {"PopPage_UnlockChest-vip", ShowVipPrice},
        {"PopPage_UnlockChest-timing",
         [] { LoadChests(AllKinds), PageMgr::ShowPopPage<PopPage_UnlockChest>(Text("s2")); }},
        {"PopPage_UnlockChest-waiting",
         [] { LoadChests(AllKinds), PageMgr::ShowPopPage<PopPage_UnlockChest>(Text("s3")); }},
        {"PopPage_Bubble", [] { ShowBubble({0, -200}, 17, 20, Direction::Top); }},
        {"PopPage_Bubble-edge", [] { ShowBubble({-860, 300}, 21, 1, Direction::Auto); }},
        {"PopPage_BuyStoreChestPage", [] { PageMgr::ShowPopPage<PopPage_BuyStoreChestPage>(43); }},
    };
}
