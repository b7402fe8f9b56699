/*
 * Half a second after the start, pings the available server addresses in a routine.
 */
#include "game/battle/net/PingTester.h"

#include "game/battle/net/PhotonParams.h"

void PingTester::Start() { CallLater({this, &PingTester::Ping}, 0.5f); }
void PingTester::Ping() { StartRoutine(PhotonParams::Ping(PhotonParams::Inst().AvailableAddress)); }
