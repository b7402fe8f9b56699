/*
 * Checks the engine's services around the operating system and raw bytes: preferences and secrets
 * on disk, files, locale, opening of web addresses, digests, signatures, encryption, compression
 * and binary patches. Tests that touch the disk use a fixture with a folder of its own, which is
 * emptied before and after each of them. Preferences are held in memory for the whole process, so
 * a test has to call Reload to see what is really on disk. The byte formats are checked with known
 * values, round trips and damaged input, which must throw or give false instead of a wrong result.
 */
#include <bzlib.h>
#include <gmock/gmock.h>
#include <sys/stat.h>
#include <unistd.h>
#include <zip.h>

#include <filesystem>

#include "engine/core/Error.h"
#include "engine/system/BinaryPatch.h"
#include "engine/system/Cipher.h"
#include "engine/system/Compression.h"
#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"
#include "engine/system/ExitGuard.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "engine/system/Signature.h"
#include "engine/system/System.h"
#include "tests/engine/WaitFor.h"

using namespace engine;
using testing::ElementsAre;

namespace {

// The process number in the folder's name keeps test programs that run at the same time apart. The
// folder is initialised before the body of the constructor, which relies on it.
struct SystemTest : testing::Test {
    SystemTest() {
        std::filesystem::remove_all(folder);
        Files::SetFolders(folder + "/data", folder, folder + "/temporary");
        // Drops the values that the test before this one left in memory.
        Preferences::Reload();
    }
    ~SystemTest() override { std::filesystem::remove_all(folder); }

    const std::string folder = testing::TempDir() + "system_test_" + std::to_string(getpid());
};

}  // namespace

TEST_F(SystemTest, PreferencesAreReadAtOnceAndSafeAfterSave) {
    Preferences::SetInt("Level", 7);
    Preferences::SetFloat("Volume", 2);
    Preferences::SetText("Name", "Zoë");
    EXPECT_EQ(Preferences::GetInt("Level"), 7);
    Preferences::Save();
    // This 8 is never saved, so Reload must bring back the 7 from the disk.
    Preferences::SetInt("Level", 8);
    Preferences::Reload();
    EXPECT_EQ(Preferences::GetInt("Level"), 7);
    EXPECT_EQ(Preferences::GetFloat("Volume"), 2);
    EXPECT_EQ(Preferences::GetText("Name"), "Zoë");
    // The entry exists but holds a text, so the given default is returned.
    EXPECT_EQ(Preferences::GetInt("Name", 3), 3);
    Files::Delete(Preferences::FilePath());
    Preferences::Reload();
    EXPECT_EQ(Preferences::GetInt("Level"), 7) << "the copy is left";
    Preferences::DeleteAll();
    EXPECT_FALSE(Preferences::Has("Level"));
}

TEST_F(SystemTest, WhoLosesTheDisplayKeepsHisPreferences) {
    const auto loseDisplay = [] {
        // The handler would end the process with a signal. An exit with code 1 thus shows that the
        // guard kept it from running.
        std::atexit([] { std::abort(); });  // destroys what the game still uses
        const ExitGuard guard;
        Preferences::SetInt("Plane", 2);
        std::exit(1);
    };
    // The exit happens in a child process, so its preference can reach this one only through the
    // file. Reload reads it, although the child never called Save.
    EXPECT_EXIT(loseDisplay(), testing::ExitedWithCode(1), "");
    Preferences::Reload();
    EXPECT_EQ(Preferences::GetInt("Plane"), 2);
}

TEST_F(SystemTest, DamagedPreferencesArePutAside) {
    const std::string path = Files::PersistentFolder() + "/preferences.json";
    // The doubled comma makes this invalid JSON. Reading gives the default of 0, and the text
    // itself must survive beside the new file.
    Files::Write(path, "{\"UserId\": 5,,}");
    EXPECT_EQ(Preferences::GetInt("UserId"), 0);
    Preferences::Save();
    EXPECT_EQ(Files::Read(path + ".damaged"), "{\"UserId\": 5,,}");
}

TEST_F(SystemTest, ADamagedByteCostsNoPreferenceAndNoSecret) {
    // Overwrites the first byte of the place with a control character and reloads, so that the
    // next Get works from the damaged file. The place has to occur in the file.
    const auto damage = [](const std::string& path, const char* place) {
        std::string text = *Files::Read(path);
        text[text.find(place)] = '\1';
        Files::Write(path, text);
        Preferences::Reload();
    };
    const std::string secrets = Files::PersistentFolder() + "/secrets.json";
    Preferences::SetInt("Level", 7);
    Preferences::SetText("UserId", "ana, the first");
    Preferences::Save();
    SecretStore::Set("token", "abc");
    // These hit the opening brace, the start of a key, a number and the start of a text, one after
    // the other.
    for (const char* place : {"{", "\"Level", "7", "\"ana"}) {
        damage(Preferences::FilePath(), place);
        EXPECT_EQ(Preferences::GetInt("Level"), 7) << place;
        EXPECT_EQ(Preferences::GetText("UserId"), "ana, the first") << place;
    }
    damage(secrets, "\"abc");
    EXPECT_EQ(SecretStore::Get("token"), "abc");
    // The copy and the damaged file contain the secret as well, so they need the same narrow
    // permissions as the file itself.
    for (const char* file : {"", ".copy", ".damaged"}) {
        struct stat info;
        ASSERT_EQ(stat((secrets + file).c_str(), &info), 0) << file;
        EXPECT_EQ(info.st_mode & 0777, 0600u) << file;
    }

    Files::Delete(Preferences::FilePath() + ".copy");  // as after an update from a version without copies
    // Without a copy the entries that are still whole are rescued from the damaged file: the
    // damage is in Level, and UserId can be read.
    damage(Preferences::FilePath(), "\"Level");
    EXPECT_EQ(Preferences::GetText("UserId"), "ana, the first");
}

TEST_F(SystemTest, SecretsAreForTheirOwnerOnly) {
    SecretStore::Set("token", "abc");
    EXPECT_EQ(SecretStore::Get("token"), "abc");
    struct stat info;
    ASSERT_EQ(stat((Files::PersistentFolder() + "/secrets.json").c_str(), &info), 0);
    // The mask removes the bits for the kind of file; 0600 lets the owner read and write and gives
    // others nothing.
    EXPECT_EQ(info.st_mode & 0777, 0600u);
    SecretStore::Delete("token");
    EXPECT_TRUE(SecretStore::Get("token").IsNone());
}

TEST_F(SystemTest, FilesAreReplacedAsAWhole) {
    const std::string path = folder + "/a/b.txt";
    Files::Write(path, "one");
    Files::Write(path, "two");
    EXPECT_EQ(Files::Read(path), "two");
    // Only the file itself may be listed, so writing it twice leaves no temporary file behind. The
    // first write also made the folder.
    EXPECT_THAT(Files::List(folder + "/a"), ElementsAre("b.txt"));
    EXPECT_EQ(Files::Read(folder + "/none"), std::nullopt);
    Files::Delete(folder + "/a");
    EXPECT_FALSE(Files::Exists(path));
    EXPECT_THROW(Files::Rename(path, folder + "/b"), Error);
}

TEST_F(SystemTest, FilesMoveToOtherDisks) {
    // On Linux this folder is a file system in memory. A plain rename fails between two file
    // systems, so the move has to copy the file and delete the old one.
    const std::string memory = "/dev/shm/system_test_" + std::to_string(getpid());
    Files::Write(folder + "/a", "one");
    Files::Rename(folder + "/a", memory + "/b/c");
    EXPECT_FALSE(Files::Exists(folder + "/a"));
    EXPECT_EQ(Files::Read(memory + "/b/c"), "one");
    EXPECT_THAT(Files::ListAll(memory), ElementsAre("b/c"));
    Files::Delete(memory);
}

TEST_F(SystemTest, LanguageAndCountryComeFromTheLocale) {
    const struct {
        const char *locale, *language, *country;
    } cases[] = {{"zh_TW.UTF-8", "zh", "TW"}, {"de", "de", ""}, {"C.UTF-8", "en", ""}, {"POSIX", "en", ""}};
    for (const auto& each : cases) {
        // LC_ALL takes precedence over the other locale variables, so the settings of the machine
        // do not matter here. C and POSIX name no language and count as English.
        setenv("LC_ALL", each.locale, 1);
        EXPECT_EQ(System::Language(), each.language) << each.locale;
        EXPECT_EQ(System::Country(), each.country) << each.locale;
    }
    unsetenv("LC_ALL");
}

TEST_F(SystemTest, OnlyWebAddressesAreOpenedAndNoShellReadsThem) {
    const std::string browser = folder + "/xdg-open", opened = folder + "/opened", path = std::getenv("PATH");
    Files::Write(browser,
                 "#!/bin/sh\nprintf %s \"$1\" > " + opened + ".part && mv " + opened + ".part " + opened);
    std::filesystem::permissions(browser, std::filesystem::perms::owner_all);
    setenv("PATH", (folder + ":" + path).c_str(), 1);
    System::OpenAddress("file:///etc/passwd");
    // A shell would run the part in $( ) and stumble over the single quote, so finding the text
    // unchanged shows that none has read it.
    System::OpenAddress("https://example.org/?a=$(id)&b='");
    EXPECT_TRUE(WaitFor([&] { return Files::Exists(opened); }));
    setenv("PATH", path.c_str(), 1);
    EXPECT_EQ(Files::Read(opened), "https://example.org/?a=$(id)&b='");
}

TEST(Digest, AgreesWithTheStandards) {
    EXPECT_EQ(ToHex(Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(ToHex(Sha1("abc")), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(ToHex(Hmac("Jefe", "what do ya want for nothing?")),
              "5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843");
    EXPECT_EQ(FromBase64(ToBase64("any bytes\x01")), "any bytes\x01");
    EXPECT_THROW(FromBase64("a?b"), Error);
    // Digits are accepted in both cases, and the result may hold bytes that are not text.
    EXPECT_EQ(FromHex("0aFF"), "\n\xff");
    EXPECT_THROW(FromHex("0g"), Error);
}

TEST(Signature, HoldsForTheSignedBytesOnly) {
    const std::string key = FromHex("3d4017c3e843895a92b70aa74d1b7ebc9c982ccf2ec4968cc0cd55f12af4660c");
    const std::string signature = FromHex(
        "92a009a9f0d4cab8720e820b5f642540a2b27b5416503f8fb3762223ebdb69da"
        "085ac1e43e15996e458f3613d0f11d8c387b2eaeb4302aeeb00d291612bb0c00");
    EXPECT_TRUE(IsSigned("r", signature, key));
    EXPECT_FALSE(IsSigned("s", signature, key));
    // A signature that is one byte short, or an empty key, gives false and does not throw.
    EXPECT_FALSE(IsSigned("r", signature.substr(1), key));
    EXPECT_FALSE(IsSigned("r", signature, ""));

    const std::string secret = FromHex("4cc0bbe6d2fb48242cf0f6ae9e468999c0b87fd57e9eccb90b6ea340e32da108");
    EXPECT_EQ(PublicKeyOf(secret), key);
    // Equal input gives an equal signature, as nothing random goes into it, so it can be compared
    // with a fixed value.
    EXPECT_EQ(Sign("r", secret), signature);
    EXPECT_NE(NewSigningKey(), NewSigningKey());
}

TEST(Cipher, AgreesWithTheStandardAndFindsDamage) {
    const std::string key = FromHex("0123456789abcdef"), start = FromHex("1234567890abcdef");
    // The 24 letters fill three blocks of 8 bytes. A block of padding follows them, so only the
    // start of the result is compared.
    EXPECT_THAT(ToHex(EncryptDes("Now is the time for all ", key, start)),
                testing::StartsWith("e5c7cdde872bf27c43e934008c389c0f683788499a7c05f6"));
    // The lengths 0, 7, 8 and 13 lie around the block size; a text that fills its last block gets
    // a whole block of padding.
    for (const std::string text : {"", "1234567", "12345678", "a longer text"})
        EXPECT_EQ(DecryptDes(EncryptDes(text, key, start), key, start), text);
    EXPECT_THROW(DecryptDes("1234567", key, start), Error);

    // The last block claims 8 bytes of padding, but contains something else.
    const std::string whole = EncryptDes("1234567\x08", key, start);
    // The first 8 bytes are the text without its block of padding, so the final \x08 of the text
    // is taken for the padding's length.
    EXPECT_THROW(DecryptDes(whole.substr(0, 8), key, start), Error);
}

TEST(Compression, GzipHasALimitAndFindsDamage) {
    const std::string text(100000, 'x');
    const std::string packed = Gzip(text);
    // The limit may be reached exactly; 1000 is too small for the 100000 letters and must throw.
    EXPECT_EQ(Gunzip(packed, text.size()), text);
    EXPECT_THROW(Gunzip(packed, 1000), Error);
    EXPECT_THROW(Gunzip(packed.substr(0, packed.size() / 2), text.size()), Error);
    EXPECT_THROW(Gunzip("no archive", 100), Error);
}

TEST_F(SystemTest, ReadsZipArchivesAndRefusesWhatIsWrong) {
    const std::string path = folder + "/test.zip";
    const auto make = [&](const char* name, const char* password) {
        std::filesystem::create_directories(folder);
        zip_t* archive = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        zip_file_add(archive, name, zip_source_buffer(archive, "content", 7, 0), 0);
        // Storing without compression leaves the word "content" readable in the archive, so that a
        // byte of it can be changed further down.
        zip_set_file_compression(archive, 0, ZIP_CM_STORE, 0);
        if (password) zip_file_set_encryption(archive, 0, ZIP_EM_TRAD_PKWARE, password);
        zip_close(archive);
    };
    const auto read = [&](const std::string& password, size_t limit = 7) {
        std::string found;
        ReadZip(path, password, limit, [&](const ZipEntry& entry) {
            found += entry.name + ":";
            // An entry arrives in parts, and an empty part marks its end.
            for (std::string_view part = entry.next(); !part.empty(); part = entry.next()) found += part;
        });
        return found;
    };
    // The dots are only the start of a file name here and lead to no parent folder, so the entry
    // is allowed. The limit of 7 is just the length of its content.
    make("a/..b", "key");
    EXPECT_EQ(read("key"), "a/..b:content");
    EXPECT_THROW(read("wrong"), Error);
    EXPECT_THROW(read("key", 6), Error);
    // This name climbs out of the folder it would be unpacked to, and so it is refused.
    make("a/../../b", nullptr);
    EXPECT_THROW(read(""), Error);

    make("a", nullptr);
    std::string bytes = *Files::Read(path);
    // The archive still holds the checksum of the old content, which no longer matches.
    bytes[bytes.find("content")] = 'C';
    Files::Write(path, bytes);
    EXPECT_THROW(read(""), Error);
}

namespace {

// Writes eight bytes, the lowest first, with the size of the number and its sign in the top bit of
// the last byte: -3 becomes 03, six zeros and 80. INT64_MIN is not allowed, as it has no positive
// counterpart.
std::string Number(int64_t number) {
    std::string bytes;
    for (uint64_t rest = std::abs(number), i = 0; i < 8; ++i, rest >>= 8) bytes += static_cast<char>(rest);
    if (number < 0) bytes.back() |= '\x80';
    return bytes;
}

std::string Bzip(std::string bytes) {
    // The spare 1000 bytes are for short input, which bzip2 can make longer. The variable size
    // holds the room before the call and the length used after it.
    std::string packed(bytes.size() + 1000, '\0');
    auto size = static_cast<unsigned>(packed.size());
    BZ2_bzBuffToBuffCompress(packed.data(), &size, bytes.data(), static_cast<unsigned>(bytes.size()), 9, 0,
                             0);
    return packed.substr(0, size);
}

// The header holds the packed lengths of the first two parts and the size of the new file. The
// third part needs no length because it reaches to the end.
std::string Patch(const std::string& control, const std::string& difference, const std::string& added,
                  int64_t size) {
    const std::string first = Bzip(control), second = Bzip(difference);
    return "BSDIFF40" + Number(static_cast<int64_t>(first.size())) +
           Number(static_cast<int64_t>(second.size())) + Number(size) + first + second + Bzip(added);
}

}  // namespace

TEST(ApplyPatch, MakesTheNewFileAndRefusesDamage) {
    // The patch copies "hello ", adds "brave ", and continues with "world", whose letters are moved by one.
    const std::string patch = Patch(Number(6) + Number(6) + Number(0) + Number(5) + Number(0) + Number(-3),
                                    std::string(6, '\0') + "\1\1\1\1\1", "brave ", 17);
    EXPECT_EQ(ApplyPatch("hello world", patch, 1000), "hello brave xpsme");
    EXPECT_THROW(ApplyPatch("hello world", patch, 10), Error);
    // A patch cut off at any length must throw, whether the cut falls in the header or in a packed
    // part.
    for (size_t size = 0; size < patch.size(); ++size)
        EXPECT_THROW(ApplyPatch("hello world", patch.substr(0, size), 1000), Error) << size;

    // Two such moves add up to more than an int64_t can hold. The second byte is read outside the
    // old file and counts as 0 there, so the difference of 1 is all that remains.
    const std::string far = Number(1) + Number(0) + Number(INT64_MAX);
    EXPECT_EQ(ApplyPatch("a", Patch(far + far, "\1\1", "", 2), 1000), "b\1");
    // The lengths -1 and 4 add up to the promised size of 3, so the negative length has to be
    // refused for itself.
    EXPECT_THROW(ApplyPatch("a", Patch(Number(-1) + Number(4) + Number(0), "", "four", 3), 1000), Error);
}
