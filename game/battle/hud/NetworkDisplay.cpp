#include "game/battle/hud/NetworkDisplay.h"

#include "engine/data/Format.h"
#include "game/battle/hud/NetworkDisplayParams.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/boot/assets/Loader.h"
#include "game/common/DataAsset.h"
#include "game/ui/widgets/TextColors.h"

using namespace engine;

namespace {
const NetworkDisplayParams& Params() { return DataAsset<NetworkDisplayParams>("NetworkDisplayParams"); }
}  // namespace

void NetworkDisplay::OnCreated() { Object()->SetActive(Photon::GameRoomMgr::Inst()->IsOnlineGame()); }

/// The routine ends here.
void NetworkDisplay::OnDisabled() {
    _isWifiAnimationPlaying = false;
    ShowIcon(3);
}

void NetworkDisplay::Update() {
    const int now = Photon::GameRoomMgr::Inst()->InRoom() ? Photon::RoomClient::Inst()->RoundTripTime() : 0;
    if (now == _lastPing) return;
    const int before = std::exchange(_lastPing, now);
    if (now == 0) return ShowState(TextColors::Bad);
    ShowPing(now);
    const auto risen = static_cast<float>(now - before);
    if (before != 0 && now > Params().PlayAnimationBasePing && risen > Params().PlayAnimationDiffPing &&
        !_isWifiAnimationPlaying)
        StartRoutine(PlayWifiAnimation());
}

void NetworkDisplay::ShowPing(int milliseconds) {
    const NetworkDisplayParams& limits = Params();
    ping->SetText(milliseconds > limits.MaxShowPing ? Format("{0}+", limits.MaxShowPing)
                                                    : std::to_string(milliseconds));
    constexpr Color Worse = Color32{255, 197, 51};
    ShowState(milliseconds <= limits.WorsePing   ? Color::White
              : milliseconds <= limits.WorstPing ? Worse
                                                 : TextColors::Bad);
}

void NetworkDisplay::ShowState(const Color& color) {
    ping->SetColor(color);
    wifiIcon->SetColor(color);
}

Routine NetworkDisplay::PlayWifiAnimation() {
    _isWifiAnimationPlaying = true;
    for (int strength = 1; strength <= 3; ++strength) {
        ShowIcon(strength);
        co_await Seconds(1);
    }
    _isWifiAnimationPlaying = false;
}

void NetworkDisplay::ShowIcon(int strength) {
    wifiIcon->SetSprite(Loader::SpriteLoader(Format("Wiff_0{0}", strength)));
}
