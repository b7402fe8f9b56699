/*
 * Plays films in simulated time and compares the player's diamonds before and after. The store's
 * side asks for a film and plays it on its page; the server hears that it was watched and adds the
 * diamonds, which reach the player with the next answer about his profile. That is why LetPass and
 * Tell both end with such a request, and why diamonds are compared only after one of them. Tell
 * goes to the server directly, past the page.
 */
#include "engine/system/Files.h"
#include "game/store/adverts/Ad.h"
#include "game/store/adverts/AdManager.h"
#include "game/store/adverts/AdParams.h"
#include "game/store/adverts/FilmClient.h"
#include "game/store/pages/PopPage_AdFilm.h"
#include "tests/game/GameWithServer.h"

// Films for diamonds, from the store's question to what the game server pays.

using namespace engine;

namespace {

struct AdsTest : GameWithServer {
    VideoAd* video = nullptr;

    AdsTest() {
        SceneObject::Create("Managers")->Add<AdManager>();
        // AdManager needs a first step of the engine before its VideoAd can be found in the scene.
        engine.Step(0);
        video = Scenes::Find<VideoAd>();
        video->RequestAd();
        Wait();
    }
    void LetPass(int seconds) {
        // Ten steps of 0.1 make one second.
        for (int i = 0; i < seconds * 10; ++i) engine.Step(0.1f);
        Ask("UpdateUserProfile");
    }
    // The cast to a reference throws if the page is of another kind.
    auto& Page() { return dynamic_cast<PopPage_AdFilm&>(*PageMgr::GetPage("PopPage_AdFilm")); }
    /// What the cinema is told without a film's page.
    std::string Tell(const char* filmId) {
        const auto answer = game.Handle(
            {.path = "/films/watched", .fields = {{"player", Identifys::PublicId("ana")}, {"film", filmId}}});
        Ask("UpdateUserProfile");
        return answer.body;
    }
};

}  // namespace

TEST_F(AdsTest, AFilmPaysOnceItHasBeenWatched) {
    const int diamonds = player.Diamond();
    ASSERT_TRUE(video->IsAdAvailable());
    video->PlayAd();
    LetPass(5);
    Page().Hide();
    // 5 and 20 seconds would be enough for the film if time went on counting after the page was
    // closed.
    LetPass(20);
    EXPECT_EQ(player.Diamond(), diamonds) << "he has left it";

    ASSERT_TRUE(video->IsAdAvailable()) << "he can begin it again";
    video->PlayAd();
    LetPass(20);
    EXPECT_FALSE(Page().Shown());
    EXPECT_EQ(player.Diamond(), diamonds + 5);
    // A new login brings the diamonds from the server again and must not add the 5 twice.
    Ask("Login");
    EXPECT_EQ(player.Diamond(), diamonds + 5);
    EXPECT_TRUE(video->IsAdAvailable()) << "the next one has come";
}

TEST_F(AdsTest, AFilmPaysAlsoWhenTheCinemaHearsOfItLate) {
    const int diamonds = player.Diamond();
    const Text address = ServerConfig::Url();
    video->PlayAd();
    // Nothing is expected to answer at this port, so the film ends without the server hearing of
    // it.
    ServerConfig::SetUrl("http://127.0.0.1:1/");
    // The 20 seconds are stepped by hand, because LetPass would end with a request to the server.
    for (int i = 0; i < 200; ++i) engine.Step(0.1f);
    Wait();
    ServerConfig::SetUrl(address);
    video->RequestAd();  // as the store does when it opens
    LetPass(10);
    EXPECT_EQ(player.Diamond(), diamonds + 5);
}

TEST_F(AdsTest, ADayHasOnlySoManyFilms) {
    const int diamonds = player.Diamond();
    for (int i = 0; i < AdParams::GetParams().ShowCountPerDay; ++i) {
        ASSERT_TRUE(video->IsAdAvailable()) << i;
        video->PlayAd();
        LetPass(18);
    }
    // At 5 diamonds a film, 50 means ten films.
    EXPECT_EQ(player.Diamond(), diamonds + 50);
    EXPECT_FALSE(video->IsAdAvailable());
    // 86,400,000 milliseconds are one day; after that the store has to ask again to get a film.
    GoTo(DateTime::FromUnix(Time::UtcMilliseconds() + 86'400'000));
    video->RequestAd();
    Wait();
    EXPECT_TRUE(video->IsAdAvailable());
}

TEST_F(AdsTest, TheCinemaBelievesNobodyWhoHasHadNoTimeForAFilm) {
    const int diamonds = player.Diamond();
    // The film's id is read from the server's own file, as the page that normally knows it is left
    // out here.
    const auto account = Files::Read(players + "/films/" + Identifys::PublicId("ana").Str() + ".json");
    const Text film = (*Json::Parse(*account))["film"]["id"].ToText();
    Tell(film.Str().c_str());
    EXPECT_EQ(player.Diamond(), diamonds) << "it has just come";
    // After 16 seconds the right film would pay, so only the wrong id can be the reason why
    // "another" does not.
    LetPass(16);
    Tell("another");
    EXPECT_EQ(player.Diamond(), diamonds);
    const std::string answer = Tell(film.Str().c_str());
    // Telling it twice gives the same answer but no second payment: the sum at the end is 5 and
    // not 10.
    EXPECT_EQ(Tell(film.Str().c_str()), answer) << "the first one may have got lost";
    Tell("");
    EXPECT_EQ(player.Diamond(), diamonds + 5);
}
