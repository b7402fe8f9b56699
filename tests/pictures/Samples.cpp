#include "tests/pictures/Samples.h"

#include "engine/data/Format.h"
#include "game/ui/pages/PageMgr.h"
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
        {"PopPage_LongInfo",
         [] {
             PageMgr::ShowPopPage("PopPage_LongInfo", {{"title", "Season rules"}, {"content", Rules()}});
         }},
    };
}
