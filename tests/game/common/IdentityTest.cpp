#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/core/Error.h"
#include "engine/render/Camera.h"
#include "engine/system/Compression.h"
#include "engine/system/Encoding.h"
#include "engine/system/System.h"
#include "game/common/DESEncryption.h"
#include "game/common/EncryptUtils.h"
#include "game/common/EngineUtils.h"
#include "game/common/Identifys.h"
#include "game/common/PersistentDataUtils.h"
#include "game/common/StringCompress.h"
#include "game/common/TextFileHelper.h"
#include "game/common/TextureOriginalSizeData.h"
#include "game/common/Utility.h"
#include "tests/game/TestFolders.h"

using namespace engine;

namespace {

struct IdentityTest : testing::Test {
    ~IdentityTest() override { Identifys::GetDeviceId = nullptr; }

    TestFolders folders;
    const std::string folder = folders.root;
    std::optional<Engine> engine{std::in_place};

    void Restart() {
        engine.emplace();
        Preferences::Reload();
    }
};

}  // namespace

TEST_F(IdentityTest, IdsOutliveTheRun) {
    EXPECT_TRUE(Identifys::UserId().IsNone());
    Identifys::SetUserId("ana");
    const Text install = Identifys::InstallId(), device = Identifys::DeviceId();
    EXPECT_THAT(install.Str(), testing::MatchesRegex("[0-9a-f]{12}4[0-9a-f]{3}[89ab][0-9a-f]{15}"));
    Restart();
    EXPECT_EQ(Identifys::UserId(), "ana");
    EXPECT_EQ(Identifys::InstallId(), install);
    EXPECT_EQ(Identifys::DeviceId(), device);
    Identifys::SetUserId(nullptr);
    EXPECT_TRUE(Identifys::UserId().IsNone());
    EXPECT_FALSE(Preferences::Has("UserId"));
}

TEST_F(IdentityTest, UserIdsCanBeNamesOfFiles) {
    Identifys::SetUserId("Ana-7_b");
    for (const char* id : {"../ana", "a/b", "ana.json", "~ana", "Än", "a b"})
        EXPECT_THROW(Identifys::SetUserId(id), Error) << id;
    EXPECT_EQ(Identifys::UserId(), "Ana-7_b");
}

TEST_F(IdentityTest, AnIdThatManyDevicesShareIsRefused) {
    Identifys::GetDeviceId = [] { return "CD9E459E-A708A948-D5C2F5A6-CA8838CF"; };
    EXPECT_TRUE(Identifys::DeviceId().IsNone());
    EXPECT_FALSE(Preferences::Has("DeviceId"));
    Identifys::GetDeviceId = [] { return "12-ab"; };
    EXPECT_EQ(Identifys::DeviceId(), "12ab");
}

TEST_F(IdentityTest, DigestsAndStoredSettingsHaveTheirForms) {
    EXPECT_EQ(EncryptUtils::Md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(EncryptUtils::Md516L("abc"), "3cd24fb0d6963f7d");
    EXPECT_EQ(EncryptUtils::Sha1("abc"), "A9993E364706816ABA3E25717850C26C9CD0D89D");

    const Text stored = DESEncryption::Encrypt("Grüße", "key");
    EXPECT_EQ(stored, "BDB20ACA02ACE719");
    EXPECT_EQ(DESEncryption::Decrypt(stored + "5", "key00000 and more"), "Grüße");
    EXPECT_EQ(DESEncryption::Decrypt("", "key"), "");
    EXPECT_THROW(DESEncryption::Decrypt("no digits", "key"), Error);
}

TEST_F(IdentityTest, CompressedTextsOfOthersDoNoHarm) {
    EXPECT_EQ(StringCompress::DecompressString(ToBase64(Gzip("Hi!"))), "Hi!");
    EXPECT_EQ(StringCompress::DecompressString(""), "");
    EXPECT_TRUE(StringCompress::DecompressString("Hi!").IsNone());
    EXPECT_TRUE(StringCompress::DecompressString(ToBase64(Gzip(std::string(1 << 24, 'a')))).IsNone());
}

TEST_F(IdentityTest, TextFilesAreFoundWithoutTheirEnding) {
    EXPECT_TRUE(TextFileHelper::SaveTextToFile(folder + "/texts/name.json", "json"));
    EXPECT_EQ(TextFileHelper::ReadTextFromFileIgnoreSuffix(folder + "/texts/name"), "json");
    Files::Write(folder + "/texts/name.txt", std::string_view("\xFF\xFEt\0x\0t\0", 8));
    EXPECT_EQ(TextFileHelper::ReadTextFromFileIgnoreSuffix(folder + "/texts/name"), "txt");
    EXPECT_TRUE(TextFileHelper::ReadTextFromFileIgnoreSuffix(folder + "/texts/none").IsNone());
    EXPECT_EQ(TextFileHelper::ReadTextFromFile(folder + "/new.txt"), "");
    EXPECT_TRUE(TextFileHelper::IsFileExistIgnoreSuffix(folder + "/new"));
    EXPECT_FALSE(TextFileHelper::SaveTextToFile(folder + "/new.txt/below", "text"));
    EXPECT_TRUE(TextFileHelper::ReadTextFromFile(folder + "/texts").IsNone());
}

TEST_F(IdentityTest, ThePlayersFilesAreSavedAndReset) {
    EXPECT_TRUE(PersistentDataUtils::GetPersistentFile("replays/1").IsNone());
    EXPECT_TRUE(PersistentDataUtils::SaveData("replays/1", "bytes"));
    EXPECT_EQ(Files::Read(PersistentDataUtils::GetPersistentFile("replays/1")), "bytes");
    EXPECT_FALSE(PersistentDataUtils::SaveData("replays/1/2", "bytes"));
    Identifys::SetUserId("ana");
    Common::Utility::ResetAllData();
    EXPECT_FALSE(Files::Exists(Files::PersistentFolder()));
    EXPECT_FALSE(Preferences::Has("UserId"));
    EXPECT_EQ(Identifys::UserId(), "ana");  // lasts until the game ends
}

TEST_F(IdentityTest, NothingIsDrawnWhileTheScreenChanges) {
    auto* camera = SceneObject::Create("camera")->Add<Camera>();
    auto* off = SceneObject::Create("off")->Add<Camera>();
    off->SetEnabled(false);
    camera->StartRoutine(Common::Utility::SetResolution(1280, 720, true));
    EXPECT_TRUE(camera->Enabled());
    engine->Step(0.1f);
    EXPECT_FALSE(camera->Enabled());
    EXPECT_EQ(System::Wishes().height, 720);
    engine->Step(0.1f);
    EXPECT_TRUE(camera->Enabled());
    EXPECT_FALSE(off->Enabled());
}

TEST_F(IdentityTest, ObjectsAreShownAndHiddenByPath) {
    SceneObject* page = SceneObject::Create("Page");
    SceneObject* button = SceneObject::Create("Button", page);
    EngineUtils::SetGameOjectActive("Page/Button", false);
    EXPECT_FALSE(button->IsActive());
    EngineUtils::SetGameOjectActive("Page/Button", true);  // in the scene only active objects are found
    EXPECT_FALSE(button->IsActive());
    EngineUtils::SetGameOjectActive("Button", true, page);
    EXPECT_TRUE(button->IsActive());
}

TEST_F(IdentityTest, DrawnSizesOfTexturesAreAnAsset) {
    AddTemplateReaders();
    Bundle::Load("encrypted/configfile", BundleFormat::Write({{"Sizes", "asset",
                                                               "TextureOriginalSizeData\n"
                                                               "    Data = {map = (2048, 1024)}\n"}}));
    const auto sizes = Assets::Find<TextureOriginalSizeData>("Sizes");
    EXPECT_EQ(sizes->GetSize("map"), Vector2(2048, 1024));
    EXPECT_EQ(sizes->GetSize("sea"), Vector2());
}
