#include "game/basemap/MapUIPage.h"

#include "game/common/Messenger.h"
#include "game/ui/pages/PageMgr.h"

void MapUIPage::ClickBack() {
    Hide();
    Messenger::Broadcast("CloseMapDialogMsg", false);
    PageMgr::ShowBasePage("MainPage");
}
