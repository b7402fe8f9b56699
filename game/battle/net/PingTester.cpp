#include "game/battle/net/PingTester.h"

#include "game/battle/net/PhotonParams.h"

using namespace engine;

void PingTester::Start() {
    if (AutoPing) CallLater({this, &PingTester::Ping}, 0.5f);
}

void PingTester::Ping() { StartRoutine(PhotonParams::Ping(PhotonParams::Inst().AvailableAddress)); }

void PingTester::SetBestAddress(const Text& address) {
    AutoPing = false;
    PhotonParams::Inst().SetBestServerAddress(address);
}
