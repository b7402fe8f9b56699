/*
 * Shows the round trip to the room's server as a number and a colour, and animates the icon when
 * it jumps up. Update asks Ping in each frame and goes on only when the value has changed. In
 * battles that are not online the object switches itself off at creation.
 */
#include "game/battle/hud/NetworkDisplay.h"

#include "engine/data/Format.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/NetworkDisplayParams.h"
#include "game/battle/net/RoomClient.h"
#include "game/common/assets/Loader.h"
#include "game/ui/widgets/TextColors.h"

using namespace engine;

void NetworkDisplay::OnCreated() { Object()->SetActive(Photon::GameRoomMgr::Inst()->IsOnlineGame()); }

/// Switching the object off ends the routine that animates the icon.
void NetworkDisplay::OnDisabled() {
    // The routine can no longer clear the flag itself, and a flag left set would block later
    // animations.
    _isWifiAnimationPlaying = false;
    ShowIcon(3);
}

/// The last round trip says nothing any more when the server is silent: then the connection is broken.
int NetworkDisplay::Ping() {
    constexpr float LongestSilence = 1;
    if (!Photon::GameRoomMgr::Inst()->InRoom()) return 0;
    const auto room = Photon::RoomClient::Inst();
    const bool isBroken = room->Silence() > LongestSilence;
    // One more than the limit makes ShowPing treat it as too long: with a limit of 600 this is
    // 601, shown as "600+".
    return isBroken ? static_cast<int>(NetworkDisplayParams::Inst().MaxShowPing) + 1 : room->RoundTripTime();
}

void NetworkDisplay::Update() {
    const int now = Ping();
    if (now == _lastPing) return;
    // Stored before the return below, so that the first value after a time outside the room is
    // compared with 0 and is no jump.
    const int before = std::exchange(_lastPing, now);
    // Only the colour changes; the last number stays.
    if (now == 0) return ShowState(TextColors::Bad);
    ShowPing(now);
    // With the default limits, 280 to 340 is a jump, as 340 is over 300 and the growth of 60 over
    // 50. From 310 to 340 is none.
    const bool isJump = before != 0 &&
                        static_cast<float>(now) > NetworkDisplayParams::Inst().PlayAnimationBasePing &&
                        static_cast<float>(now - before) > NetworkDisplayParams::Inst().PlayAnimationDiffPing;
    if (isJump && !_isWifiAnimationPlaying) StartRoutine(PlayWifiAnimation());
}

void NetworkDisplay::ShowPing(int milliseconds) {
    const NetworkDisplayParams& limits = NetworkDisplayParams::Inst();
    const bool isTooLong = static_cast<float>(milliseconds) > limits.MaxShowPing;
    ping->SetText(isTooLong ? Format("{0}+", limits.MaxShowPing) : Format("{0}", milliseconds));
    constexpr Color Worse = Color32{255, 197, 51};
    const auto isWithin = [=](float limit) { return static_cast<float>(milliseconds) <= limit; };
    // With the default limits, up to 300 is white, up to 600 is Worse, and anything longer is Bad.
    ShowState(isWithin(limits.WorsePing)   ? Color::White
              : isWithin(limits.WorstPing) ? Worse
                                           : TextColors::Bad);
}

void NetworkDisplay::ShowState(const Color& color) {
    ping->SetColor(color);
    wifiIcon->SetColor(color);
}

Routine NetworkDisplay::PlayWifiAnimation() {
    _isWifiAnimationPlaying = true;
    // Ends on 3, the same icon that OnDisabled puts back.
    for (int strength = 1; strength <= 3; ++strength) {
        ShowIcon(strength);
        co_await Seconds(1);
    }
    _isWifiAnimationPlaying = false;
}

void NetworkDisplay::ShowIcon(int strength) {
    wifiIcon->SetSprite(Loader::SpriteLoader(Format("Wiff_0{0}", strength)));
}
