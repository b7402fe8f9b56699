#include "game/boot/Level1.h"

#include "engine/scene/Scenes.h"
#include "game/common/Identifys.h"
#include "game/common/Messenger.h"
#include "game/player/net/Client.h"
#include "game/player/net/Server.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void Level1::OnCreated() {
    PageMgr::SetUIParent(UIParent);
    if (Identifys::UserId().IsEmpty()) Identifys::SetUserId(Identifys::DeviceId());
    Messenger::AddListener("UserProfileUpdate", this, &Level1::UserProfileUpdate);
}

void Level1::OnDestroyed() {
    Messenger::RemoveListener("UserProfileUpdate", this, &Level1::UserProfileUpdate);
}

void Level1::Start() {
    Server::Inst()->LoadRPCData();
    Client::RequestWithoutMask("Login");
}

void Level1::UserProfileUpdate() { Scenes::Load("Scenery"); }
