#include "tests/pictures/Samples.h"

#include "engine/data/Format.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/PopPage_Sample.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/ui/pages/UGUIMaskPage.h"

namespace {

engine::Text Rules() {
    engine::Text rules = "";
    for (int week = 1; week <= 12; ++week)
        rules += engine::Format(
            "{0}. Medals count from Monday to Sunday. Whoever leaves a battle early keeps the loss, and the "
            "wing man is "
            "paid all the same.\n",
            week);
    return rules;
}

}  // namespace

std::vector<Sample> AllSamples() {
    return {
        {"ConfirmPage",
         [] {
             UGUIDialogPage::Show("Connection lost",
                                  "The tower does not answer. Check your network, then try again.", nullptr,
                                  {"Try again"});
         }},
        {"ConfirmPage-two",
         [] {
             UGUIDialogPage::Show("Leave the battle?", "Your plane flies home without you.",
                                  "You keep what you have earned so far.", {"Stay"}, {"Leave"});
         }},
        {"PayConfirmPage",
         [] {
             UserProfile::Inst()->SetGold(20000);
             UGUIDialogPage::ShowPayPage("Second missile rack", "Carry four homing missiles in place of two.",
                                         "The crew fits it at once.", {"Not now"}, {CostType::gold, 12500},
                                         {"Buy"});
         }},
        {"PopPage_Sample",
         [] {
             UserProfile::Inst()->SetGold(2000);
             AbstractPage* page = PageMgr::ShowPopPage(
                 "PopPage_Sample",
                 {{"names", std::vector<engine::Text>{"Ana Reyes", "Ivan Orlov", "Zoë Müller", "Kim Min-jun",
                                                      "Sato Ken"}}});
             static_cast<PopPage_Sample*>(page)->StandardModel()->Pilots.GetItem(1)->ClickItem();
         }},
        {"MaskPage", [] { UGUIMaskPage::ShowMaskPage(); }},
        {"PopPage_Lock",
         [] {
             PageMgr::ShowPopPage(
                 "PopPage_Lock",
                 {{"title", "Laboratory"},
                  {"msg", "Here your engineers build equipment from the parts that you bring home."},
                  {"hint", "Opens at level 8."},
                  {"icon", "icon-part"}});
         }},
        {"TipsPrefab", [] { TipsMar::Create("BpUnlimited"); }},
        {"RewardAnim",
         [] {
             const engine::Vector3 middle = PageMgr::UIParent()->Position();
             TipsMar::CreateRewardTip("Icon_Gold", "+12,500", middle, 0.8f);
             TipsMar::CreateRewardTip("Icon_Diamond", "+5", middle, 1.2f, {}, 0.6f);
         }},
        {"PopPage_LongInfo",
         [] {
             PageMgr::ShowPopPage("PopPage_LongInfo", {{"title", "Season rules"}, {"content", Rules()}});
         }},
    };
}
