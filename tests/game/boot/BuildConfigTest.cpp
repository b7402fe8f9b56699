/*
 * Checks the settings that come with a build, from the embedded values and the store rows to the
 * channel, the server addresses and the comparison of versions. The fixture loads the installed
 * design tables into a fresh engine. The setters work on shared state, so a test sets what it
 * depends on before it reads a result.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/core/Error.h"
#include "engine/system/Files.h"
#include "game/boot/About.h"
#include "game/common/EmbeddedConfig.h"
#include "game/common/VersionUtils.h"
#include "game/common/assets/ABManager.h"
#include "game/player/net/ServerConfig.h"

using namespace engine;
using GameFramework::GameConfig;
using GameFramework::GameConfigExtensions;
using GameFramework::Platform;
using GameFramework::ServerRegion;
using GameFramework::VersionUtils;
using testing::HasSubstr;

namespace {

struct BuildConfigTest : testing::Test {
    Engine engine;

    BuildConfigTest() {
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    }
};

}  // namespace

TEST_F(BuildConfigTest, ComesWithTheBuild) {
    EXPECT_EQ(GameConfig::GameSymbol(), "AirCombat");
    // Only the lengths are compared, not the contents.
    EXPECT_EQ(EmbeddedConfig::Http().Size(), 8u);
    EXPECT_EQ(EmbeddedConfig::BundleKey().Size(), 16u);
    EXPECT_GT(Assets::Find<About>("About")->VersionCode, 0);
    EXPECT_THAT(Assets::Find<About>("About")->ToString().Str(), HasSubstr("\nVersionCode:"));
}

TEST_F(BuildConfigTest, EveryStoreHasItsOwnRow) {
    const auto config = Assets::Find<GameConfig>("GameConfig");
    // Written into row 2, which is the one read once the platform is GooglePlay.
    config->_platformConfigs[2].Version = "1.2.3";
    GameConfig::SetRegion(ServerRegion::China);
    EXPECT_EQ(GameConfig::Region(), ServerRegion::China);
    config->_currentPlatform = Platform::GooglePlay;
    EXPECT_EQ(GameConfig::Version(), "1.2.3");
    // The region was set while another platform was current. It stayed in that platform's row, so
    // the change of platform brings a different region along.
    EXPECT_EQ(GameConfig::Region(), ServerRegion::Global);
}

TEST_F(BuildConfigTest, ThePartnersChannelHasHisNameAtAnEnd) {
    // The name counts at the beginning or the end of the channel but not in the middle, as the
    // last case shows. The map is sorted by pointers, so the cases must not depend on their order.
    for (const auto& [channel, isHis] : std::map<const char*, bool>{{"", false},
                                                                    {"Starloom", true},
                                                                    {"Starloom_2", true},
                                                                    {"CN_Starloom", true},
                                                                    {"CN_Starloom_2", false}}) {
        GameConfig::SetChannelId(channel);
        EXPECT_EQ(GameConfigExtensions::IsStarloomChannel(), isHis) << channel;
    }
}

TEST_F(BuildConfigTest, ServersHavePagesForTheBrowser) {
    EXPECT_EQ(ServerConfig::Url(), "http://127.0.0.1:8474/ZN4/index.php");
    EXPECT_EQ(ServerConfig::TimeOut(), 30);
    // Replaces the host alone, while port and path stay. SetUrl below replaces the whole address.
    ServerConfig::SetMachine("rival.test");
    EXPECT_EQ(ServerConfig::Url(), "http://rival.test:8474/ZN4/index.php");
    ServerConfig::SetUrl("https://play.test/ZN4/index.php");
    GameConfig::SetChannelId("shop");
    // The page takes the place of index.php, the last part of the path.
    EXPECT_EQ(ServerConfig::RateUrl(), "https://play.test/ZN4/Rate.php?channelId=shop");
    // A space becomes %20 and not a plus sign, and the hexadecimal digits are in lower case.
    EXPECT_EQ(ServerConfig::GetPromotionUrl("B08 & C?"),
              "https://play.test/ZN4/Promotion.php?channelId=shop&p=B08%20%26%20C%3f");
}

TEST(VersionTest, ComparesNumbers) {
    // The parts are compared as numbers from left to right. As text, 1.2.10 would come before
    // 1.2.9. In 1.3.0 the second part decides before the last is looked at, and a leading zero
    // changes nothing.
    for (const auto& [first, second, order] : {std::tuple{"1.2.3", "1.2.3", 0},
                                               {"1.2.3", "1.2.4", -1},
                                               {"1.3.0", "1.2.9", 1},
                                               {"1.2.10", "1.2.9", 1},
                                               {"01.2.3", "1.2.3", 0}}) {
        EXPECT_EQ(VersionUtils::VersionCompare(first, second), order) << first << " " << second;
        EXPECT_EQ(VersionUtils::BeforVersion(first, second), order < 0);
        EXPECT_EQ(VersionUtils::AfterVersion(first, second), order > 0);
    }
    // A version has exactly three parts of digits. Signs, letters, spaces and empty parts throw
    // instead of counting as zero.
    for (const char* wrong : {"", "1.2", "1.2.3.4", "v1.2.3", "1.2.-3", "1..3", "1.2.3 "})
        EXPECT_THROW(VersionUtils::VersionCompare(wrong, "1.2.3"), Error) << wrong;
}
