/*
 * Switches between the tab pages of the workshop and keeps the marked tab and the background in
 * step with them. A tap goes through SetPageIndex, which asks the page to show the tab's page; the
 * page's ShowTabPage then marks the tab by name, so a page that is opened by name is marked too.
 * The hangar's camera is off from OnBringIn until OnDismiss.
 */
#include "game/hangar/pages/PopPage_Alteration.h"

#include "game/common/LanguageManager.h"
#include "game/common/TempData.h"
#include "game/common/assets/Loader.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/FuncLockPage.h"
#include "game/player/net/Server.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

struct TabPage {
    std::string_view name;
    const char* background;
};
// Indexed by Tab, which starts at 1, so the order must follow the enum and the first entry only
// fills place 0.
constexpr TabPage TabPages[] = {{"", "Equipment_BKG"},
                                {"PopPage_TechPage", "Armory_BKG"},
                                {"PopPage_BlueprintPage", "Blueprint_BKG"},
                                {"PopPage_EquipmentPage", "Equipment_BKG"}};

}  // namespace

void PopPage_AlterationModel::OnCreated() {
    Title = LanguageManager::GetValue("Refit");
    Button1Text = LanguageManager::GetValue("UpgradeTech");
    Button2Text = LanguageManager::GetValue("Blueprint");
    // A tab without a text is hidden.
    if (Loader::UITemplateLoader(TabPages[Lab].name)) Button3Text = LanguageManager::GetValue("Lab");
}

void PopPage_AlterationModel::ClickButton(int index) { SetPageIndex(index); }

void PopPage_AlterationModel::SetPageIndex(int index) {
    Index = index;
    BKG = TabPages[index].background;
    if (index == Lab && !GameFuncMgr::IsLabOpened()) {
        Page->ShowTabPage("LockPage", PageMgr::ParamOf<FuncLockPage>("Lab"));
        return;
    }
    // Stored before the page is shown, so the plane is in place when the page opens.
    TempData::InstAC()->Put("CurrentPlane", Han::Inst()->CurrentPlaneCode());
    Page->ShowTabPage(TabPages[index].name);
}

void PopPage_AlterationModel::ShowTab(std::string_view pageName) {
    const auto* tab = std::ranges::find(TabPages, pageName, &TabPage::name);
    // LockPage has no entry, so the index and background that SetPageIndex has just set stay.
    if (tab == std::end(TabPages)) return;
    Index = static_cast<int>(tab - TabPages);
    BKG = tab->background;
}

AbstractPage* PopPage_Alteration::ShowTabPage(std::string_view pageName, const PageParam& param) {
    StandardModel()->ShowTab(pageName);
    return AbstractPage::ShowTabPage(pageName, param);
}

void PopPage_Alteration::OnBringIn() {
    Han::Inst()->Active3DCamera(false);
    StandardModel()->SetPageIndex(PopPage_AlterationModel::Tech);
}

void PopPage_Alteration::OnDismiss() {
    // The hangar may already be gone when the page is dismissed.
    if (Han::Exist()) Han::Inst()->Active3DCamera(true);
    Server::Inst()->Flush();
}
