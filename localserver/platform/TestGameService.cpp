/*
 * Answers the game's questions about sign-in, friends and achievements, and lets the game server
 * check a sign-in later. Handle derives the public id from the account and opens that player's
 * file. A sign-in creates the file and returns a voucher, which the game passes on and HasVouched
 * verifies with the same key. The other questions need a file from an earlier sign-in.
 */
#include "localserver/platform/TestGameService.h"

#include <algorithm>

#include "engine/system/Files.h"
#include "game/common/EncryptUtils.h"
#include "game/common/Identifys.h"
#include "localserver/platform/ServiceAccount.h"

using namespace engine;

struct TestGameService::Account {
    std::vector<Text> achievements;

    void Fields(RecordFields& record) { record("achievements", achievements); }
};

namespace {

constexpr std::string_view Kind = ".json";

/// What a voucher says.
Text SignedIn(const Text& playerId, const Text& device) { return playerId + " on " + device; }

}  // namespace

/// Only the player himself knows his account; everybody may know the id that follows from it.
HttpServer::Answer TestGameService::Handle(const HttpServer::Request& request) const {
    const std::string_view question = std::string_view(request.path).substr(Path.size());
    const Text playerId = Identifys::PublicId(request.Field("account"));
    ServiceAccount<Account> account(_folder, playerId);
    if (question == "signin") {
        // A sign-in that is to fail returns before Save, so it leaves no file and the player stays
        // unknown here.
        if (const Text fault = ChosenAnswer(); !fault.IsEmpty())
            return {Json(Json::Object{{"fault", fault}}).Write()};
        account.Save();
        return {Vouch(playerId, request.Field("device")).Write()};
    }
    if (account.IsNew()) return {"this player has never signed in", 403};
    if (question == "friends") return {FriendsOf(playerId).Write()};
    if (question == "unlock") {
        const Text achievement = request.Field("achievement");
        // Unlocking an achievement again adds no second entry, so the game may repeat the request.
        // The answer is the whole list, as for "achievements".
        if (std::ranges::find(account->achievements, achievement) == account->achievements.end())
            account->achievements.push_back(achievement);
        account.Save();
    } else if (question != "achievements") {
        return {"nothing is here", 404};
    }
    return {WriteRecord(*account).Write()};
}

// The signature covers the device, but the voucher doesn't name it. For player p1 on device d1 the
// text "p1 on d1" is signed, and the voucher is "p1", a space and the signature.
Json TestGameService::Vouch(const Text& playerId, const Text& device) const {
    const Text signature = Sign(SignedIn(playerId, device));
    return Json::Object{{"player", playerId}, {"voucher", playerId + " " + signature}};
}

/// All others who have signed in on this machine.
Json TestGameService::FriendsOf(const Text& playerId) const {
    Json::List friends;
    for (const std::string& file : Files::List(_folder)) {
        const std::string other = file.substr(0, file.find('.'));
        // The folder also holds the settings and the signing key. The settings are left out by
        // name, the key because its file has no such ending.
        if (file.ends_with(Kind) && other != "settings" && other != playerId.Str()) friends.push_back(other);
    }
    return Json::Object{{"friends", std::move(friends)}};
}

// The first space ends the player's id, so ids must not contain one. The signed text is built
// again with the device that the caller names, so a voucher made for another device doesn't match.
bool TestGameService::HasVouched(const Text& voucher, const Text& socialUserId, const Text& device) const {
    const std::string text = voucher.Str();
    const size_t end = text.find(' ');
    if (end == text.npos) return false;
    const Text playerId = text.substr(0, end);
    return EncryptUtils::Md5(playerId) == socialUserId &&
           HasSigned(SignedIn(playerId, device), text.substr(end + 1));
}
