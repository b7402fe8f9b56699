#include "game/basemap/MapUIPage.h"

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/ui/pages/PageMgr.h"

void MapUIPage::ClickBack() {
    Hide();
    Messenger::Broadcast(MessengerName::MSG_CloseMapDialogMsg, false);
    PageMgr::ShowBasePage("MainPage");
}
