#include "game/boot/Level1.h"

#include "game/common/Identifys.h"
#include "game/player/net/Client.h"
#include "game/player/net/Server.h"
#include "game/ui/pages/PageMgr.h"

void Level1::OnCreated() {
    PageMgr::SetUIParent(UIParent);
    if (Identifys::UserId().IsEmpty()) Identifys::SetUserId(Identifys::DeviceId());
}

void Level1::Start() {
    Server::Inst()->LoadRPCData();
    Client::RequestWithoutMask("Login");
}
