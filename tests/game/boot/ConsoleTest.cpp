/*
 * Talks to the debug console of the game over real local connections. A Client reads on its own
 * thread and collects the answers, while the test steps the engine so that the console can do its
 * work. Ask joins the two for one line and its answer, and the longer tests send their lines by
 * hand to check timing, log messages or the key. One test turns the direction around and lets the
 * game connect to a server.
 */
#include <gmock/gmock.h>

#include <thread>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/BundleFormat.h"
#include "engine/assets/Template.h"
#include "engine/core/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "engine/system/Preferences.h"
#include "engine/system/System.h"
#include "game/boot/console/Bridge.h"
#include "game/boot/console/CLILuaDebug.h"
#include "game/boot/console/CliClient.h"
#include "tests/engine/WaitFor.h"

using namespace engine;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::MatchesRegex;

namespace {

/// A program that sends lines to the game.
struct Client {
    // The thread starts in the body, when all members are built. It keeps only a view of the end
    // mark, so that text must outlive it, as string literals do. Thread and handler point to this
    // object, which therefore has to stay where it is.
    Client(int port, std::string_view end) : connection(TcpConnection::Open("127.0.0.1", port)) {
        reader = std::jthread([this, end] { TcpConnection::ReadLines(connection, handler, end); });
    }
    // Closing the connection ends the reading, without which the join of the thread would wait for
    // more lines.
    ~Client() { connection->Close(); }

    std::vector<std::string> answers;
    std::shared_ptr<const TcpConnection::LineHandler> handler = std::make_shared<TcpConnection::LineHandler>(
        [this](const auto&, const std::string& answer) { answers.push_back(answer); });
    Ref<TcpConnection> connection;
    // Declared last and so destroyed first. Its destructor joins the thread while the answers, the
    // handler and the connection still exist.
    std::jthread reader;
};

struct ConsoleTest : testing::Test {
    ConsoleTest() {
        console = SceneObject::Create("Console")->Add<CLILuaDebug>();
        // With port 0 the system picks a free one, so tests do not collide. Port() tells which it
        // was.
        console->Port = 0;
        console->Eof = End;
        engine.Step(0.1f);
    }

    template <class F>
    bool WaitFor(F condition) {
        // Steps the engine between the checks. The colons are needed, since without them the name
        // would mean this method itself.
        return ::WaitFor(condition, [this] { engine.Step(0.01f); });
    }

    // Needs a console that is switched on, as the bridge is dereferenced unchecked.
    static int Port() { return Scenes::Find<CLI::Bridge>()->Port(); }

    /// The answer to a line, without the time.
    std::string Ask(const std::string& line) {
        // Connects at the first question, because the port is known only after the console was
        // switched on. Later questions use the same connection.
        if (!client) client = std::make_unique<Client>(Port(), End);
        client->connection->Write(line + End);
        // The welcome may still be on its way. With no answers yet, before is 1, so the wait ends
        // at the second text, which is the first real answer. With two texts received it ends at
        // the third.
        const size_t before = std::max<size_t>(client->answers.size(), 1);  // the first line is the welcome
        if (!WaitFor([&] { return client->answers.size() > before; })) return "no answer";
        // Only the length of this sample counts: 20 characters of date, time and spaces are cut
        // off.
        return client->answers.back().substr(std::string("2020-09-13 12:26:40 ").size());
    }

    static constexpr const char* End = "\n.\n";  // programs recognise the end of an answer by this
    Engine engine;
    CLILuaDebug* console;
    // Declared after the engine, so the connection closes while the engine still exists.
    std::unique_ptr<Client> client;
};

}  // namespace

TEST_F(ConsoleTest, IsOnOnlyWhenWanted) {
    EXPECT_FALSE(Scenes::Find<CLI::Bridge>());
    console->InitIntranetDebug();
    EXPECT_EQ(Ask("PWD"), "[Log]\n" + Files::PersistentFolder());
    console->Uninit();
    EXPECT_FALSE(Scenes::Find<CLI::Bridge>());
    console->InitIntranetDebug();
    EXPECT_NE(Port(), 0);
    // The component dies with its object and must take the bridge along. The console pointer is
    // not usable from here on.
    console->Object()->DestroyNow();
    EXPECT_FALSE(Scenes::Find<CLI::Bridge>());

    // With this setting a new component opens its bridge in its first step, without a call of
    // InitIntranetDebug.
    CLI::CLIDebug::SetIntranetDebug(true);
    SceneObject::Create("Next start")->Add<CLI::CLIDebug>()->Port = 0;
    engine.Step(0.1f);
    EXPECT_TRUE(Scenes::Find<CLI::Bridge>());
}

TEST_F(ConsoleTest, AnswersCommands) {
    const std::string data = Files::PersistentFolder();
    // These bytes are ü and ß in ISO-8859-1 and no valid UTF-8, so the right answer proves that
    // the encoding was applied. Writing the file also creates the folder notes.
    Files::Write(data + "/notes/list.txt", "gr\xfc\xdf");
    Preferences::SetInt("medals", 3);
    // Puts the preferences on the disk, where LL and AP expect the file.
    Preferences::Save();
    console->InitIntranetDebug();
    // The order matters, since the lines share the current folder and the switch of the log. After
    // "cd notes" the name list.txt is enough, and the first LL finds nothing because RM came
    // before it. A folder counts as not existing for cat and rm.
    const struct {
        const char* line;
        std::string answer;
    } cases[] = {
        {"cat", "[Error]\ncat needs more arguments"},
        {"cat notes", "[Error]\nnotes not exist "},
        {"cat notes/list.txt ISO-8859-1", "[Log]\ngrüß"},
        {"cat notes/list.txt nonsense", "[Error]\nno encoding is called nonsense"},
        {"cd notes", "[Log]\n" + data + "/notes"},
        {"rm ../notes", "[Error]\n../notes not exist "},
        {"RM list.txt", "[Log]\nlist.txt delete success "},
        {"LL", "[Log]\n"},
        {"cd ..", "[Log]\n" + data},
        {"LL", "[Log]\npreferences.json\npreferences.json.copy\nnotes/\n"},
        {"cd nowhere", "[Error]\nnowhere not exist "},
        {"cd /", "[Log]\n/"},
        {"cd ~", "[Log]\n" + data},
        {"ANDROIDDATAPATH", "[Error]\nAndroid Platform Only"},
        {"AP", "[Log]\n" + data + "/preferences.json"},
        {"TL", "[Log]\nlogEnabled : False"},
        {"TL", "[Log]\nlogEnabled : True"},
        {"da = 5", "[Log]\n"},  // a line of Lua
        {"return da", "[Log]\n5\n"},
    };
    for (const auto& [line, answer] : cases) EXPECT_EQ(Ask(line), answer) << line;
    // The copy was made after LL, whose list does not have it yet.
    EXPECT_EQ(Files::Read(data + "/AndroidPrefs.txt"), Files::Read(data + "/preferences.json"));

    EXPECT_EQ(Preferences::GetInt("medals"), 3);
    // Clears the preferences, so it has to come after the comparison of the two files.
    Ask("DA");
    EXPECT_FALSE(Preferences::Has("medals"));
    Ask("pause");
    EXPECT_THAT(Ask("UPTIME"),
                MatchesRegex("\\[Log\\]\nrealtimeSinceStartup:.*, time:.*, timeScale:0, deltaTime:0"));
    // quit only leaves a wish that can be asked for, so the test itself runs on.
    EXPECT_FALSE(System::WantsToQuit());
    Ask("quit");
    EXPECT_TRUE(System::WantsToQuit());
}

TEST_F(ConsoleTest, RunsLua) {
    console->InitIntranetDebug();
    AddTemplateReaders();
    // Gives require a module by the name of aces.
    Bundle::Load("encrypted/script", BundleFormat::Write({{"aces", "lua", "return {best = 'Iris'}"}}));
    // A nil is answered as an empty line, which is how a forgotten local shows below. The line
    // that returns x * 2 gives 10 but leaves the kept x at 5, and z ends with its block. The
    // semicolon in 'a;b' belongs to the text and does not split the line. After cc nothing is
    // kept.
    const struct {
        const char* line;
        const char* answer;
    } cases[] = {
        {"", "[Log]\n"},
        {"return 1 + 1, nil, 'a'", "[Log]\n2\n\na\n"},
        {"return {1, 'b', {c = 2}}", "[Log]\n[1, b, {c=2}]\n"},
        {"return require('aces').best", "[Log]\nIris\n"},
        {"return Scenes.FindObject('Console'):Components()[1]._currentPath ~= nil", "[Log]\nTrue\n"},
        // Later lines can use what earlier ones have defined,
        {"local x = 5; local text = 'a;b'", "[Log]\n"},
        {"local x = x * 2 return x", "[Log]\n10\n"},
        {"do local y = {}; local z = y.none; end", "[Log]\n"},
        {"return x, text, z", "[Log]\n5\na;b\n\n"},
        // unless these have failed.
        {"local x = 6; x.y.z = 1", "[Error]"},
        {"local x = = 7", "[Error]"},
        {"return x", "[Log]\n5\n"},
        {"pc", "[Log]\nPrint Cache"},
        {"cc", "[Log]\nClear Cache"},
        {"return x", "[Log]\n\n"},
    };
    for (const auto& [line, answer] : cases) {
        const std::string got = Ask(line);
        // For errors only the first 7 characters are compared, the length of "[Error]", because
        // the message follows.
        EXPECT_EQ(std::string_view(answer) == "[Error]" ? got.substr(0, 7) : got, answer) << line << "\n"
                                                                                          << got;
    }

    // Every scene loads as an empty one, so Hill needs no asset.
    Scenes::SetSource([](std::string_view) { return std::vector<Ref<SceneObject>>(); });
    Ask("local x = 5");
    Scenes::Load("Hill", LoadMode::Additive);
    engine.Step(0.1f);
    engine.Step(0.1f);
    // Loading a scene keeps the locals of earlier lines, while unloading one forgets them.
    EXPECT_EQ(Ask("return x"), "[Log]\n5\n");
    Scenes::Unload("Hill");
    engine.Step(0.1f);
    engine.Step(0.1f);
    EXPECT_EQ(Ask("return x"), "[Log]\n\n");
}

TEST_F(ConsoleTest, ServesPeopleWhoTypeSlowlyAndAtTheSameTime) {
    console->Eof = "\n";
    console->InitIntranetDebug();
    Client slow(Port(), "\n"), quick(Port(), "\n");
    // One line arrives byte by byte and ends with \r\n, whose \r must not become part of it. After
    // "retu" the other client sends two whole lines, which must neither wait for the slow one nor
    // mix with it.
    for (const char each : std::string("return 4\r\n")) {
        slow.connection->Write(std::string(1, each));
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
        if (each == 'u') quick.connection->Write("PWD\nreturn 5\n");
        engine.Step(0.01f);
    }
    // With a line break as the end mark, an answer falls apart into its lines. "return 4" gives
    // the heading, "4" and an empty line, which makes 4 with the welcome. PWD gives 2 lines and
    // "return 5" gives 3, so the other client gets 6.
    EXPECT_TRUE(WaitFor([&] { return slow.answers.size() == 4 && quick.answers.size() == 6; }));
    EXPECT_THAT(slow.answers, ElementsAre("Welcome use CLIDebug", EndsWith("[Log]"), "4", ""));
    EXPECT_THAT(quick.answers, ElementsAre("Welcome use CLIDebug", EndsWith("[Log]"),
                                           Files::PersistentFolder(), EndsWith("[Log]"), "5", ""));
}

TEST_F(ConsoleTest, ListensToNoBrowser) {
    console->InitIntranetDebug();
    const Client browser(Port(), End);
    // What a web page could make a browser send: the head of a request, then a body that would be
    // a line of Lua.
    browser.connection->Write(std::string("POST / HTTP/1.1") + End + "stolen = true" + End);
    EXPECT_TRUE(WaitFor([&] { return !browser.answers.empty(); }));  // the welcome has come
    // Gives the second line time to run if it was accepted. The question then comes over another
    // connection.
    for (int i = 0; i < 10; ++i) engine.Step(0.01f);
    EXPECT_EQ(Ask("return stolen == nil"), "[Log]\nTrue\n");
}

TEST_F(ConsoleTest, FollowsTheLogUntilTheClientLeaves) {
    console->InitIntranetDebug();
    Ask("SL");
    Log::Warning("fuel is low");
    // The welcome, the answer to SL and the warning.
    ASSERT_TRUE(WaitFor([&] { return client->answers.size() == 3; }));
    EXPECT_THAT(client->answers.back(), EndsWith(" [Warning]\nfuel is low"));
    client->answers.clear();
    client->connection->Write(std::string("print('fuel', 5)") + End);
    // The line itself appears in the log, then the printed text with a tab between its values,
    // then the empty answer.
    ASSERT_TRUE(WaitFor([&] { return client->answers.size() == 3; }));
    EXPECT_THAT(client->answers,
                ElementsAre(EndsWith("\nprint('fuel', 5)"), EndsWith("\nfuel\t5"), EndsWith("\n")));
    Ask("FL 1,0,1");
    Log::Warning("fuel is lower");
    // Ask takes the last text received, so a warning that was still sent could be mistaken for the
    // answer.
    EXPECT_EQ(Ask("PWD"), "[Log]\n" + Files::PersistentFolder());

    // Asks through Lua for the length of the list inside the console. After the client is gone,
    // Ask opens a new connection, which does not follow the log.
    const auto countFollowers = [&] {
        Ask("return #Scenes.FindObject('Console'):Components()[1]._forwarders");
        return client->answers.back();
    };
    client = nullptr;
    // The first write to a connection that the other side has closed can still succeed, so several
    // messages are sent with pauses until the loss is noticed.
    for (int i = 0; i < 3; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        Log::Info("nobody hears this");
    }
    EXPECT_THAT(countFollowers(), EndsWith("\n0\n"));
}

TEST_F(ConsoleTest, ALineMayEndTheConsole) {
    // Each line removes the bridge that is just running it, so no answer is awaited. The one that
    // destroys the object must come last, because the console is used again after the first.
    for (const char* line : {"Scenes.FindObject('Console'):Components()[1]:Uninit()",
                             "Scenes.FindObject('Console'):DestroyNow()"}) {
        console->InitIntranetDebug();
        Client last(Port(), End);
        last.connection->Write(std::string(line) + End);
        EXPECT_TRUE(WaitFor([] { return !Scenes::Find<CLI::Bridge>(); }));
    }
}

TEST_F(ConsoleTest, IsReachedFromElsewhereOnlyWithAKey) {
    console->Address = "0.0.0.0";
    console->InitIntranetDebug();
    // Without a key the console does not listen on all network interfaces: the bridge exists but
    // has no port.
    EXPECT_EQ(Port(), 0);
    console->Uninit();

    console->AccessKey = "blue sky";
    console->InitIntranetDebug();
    Client stranger(Port(), End);
    // The key comes second here, which is too late, as the first line has to be the key.
    stranger.connection->Write(std::string("return 1") + End + "blue sky" + End);
    stranger.reader.join();  // ends, since the stranger was disconnected
    engine.Step(0.1f);
    // Not even the welcome is sent before the key was right.
    EXPECT_THAT(stranger.answers, ElementsAre());

    Client friendly(Port(), End);
    friendly.connection->Write(std::string("blue sky") + End + "return 1" + End);
    EXPECT_TRUE(WaitFor([&] { return friendly.answers.size() == 2; }));
    EXPECT_THAT(friendly.answers, ElementsAre("Welcome use CLIDebug", EndsWith("[Log]\n1\n")));
}

TEST_F(ConsoleTest, AnswersAConsoleElsewhereToo) {
    std::vector<std::string> heard;
    // Plays the other console. It answers the greeting with two jobs at once and notes each line
    // it hears.
    TcpServer elsewhere(0, [&](const auto& connection, const std::string& line) {
        if (heard.empty()) connection->Write("first\nsecond\n");
        heard.push_back(line);
    });
    CLI::CliClient* sent = CLI::CliClient::TryInstall("127.0.0.1", elsewhere.Port(), "here I am", "\n");
    ASSERT_TRUE(WaitFor([] { return CLI::CliClient::Connected(); }));
    // While a client is installed, a second call returns it and ignores the new address.
    EXPECT_EQ(CLI::CliClient::TryInstall("127.0.0.1", 1, "", ""), sent);
    sent->Executer = [](const CLI::Job& job) -> CLI::Result {
        // An exception in a job must reach the other side as an error and leave the connection
        // open for the next job.
        if (job.Data == "first") throw Error("no");
        return CLI::Result::Success("yes");
    };
    // The greeting and two answers of two lines each, a heading and a text.
    EXPECT_TRUE(WaitFor([&] { return heard.size() == 5; }));
    EXPECT_THAT(heard, ElementsAre("here I am", EndsWith(" [Error]"), "no", EndsWith(" [Log]"), "yes"));
    CLI::CliClient::Uninstall();
    EXPECT_FALSE(CLI::CliClient::Connected());
}
