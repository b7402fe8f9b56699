#include <bzlib.h>
#include <gmock/gmock.h>
#include <sys/stat.h>
#include <zip.h>

#include <chrono>
#include <filesystem>

#include "engine/core/Error.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/TcpServer.h"
#include "engine/system/Compression.h"
#include "engine/system/Digest.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "engine/system/System.h"
#include "engine/threads/MainThread.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct SystemTest : testing::Test {
    SystemTest() {
        std::filesystem::remove_all(folder);
        Files::SetFolders(folder + "/data", folder, folder + "/temporary");
        Preferences::Reload();
    }
    ~SystemTest() override { std::filesystem::remove_all(folder); }

    const std::string folder = testing::TempDir() + "system_test_" + std::to_string(getpid());
};

template <class F>
bool WaitFor(F condition) {
    for (int i = 0; i < 500 && !condition(); ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        MainThread::Run();
    }
    return condition();
}

}  // namespace

TEST_F(SystemTest, PreferencesAreReadAtOnceAndSafeAfterSave) {
    Preferences::SetInt("Level", 7);
    Preferences::SetFloat("Volume", 0.5f);
    Preferences::SetText("Name", "Zoë");
    EXPECT_EQ(Preferences::GetInt("Level"), 7);
    Preferences::Save();
    Preferences::SetInt("Level", 8);
    Preferences::Reload();
    EXPECT_EQ(Preferences::GetInt("Level"), 7);
    EXPECT_EQ(Preferences::GetFloat("Volume"), 0.5f);
    EXPECT_EQ(Preferences::GetText("Name"), "Zoë");
    EXPECT_EQ(Preferences::GetInt("Name", 3), 3);
    Preferences::DeleteAll();
    EXPECT_FALSE(Preferences::Has("Level"));
}

TEST_F(SystemTest, SecretsAreForTheirOwnerOnly) {
    SecretStore::Set("token", "abc");
    EXPECT_EQ(SecretStore::Get("token"), "abc");
    struct stat info;
    ASSERT_EQ(stat((Files::PersistentFolder() + "/secrets.json").c_str(), &info), 0);
    EXPECT_EQ(info.st_mode & 0777, 0600u);
    SecretStore::Delete("token");
    EXPECT_TRUE(SecretStore::Get("token").IsNone());
}

TEST_F(SystemTest, FilesAreReplacedAsAWhole) {
    const std::string path = folder + "/a/b.txt";
    Files::Write(path, "one");
    Files::Write(path, "two");
    EXPECT_EQ(Files::Read(path), "two");
    EXPECT_THAT(Files::List(folder + "/a"), ElementsAre("b.txt"));
    EXPECT_EQ(Files::Read(folder + "/none"), std::nullopt);
    Files::Delete(folder + "/a");
    EXPECT_FALSE(Files::Exists(path));
}

TEST(Digest, AgreesWithTheStandards) {
    EXPECT_EQ(ToHex(Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(ToHex(Sha1("abc")), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(FromBase64(ToBase64("any bytes\x01")), "any bytes\x01");
    EXPECT_THROW(FromBase64("a?b"), Error);
    EXPECT_EQ(FromHex("0aFF"), "\n\xff");
    EXPECT_THROW(FromHex("0g"), Error);
    EXPECT_EQ(ToHex(EncryptDes("", "12345678", "12345678")).size(), 16u);
    for (const std::string text : {"", "1234567", "12345678", "a longer text"})
        EXPECT_EQ(DecryptDes(EncryptDes(text, "01234567", "abcdefgh"), "01234567", "abcdefgh"), text);
    EXPECT_THROW(DecryptDes("1234567", "01234567", "01234567"), Error);
}

TEST(Compression, GzipHasALimitAndFindsDamage) {
    const std::string text(100000, 'x');
    const std::string packed = Gzip(text);
    EXPECT_EQ(Gunzip(packed, text.size()), text);
    EXPECT_THROW(Gunzip(packed, 1000), Error);
    EXPECT_THROW(Gunzip(packed.substr(0, packed.size() / 2), text.size()), Error);
    EXPECT_THROW(Gunzip("no archive", 100), Error);
}

TEST_F(SystemTest, ReadsZipArchivesAndRefusesToLeaveTheFolder) {
    const auto make = [&](const char* name) {
        const std::string path = folder + "/test.zip";
        std::filesystem::create_directories(folder);
        zip_t* archive = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        zip_file_add(archive, name, zip_source_buffer(archive, "content", 7, 0), 0);
        zip_file_set_encryption(archive, 0, ZIP_EM_TRAD_PKWARE, "key");
        zip_close(archive);
        return path;
    };
    ReadZip(make("a/b.txt"), "key",
            [](ZipEntry&& entry) { EXPECT_EQ(entry.name + entry.content, "a/b.txtcontent"); });
    EXPECT_THROW(ReadZip(make("a/b.txt"), "wrong", [](ZipEntry&&) {}), Error);
    EXPECT_THROW(ReadZip(make("a/../../b.txt"), "key", [](ZipEntry&&) {}), Error);
}

namespace {

std::string Number(int64_t number) {
    std::string bytes;
    for (uint64_t rest = std::abs(number), i = 0; i < 8; ++i, rest >>= 8) bytes += static_cast<char>(rest);
    if (number < 0) bytes.back() |= '\x80';
    return bytes;
}

std::string Bzip(std::string bytes) {
    std::string packed(bytes.size() + 1000, '\0');
    auto size = static_cast<unsigned>(packed.size());
    BZ2_bzBuffToBuffCompress(packed.data(), &size, bytes.data(), static_cast<unsigned>(bytes.size()), 9, 0,
                             0);
    return packed.substr(0, size);
}

}  // namespace

TEST(ApplyPatch, MakesTheNewFileAndRefusesDamage) {
    // Takes "hello ", adds "brave ", goes on with "world" one letter further in the alphabet.
    const std::string control = Bzip(Number(6) + Number(6) + Number(0) + Number(5) + Number(0) + Number(-3));
    const std::string difference = Bzip(std::string(6, '\0') + "\1\1\1\1\1");
    const std::string patch = "BSDIFF40" + Number(static_cast<int64_t>(control.size())) +
                              Number(static_cast<int64_t>(difference.size())) + Number(17) + control +
                              difference + Bzip("brave ");
    EXPECT_EQ(ApplyPatch("hello world", patch, 1000), "hello brave xpsme");
    EXPECT_THROW(ApplyPatch("hello world", patch, 10), Error);
    EXPECT_THROW(ApplyPatch("hello world", patch.substr(0, 60), 1000), Error);
    EXPECT_THROW(ApplyPatch("hello world", "BSDIFF41", 1000), Error);
}

TEST(TcpServer, ExchangesLinesOnTheMainThread) {
    std::vector<std::string> lines;
    TcpServer server(0, [&](const auto& connection, const std::string& line) {
        EXPECT_TRUE(MainThread::IsCurrent());
        lines.push_back(line);
        connection->Write("got " + line + "\n");
    });
    const auto client = TcpConnection::Open("127.0.0.1", server.Port());
    ASSERT_TRUE(client);
    std::vector<std::string> answers;
    std::jthread reader([&] {
        TcpConnection::ReadLines(client,
                                 [&](const auto&, const std::string& line) { answers.push_back(line); });
    });
    client->Write("one\ntw");
    client->Write("o\n");
    EXPECT_TRUE(WaitFor([&] { return answers.size() == 2; }));
    EXPECT_THAT(answers, ElementsAre("got one", "got two"));
    client->Close();
    EXPECT_THROW(TcpServer(server.Port(), {}), Error);
}

namespace {

/// Answers every request on a port of its own with the same text.
struct HttpTest : SystemTest {
    static std::string Answer(const std::string& head, const std::string& body) {
        return "HTTP/1.1 " + head +
               "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }
    std::string Address() const { return "http://127.0.0.1:" + std::to_string(server.Port()) + "/"; }

    std::string answer;
    std::string asked;
    TcpServer server{0, [this](const auto& connection, const std::string& line) {
                         asked += line + "\n";
                         if (line == "\r" && !answer.empty()) {
                             connection->Write(answer);
                             connection->Close();
                         }
                     }};
};

}  // namespace

TEST_F(HttpTest, KeepsStatusBodyAndErrorApart) {
    answer = Answer("404 Not Found", "nothing here");
    const auto request = HttpRequest::PostForm(Address(), {{"name", "a b&c"}});
    ASSERT_TRUE(WaitFor([&] { return request->IsDone(); }));
    EXPECT_EQ(request->Status(), 404);
    EXPECT_EQ(request->Body(), "nothing here");
    EXPECT_TRUE(request->ErrorText().IsNone());
    EXPECT_THAT(asked, testing::HasSubstr("Content-Length: 14"));  // name=a%20b%26c

    const auto refused = HttpRequest::Get("http://127.0.0.1:1/");
    ASSERT_TRUE(WaitFor([&] { return refused->IsDone(); }));
    EXPECT_EQ(refused->Status(), 0);
    EXPECT_FALSE(refused->ErrorText().IsNone());
    const auto file = HttpRequest::Get("file:///etc/passwd");
    ASSERT_TRUE(WaitFor([&] { return file->IsDone(); }));
    EXPECT_FALSE(file->ErrorText().IsNone());
}

TEST_F(HttpTest, EndsWhenItTakesTooLongOrIsAborted) {
    const auto late = HttpRequest::Get(Address(), 0.2f);
    const auto aborted = HttpRequest::Get(Address());
    aborted->Abort();
    ASSERT_TRUE(WaitFor([&] { return late->IsDone() && aborted->IsDone(); }));
    EXPECT_FALSE(late->ErrorText().IsNone());
    EXPECT_EQ(aborted->ErrorText(), "aborted");
}

TEST_F(HttpTest, DownloadsOnlyWhatIsMissing) {
    const std::string path = folder + "/file";
    const auto download = [&](const std::string& reply) {
        answer = reply;
        const auto request = HttpRequest::Download(Address(), path);
        EXPECT_TRUE(WaitFor([&] { return request->IsDone(); }));
        return request->Status();
    };
    Files::Write(path, "abc");
    EXPECT_EQ(download(Answer("206 Partial Content", "def")), 206);
    EXPECT_THAT(asked, testing::HasSubstr("Range: bytes=3-"));
    EXPECT_EQ(Files::Read(path), "abcdef");
    EXPECT_EQ(download(Answer("416 Range Not Satisfiable", "page")), 416);
    EXPECT_EQ(Files::Read(path), "abcdef");
    EXPECT_EQ(download(Answer("200 OK", "whole")), 200);
    EXPECT_EQ(Files::Read(path), "whole");
}
