/*
 * Carries out asking for and giving blueprints for one member, whether a player or a rival. It
 * works on _asked and _given, loaded from the member's record in the constructor, and each change
 * must be written back to that record. GiveTo notes the gift on the giver's side and then calls
 * the asker's Receive. Without a _player the records still change, but nothing is paid out or
 * posted.
 */
#include "localserver/social/TeamHelper.h"

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "game/chat/TextMessage.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/config/RankEtcCfgData.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "localserver/player/Reward.h"

using namespace engine;

TeamHelper::TeamHelper(Players& players, Team& team, int id, double now)
    : _players(players), _team(team), _player(players.Find(id)), _id(id), _now(now) {
    _asked.LoadProfile(Record().asked.Write());
    _given.LoadProfile(Record().given.Write());
}

int TeamHelper::Medals() const {
    return _player ? _player->Medals() : _players.StandingOf(_id).season.medals;
}

int TeamHelper::OwnBlueprints(const Text& planeCode) const {
    // Without a player there is always one to give, so TakeBlueprint succeeds and takes nothing.
    return _player ? _player->Blueprints(planeCode) : 1;
}

bool TeamHelper::TakeBlueprint(const Text& planeCode) {
    if (OwnBlueprints(planeCode) < 1) return false;
    if (_player) _player->AddBlueprints(planeCode, -1);
    return true;
}

int TeamHelper::RequestLimit(const Text& planeCode) const {
    const RankEtcCfgData& ranks = CfgDataCollection::GetRankEtcCfgData();
    return ranks.GetBpRequestLimit(ranks.GetRank(Medals()),
                                   PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode));
}

/// The reason of BlueprintRecordMgr::CanRequestOnPlane.
int TeamHelper::WhyNotAsk(const Text& planeCode) const {
    // An unknown or closed plane throws instead of giving a reason; 0 means that he may ask.
    const PlaneEtcInfo* plane = PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo(planeCode);
    if (!plane || !plane->IsOpen) throw Error("there is no plane " + planeCode.Str());
    return !_player
               ? 0
               : BlueprintRecordMgr::WhyNotRequest(*plane, Medals(), _player->PlaneLevel(planeCode),
                                                   OwnBlueprints(planeCode), _player->OwnsPlane(planeCode));
}

void TeamHelper::Ask(const Text& planeCode) {
    int reason = 0;
    // WhyNotAsk runs only if CanRequest agrees, so reason holds the answer of whichever check
    // refused.
    if (!_asked.CanRequest(reason) || (reason = WhyNotAsk(planeCode)) != 0)
        throw Error(Format("{0} can't ask for {1}: {2}", _id, planeCode, reason));
    _asked.Ask(planeCode, RequestLimit(planeCode), _team.id);
    Record().asked = WriteRecord(_asked);
}

bool TeamHelper::CanGive(const TeamHelper& asker) const {
    int reason = 0;
    const auto& wish = asker.Request();
    // An invalid wish ends the check before its time and plane are used.
    return wish.IsValid() && _given.CanDonation(asker._id, wish.RequestTime(), wish.PlaneCode(), reason);
}

void TeamHelper::GiveTo(TeamHelper& asker) {
    const Text plane = asker.Request().PlaneCode();
    // Donation changes _given, so it runs only after CanGive. A refusal by either throws before
    // the team's record or the giver's gold is touched. The blueprint itself isn't taken from the
    // giver here.
    if (!CanGive(asker) || !_given.Donation(plane, asker._id, asker.Request().RequestTime()))
        throw Error(Format("{0} can't give {1} a blueprint of {2}", _id, asker._id, plane));
    Record().given = _given.rawData;
    if (_player) {
        const PlaneCategory category = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(plane);
        _player->Give({CostType::gold, PlaneUpgradeDataMgr::Inst()->GetDonationGold(category)});
    }
    asker.Receive(*this);
}

void TeamHelper::Receive(const TeamHelper& giver) {
    _asked.Receive();
    // Saved before the return below, so that a rival's request advances too.
    Record().asked = WriteRecord(_asked);
    if (!_player) return;
    Reward blueprint;
    blueprint.Add("LT", _asked.PlaneCode(), 1);
    blueprint.GiveTo(*_player);

    DonationMessage news;
    // The name comes from the standing, as the giver may have no player.
    news.SendAlias = _players.StandingOf(giver._id).name;
    news.PlaneCode = _asked.PlaneCode();
    _players.Post(Players::SystemConversation(*_player), news);
    // Woken after the post, so that the news is already there.
    _players.Wake(_id);
}
