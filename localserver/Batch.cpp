#include "localserver/Batch.h"

#include <chrono>
#include <set>

#include "engine/core/Log.h"
#include "engine/core/PerRun.h"
#include "engine/scene/Time.h"
#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"
#include "game/common/DESEncryption.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/Identifys.h"
#include "game/player/net/ErrorCode.h"
#include "game/player/net/RemoteMethods.h"
#include "localserver/Now.h"
#include "localserver/activities/EventWeek.h"
#include "localserver/battle/DailyWins.h"
#include "localserver/chests/ChestContent.h"
#include "localserver/chests/DailyGifts.h"
#include "localserver/league/Season.h"
#include "localserver/league/Seasons.h"
#include "localserver/league/TeamSeason.h"
#include "localserver/operations/LevelFund.h"
#include "localserver/operations/SignInWeek.h"
#include "localserver/player/ClockCorrection.h"
#include "localserver/social/RivalLife.h"
#include "localserver/social/TeamChest.h"
#include "localserver/social/TeamGifts.h"
#include "localserver/social/TeamView.h"
#include "localserver/store/BlueprintOffers.h"
#include "localserver/tasks/Achievements.h"
#include "localserver/tasks/DailyTasks.h"

using namespace engine;

namespace {

/// The game shows one ranking or team at a time, so it never asks for that much.
constexpr size_t MostBytesTold = 512 * 1024;

/// When the device made a request, as it tells: the last value.
double TimeOf(const Json& request) {
    const Json::List& values = request["params"].Items();
    return values.empty() ? 0 : values.back().Number().value_or(0);
}

/// Who has played on this machine since the server's start, and on which device.
PerRun<std::set<std::pair<Text, Text>>> playersAtHome;

Json ErrorItem(const Text& code, std::string_view message) {
    return ReplyItem("ProcessError", Json::List{code, message});
}

}  // namespace

std::optional<Json> Batch::GoOn() {
    using Clock = std::chrono::steady_clock;  // the others wait in real time, also where that is simulated
    constexpr std::chrono::milliseconds Turn(20);
    _players = Players(_players.Folder());  // others may have changed them since the last turn
    if (_replies.empty() && !IsFromHisDevice()) return Json::List{ErrorItem(ErrorCode::OtherDevice, _userId)};
    if (_replies.empty() && IsFromCopy())
        return Json::List{ReplyItem("SwitchAccountSuccess", Json::Object{{"UserId", Identifys::NewUuid()}})};
    _answers = Sender().Devices().LastAnswers(_device);
    if (_replies.empty()) Begin();
    const auto end = Clock::now() + Turn;
    while (_done < _requests.size() && Clock::now() < end) Answer(_requests[_done++]);
    Sender().Devices().Remember(_device, std::exchange(_news, {}), _answered.size());
    _players.Save();
    if (_done < _requests.size()) return {};
    _replies.front() = ProfileUpdate();
    return std::move(_replies);
}

void Batch::Begin() {
    if (_isAtHome) playersAtHome->insert({_userId, _device});
    _replies.resize(1);      // for the changes of the profile
    _form.erase("RPCData");  // each request gets the others
    const auto isKnown = [this](const Json& request) { return _answers.contains(DigestOf(request)); };
    // The content of a chest is shown once, and again only when the answer got lost.
    if (std::ranges::none_of(_requests, isKnown)) ChestContent::Forget(Sender());
    _before = Sender().Profile();
    _teamBefore = TeamRecord();
    ClockCorrection::Apply(_players, Sender());
    RivalLife::GoOn(_players, Sender().Id());
}

bool Batch::IsFromHisDevice() {
    Player& sender = Sender();
    if (!sender.Devices().Has(_device)) return false;
    if (const Text secret = Field("secret"); !secret.IsNone())
        sender.Devices().LearnSecret(_device, DESEncryption::Decrypt(secret, EmbeddedConfig::Http()));
    return sender.Devices().HasSignedBatch(_device, Field("RPCData"), Field("signature"));
}

/// Whether a guest's files were copied from this machine: he would throw out its player. One who has only
/// moved to another machine doesn't play here any more.
bool Batch::IsFromCopy() const { return !_isAtHome && playersAtHome->contains({_userId, _device}); }

Text Batch::Field(std::string_view name) const {
    const auto found = _form.find(name);
    return found == _form.end() ? Text() : Text(found->second);
}

std::string Batch::DigestOf(const Json& request) { return ToHex(Md5(request.ToText())); }

/// Answers a request. The game sends it again when the answer got lost; then it gets the same answer, and
/// nothing is done. What has changed nobody can be done again, so that answer is not kept.
void Batch::Answer(const Json& request) {
    const Json made = Json::Parse(request.ToText()).value_or(Json());
    const Text name = made["method"].ToText();
    if (!Requests::FeatureOf(name)) {
        _wantsProfile = true;
        return TellIfFew(Refuse(name, "no feature has this request"));
    }
    const std::string digest = DigestOf(request);
    if (const auto known = _answers.find(digest); known != _answers.end()) {
        _wantsProfile = true;
        if (_answered.insert(digest).second) Tell(known->second);
        return;
    }
    if (!_answered.insert(digest).second) return;  // no game asks the same twice at once
    if (IsOld(made)) {
        Log::Warning(name + " is not done: it was answered long ago");
        _wantsProfile = true;
        return;
    }
    const Players before = _players;
    const Json replies = Do(made, before);
    if (_players.IsLike(before)) return TellIfFew(replies);
    _news.push_back({digest, TimeOf(made), replies});
    Tell(replies);
}

void Batch::Tell(const Json& replies) {
    _replies.insert(_replies.end(), replies.Items().begin(), replies.Items().end());
}

/// Answers a question, or refuses a request. Above the limit, one refusal stands for all further answers.
void Batch::TellIfFew(const Json& replies) {
    const bool wasTooMuch = HasToldTooMuch();
    _bytesTold += replies.Write().size();
    if (!wasTooMuch)
        Tell(HasToldTooMuch()
                 ? Json::List{ErrorItem(ErrorCode::RequestRefused, "this is too much to ask at once")}
                 : replies);
}

bool Batch::HasToldTooMuch() const { return _bytesTold > MostBytesTold; }

/// Whether a request was answered so long ago that its answer is forgotten: the device could not store that
/// it has it, or somebody else has kept the batch and sends it again. A login does no harm again, and its
/// time can be wrong, since the device hears of the server's time only by the answer.
bool Batch::IsOld(const Json& request) {
    return request["method"] != "Login" && Sender().Devices().HasAnswersUntil(_device, TimeOf(request));
}

Json Batch::Do(const Json& request, const Players& before) {
    const Text name = request["method"].ToText();
    Json answer;
    try {
        return Call(name, request["params"].Items(), TimeOf(request));
    } catch (const Refusal& refusal) {
        Log::Info(name + " refused: " + refusal.what());
        answer = Json::List{ErrorItem(refusal.code, refusal.what())};
    } catch (const std::exception& fault) {
        answer = Refuse(name, fault.what());
    }
    _players = before;
    _wantsProfile = true;  // the game may have made the change already
    return answer;
}

/// The game allowed the request, so there is a fault in the game or in this server.
Json Batch::Refuse(const Text& name, const char* why) const {
    const Text message = name + " refused: " + why;
    if (!HasToldTooMuch()) Log::Error(message);
    return Json::List{ErrorItem(ErrorCode::RequestRefused, message)};
}

Json Batch::Call(const Text& name, Json::List values, double madeAt) {
    const ClassInfo& feature = *Requests::FeatureOf(name);
    const MethodInfo& method = *FindRemoteMethod(*feature.id, name);
    if (!values.empty()) values.pop_back();

    const auto created = Ref<Shared>::Adopt(feature.create());
    auto& call = dynamic_cast<Requests&>(*created);
    call.player = &Sender();
    call.players = &_players;
    call.device = _device;
    call.form = _form;
    call.madeAt = Sender().TimeOfDeed(madeAt);
    const Json battleRecord = Sender().BattleRecord();
    method.Invoke(&call, ReadValues(values, method));
    Log::Info(name);
    DailyTasks(Sender()).Count({name, values, call.Seconds(), battleRecord});
    // The next request may be days old, too, and take or buy what there was then.
    if (_done == _requests.size()) {
        DailyGifts(call).Renew();
        SignInWeek::Renew(Sender(), Now() * 1000);
        BlueprintOffers::Renew(Sender(), Now());
    }
    EventWeek::Renew(Sender());
    LevelFund::Renew(Sender(), Now());
    DailyWins(Sender()).Renew();
    Seasons(Sender()).Renew(Now());
    TeamGifts::HandOver(_players, Sender(), Now());
    if (Team* team = _players.TeamOf(Sender())) {
        TeamChest(*team).HandOverOld(Sender(), Now());
        TeamSeason(_players, *team).Renew(Now());
    }
    Achievements(_players, Sender()).Renew();
    _wantsProfile |= call.wantsProfile;
    return std::move(call.replies);
}

Json Batch::TeamRecord() {
    const Team* team = _players.TeamOf(Sender());
    return team ? WriteRecord(*team) : Json();
}

Json Batch::ProfileUpdate() {
    Json changes = _wantsProfile ? Sender().Profile() : Sender().ChangesSince(_before);
    changes.Set("ServerTime", Time::UtcMilliseconds());
    // In a new season the player has other medals.
    if (_wantsProfile || changes.Contains(Seasons::ProfileKey))
        changes.Set("SeasonTime", Season::At(Now()).Times());
    if (_wantsProfile || TeamRecord() != _teamBefore)
        changes.Set("Team", TeamView(_players, Sender().Id()).Own());
    return ReplyItem("UpdateProfile", std::move(changes));
}
