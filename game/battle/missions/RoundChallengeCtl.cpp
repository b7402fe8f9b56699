/*
 * Keeps the HUD of a battle in rounds up to date. Info updates bring the round's number, its score
 * and the total score, while events announce the end of a round and the start of the next.
 */
#include "game/battle/missions/RoundChallengeCtl.h"

#include "engine/core/FindOr.h"
#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/common/LanguageManager.h"

using namespace engine;

void RoundChallengeCtl::ShowScore() const {
    BattlefieldMsgNotifier::Inst()->UpdateRoundStatus(ScoreIcon(), RoundIdx, ScoreText, TotalScoreText);
}

void RoundChallengeCtl::UpdateBattlefieldInfo(const Info& info) {
    const auto [redKey, blueKey] = RoundKeys();
    // The present value is the fallback, so an update without this key keeps the round.
    RoundIdx = FindOr(info, CloudMsgKey::roundIndex, RoundIdx);
    ScoreText = Compare(info, redKey, blueKey);
    TotalScoreText = Compare(info, CloudMsgKey::redScore, CloudMsgKey::blueScore);
    ShowScore();
}

void RoundChallengeCtl::OnEventCall(uint8_t eventCode, const Boxed& content, int sender) {
    using Code = Photon::PlaneEventCode;
    BaseOnlineMissileController::OnEventCall(eventCode, content, sender);
    if (eventCode == Code::RoundOver)
        BattlefieldMsgNotifier::Inst()->ShowGameInfo(LanguageManager::GetValue("RoundOver"), 0);
    if (eventCode != Code::NextRound) return;
    // This event carries the new round's number, which is stored before the text is built from it.
    RoundIdx = content.As<int>();
    BattlefieldMsgNotifier::Inst()->ShowGameInfo(LanguageManager::GetValue("RoundIndex", RoundIdx), 0);
}
