/*
 * Runs workers, jobs, TCP, HTTP and packet connections against each other on this machine, with
 * small servers inside the tests standing in for the network. Work happens on other threads, while
 * results and lines are handed to the main thread, so the tests wait with WaitFor until a
 * condition holds instead of blocking. What a callback refers to must outlive the thread or server
 * that calls it, which decides the order of many declarations. The packet tests can also move
 * ENet's clock themselves.
 */
#include <dlfcn.h>
#include <enet/enet.h>
#include <gmock/gmock.h>
#include <netdb.h>

#include <atomic>
#include <chrono>
#include <filesystem>
#include <thread>

#include "engine/core/Error.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/PacketHost.h"
#include "engine/net/TcpServer.h"
#include "engine/system/Files.h"
#include "engine/threads/Job.h"
#include "engine/threads/Underway.h"
#include "engine/threads/Workers.h"
#include "tests/engine/WaitFor.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

/// Notes on which thread its last copy is destroyed.
struct Tracer {
    explicit Tracer(std::atomic<int>& released) : _released(&released) {}
    // The emptied source counts nothing when it is destroyed. Without this, each move of a
    // callback on its way between threads would count as a release.
    Tracer(Tracer&& other) noexcept : _released(std::exchange(other._released, nullptr)) {}
    Tracer(const Tracer&) = default;
    ~Tracer() {
        // One sum tells both number and place: 1 is a single release on the main thread, and a
        // release on any other thread adds 1000.
        if (_released) *_released += MainThread::IsCurrent() ? 1 : 1000;
    }
    std::atomic<int>* _released;
};

}  // namespace

TEST(Workers, HandResultsToTheMainThreadAndReleaseThereWhatWaits) {
    std::vector<int> results;
    std::atomic<int> released = 0;
    // The 7 arrives only if the work ran off the main thread; otherwise the result would be 0.
    Workers::Run([] { return MainThread::IsCurrent() ? 0 : 7; },
                 [&](int result) { results.push_back(result); });
    // The work fails, so its callback must not be called, but what the callback holds must still
    // be released on the main thread. The return type is spelt out because a body that only throws
    // would be taken for one returning void.
    Workers::Run([]() -> int { throw Error("for the log"); },
                 [&, tracer = Tracer(released)](int result) { results.push_back(result); });
    EXPECT_TRUE(WaitFor([&] { return released > 0 && !results.empty(); }));
    EXPECT_EQ(released, 1);
    EXPECT_THAT(results, ElementsAre(7));
}

TEST(Workers, CountWhatIsUnderway) {
    std::atomic<int> done = 0;
    for (int i = 0; i < 10; ++i)
        Workers::Run([&] {
            // The delay makes it likely that jobs are still unfinished when the wait below begins.
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
            ++done;
        });
    Underway::Wait(60);
    EXPECT_EQ(done, 10);
}

TEST(Job, TellsWhetherItEndedWell) {
    // A job that throws is done as well, so IsDone alone doesn't tell success from failure.
    const auto good = Job::Run([] {}), bad = Job::Run([] { throw Error("for the log"); });
    EXPECT_TRUE(WaitFor([&] { return good->IsDone() && bad->IsDone(); }));
    EXPECT_TRUE(good->Succeeded());
    EXPECT_FALSE(bad->Succeeded());
}

namespace {

/// A client that reads lines in the same way as the server.
struct Client {
    explicit Client(int port) : connection(TcpConnection::Open("127.0.0.1", port)) {
        // The thread starts in the body, when all members it uses have been built.
        reader = std::jthread([this] { TcpConnection::ReadLines(connection, handler); });
    }
    // Closing ends ReadLines. Only then can the destructor of the reader, which joins its thread,
    // return.
    ~Client() { connection->Close(); }

    std::vector<std::string> answers;
    std::shared_ptr<const TcpConnection::LineHandler> handler = std::make_shared<TcpConnection::LineHandler>(
        [this](const auto&, const std::string& line) { answers.push_back(line); });
    Ref<TcpConnection> connection;
    // Declared last, so it is destroyed and joined first, while the handler, the answers and the
    // connection still exist.
    std::jthread reader;
};

}  // namespace

TEST(TcpServer, ExchangesLinesOnTheMainThread) {
    int lines = 0;
    auto server = std::make_unique<TcpServer>(
        0,
        [&](const auto& connection, const std::string& line) {
            EXPECT_TRUE(MainThread::IsCurrent());
            ++lines;
            connection->Write("got " + line + "\n");
        },
        TcpOptions{.greeting = "welcome\n"});
    // The port is taken by the first server, and a second one must report that by throwing.
    EXPECT_THROW(TcpServer(server->Port(), {}), Error);
    Client client(server->Port());
    // A line may arrive in pieces: "tw" has to wait for the "o" of the next write before it is
    // handed on as "two".
    client.connection->Write("one\ntw");
    client.connection->Write("o\n");
    EXPECT_TRUE(WaitFor([&] { return client.answers.size() == 3; }));
    EXPECT_THAT(client.answers, ElementsAre("welcome", "got one", "got two"));

    client.connection->Write("late\n");
    // Gives the server time to read the line. The main thread runs nothing meanwhile, so the line
    // can't be handled before the server is gone.
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    server = nullptr;
    // Whatever still waits for the main thread runs now, and must not reach the handler of the
    // destroyed server: the count stays at 2.
    MainThread::Run();
    EXPECT_EQ(lines, 2);
}

TEST(TcpServer, SlowClientsHoldNobodyUp) {
    const std::string line = std::string(500'000, 'x') + "\n";
    Ref<TcpConnection> reader;
    TcpServer server(0, [&](const auto& connection, const std::string&) {
        // This is about 20 MB, written before the client reads anything. A Write that waited for
        // the client would never return, as the reading starts only further down.
        for (int i = 0; i < 40; ++i) connection->Write(line);
        // Set after the last write, so the test knows that all 40 calls have returned.
        reader = connection;
    });
    const auto slow = TcpConnection::Open("127.0.0.1", server.Port());
    slow->Write("go\n");
    ASSERT_TRUE(WaitFor([&] { return reader; }));
    reader = nullptr;  // the text still arrives
    int lines = 0;
    const auto count = std::make_shared<const TcpConnection::LineHandler>(
        [&](const auto&, const std::string& each) { lines += each.size() == line.size() - 1; });
    std::jthread reading([&] { TcpConnection::ReadLines(slow, count); });
    EXPECT_TRUE(WaitFor([&] { return lines == 40; }));
    // Ends ReadLines, so that the reading thread can be joined when the test returns.
    slow->Close();
}

namespace {

/// Answers every request with the same text, on a port of its own.
struct HttpTest : testing::Test {
    ~HttpTest() override { std::filesystem::remove_all(folder); }

    static std::string Answer(const std::string& head, const std::string& body) {
        return "HTTP/1.1 " + head +
               "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
    }
    std::string Address() const { return "http://127.0.0.1:" + std::to_string(server.Port()) + "/"; }

    // The process number keeps test programs that run at the same time out of each other's files.
    const std::string folder = testing::TempDir() + "net_test_" + std::to_string(getpid());
    // While this is empty the server stays silent, which leaves a request hanging.
    std::string answer;
    // Collects the lines of all requests in a test and is never emptied between them.
    std::string asked;
    bool closes = true;
    // Declared last and so destroyed first, because its handler uses the members above.
    TcpServer server{0, [this](const auto& connection, const std::string& line) {
                         asked += line + "\n";
                         // Lines lose their "\n" but keep the "\r", so a lone "\r" is the empty
                         // line that ends the head of a request.
                         if (line == "\r" && !answer.empty()) {
                             connection->Write(answer);
                             if (closes) connection->Close();
                         }
                     }};
};

}  // namespace

TEST_F(HttpTest, KeepsStatusBodyAndErrorApart) {
    answer = Answer("404 Not Found", "nothing here");
    // An answer with status 404 is still an answer, not an error. The form has 5 characters for
    // "name=" and 9 for the encoded value, 14 in all.
    const auto request = HttpRequest::PostForm(Address(), {{"name", "a b&c"}});
    ASSERT_TRUE(WaitFor([&] { return request->IsDone(); }));
    EXPECT_EQ(request->Status(), 404);
    EXPECT_EQ(request->Body(), "nothing here");
    EXPECT_TRUE(request->ErrorText().IsNone());
    EXPECT_THAT(asked, HasSubstr("Content-Length: 14"));  // the form is name=a%20b%26c

    const auto refused = HttpRequest::Get("http://127.0.0.1:1/");
    ASSERT_TRUE(WaitFor([&] { return refused->IsDone(); }));
    EXPECT_EQ(refused->Status(), 0);
    EXPECT_FALSE(refused->ErrorText().IsNone());
    // The file exists on usual systems, but a request must not read local files.
    const auto file = HttpRequest::Get("file:///etc/passwd");
    ASSERT_TRUE(WaitFor([&] { return file->IsDone(); }));
    EXPECT_FALSE(file->ErrorText().IsNone());
}

TEST_F(HttpTest, ReachesThisMachineWithoutTheNetworksProxy) {
    answer = Answer("200 OK", "here");
    setenv("http_proxy", "http://127.0.0.1:1", 1);
    const auto request = HttpRequest::Get(Address());
    // Only an expectation, not an assertion, so that the variable is removed even after a failure
    // and can't disturb later tests.
    EXPECT_TRUE(WaitFor([&] { return request->IsDone(); }));
    unsetenv("http_proxy");
    EXPECT_EQ(request->Body(), "here");
}

TEST_F(HttpTest, EndsWhenItTakesTooLongOrIsAborted) {
    // No answer is set, so only the time limit can end this request, and only Abort the next one.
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
        return request->ErrorText().IsNone();
    };
    EXPECT_TRUE(download(Answer("200 OK", "abc")));
    // Must be checked before the second download, since the requests pile up in the same string.
    EXPECT_THAT(asked, testing::Not(HasSubstr("Range")));
    EXPECT_TRUE(download(Answer("206 Partial Content", "def")));
    EXPECT_THAT(asked, HasSubstr("Range: bytes=3-"));
    EXPECT_EQ(Files::Read(path), "abcdef");
    // The server has nothing beyond the 6 bytes already there, so the file counts as complete, and
    // the body of the reply is not added to it.
    EXPECT_TRUE(download(Answer("416 Range Not Satisfiable", "page")));
    EXPECT_FALSE(download(Answer("404 Not Found", "page")));
    EXPECT_EQ(Files::Read(path), "abcdef");
    // A server may ignore the range and send everything; the file is then replaced, not extended.
    EXPECT_TRUE(download(Answer("200 OK", "whole")));
    EXPECT_EQ(Files::Read(path), "whole");
}

TEST_F(HttpTest, TakesNoMoreThanAllowed) {
    answer = Answer("200 OK", "abcdef");
    // Six bytes come: one too many for a limit of 5, while a limit of 6 may be used up exactly.
    for (const int64_t allowed : {5, 6}) {
        const auto request = HttpRequest::Download(Address(), folder + "/file", true, allowed);
        ASSERT_TRUE(WaitFor([&] { return request->IsDone(); }));
        EXPECT_EQ(request->ErrorText(), allowed == 6 ? Text() : Text("more came than allowed"));
    }
    answer = Answer("206 Partial Content", "ghi");
    // The limit covers the whole file: 6 bytes are there and 3 more come, which makes 9, although
    // the reply alone would fit into 8.
    const auto rest = HttpRequest::Download(Address(), folder + "/file", false, 8);
    ASSERT_TRUE(WaitFor([&] { return rest->IsDone(); }));
    EXPECT_EQ(rest->ErrorText(), "more came than allowed");
}

TEST_F(HttpTest, KeepsWhatCameBeforeAnAbort) {
    answer = "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nabc";
    // The head promises 100 bytes, 3 come and the connection stays open, so the request hangs
    // halfway.
    closes = false;
    const auto request = HttpRequest::Download(Address(), folder + "/file");
    ASSERT_TRUE(WaitFor([&] { return request->ReceivedBytes() == 3; }));
    EXPECT_EQ(request->TotalBytes(), 100);
    EXPECT_FALSE(request->IsDone());
    // Read while the request is still running: bytes must reach the file as they arrive, not at
    // the end.
    EXPECT_EQ(Files::Read(folder + "/file"), "abc");
    request->Abort();
    EXPECT_TRUE(WaitFor([&] { return request->IsDone(); }));
    EXPECT_EQ(request->ErrorText(), "aborted");
}

namespace {

/// Only as much time passes on the network as a test wants, so that a busy machine loses no connection.
struct PacketTest : testing::Test {
    // Sets ENet's clock to the counted time, which drops the real time that went by since the last
    // call.
    void LetPass(uint32_t milliseconds) { enet_time_set(_time += milliseconds); }

private:
    uint32_t _time = enet_time_get();
};

}  // namespace

TEST_F(PacketTest, SurePacketsArriveInOrderAndASilentEndIsMissed) {
    PacketHost server({.address = "127.0.0.1"});
    PacketHost client({.patience = 0.2f});
    const int toServer = client.Connect("127.0.0.1", server.Port());
    std::string received;
    std::vector<PacketNews::Kind> news;
    const auto listen = [&] {
        while (const auto next = client.Next()) news.push_back(next->kind);
    };
    const auto receive = [&] {
        while (const auto next = server.Next()) received.append(next->bytes.begin(), next->bytes.end());
    };
    const auto goOn = [&] {
        LetPass(1);
        listen();
        receive();
    };
    // Each round passes one millisecond and serves both ends before it looks at the news.
    EXPECT_TRUE(WaitFor([&] { return goOn(), !news.empty(); }));
    for (const std::string letter : {"a", "b", "c"})
        client.Send(toServer, std::vector<uint8_t>(letter.begin(), letter.end()), Delivery::Sure);
    client.Flush();
    EXPECT_TRUE(WaitFor([&] { return goOn(), received.size() >= 3; }));
    EXPECT_EQ(received, "abc");
    EXPECT_TRUE(WaitFor([&] {  // the server sends nothing any more
        // The server is no longer served and so confirms nothing, while the client's patience runs
        // out in network time.
        LetPass(20);
        listen();
        return news.size() > 1;
    }));
    EXPECT_THAT(news, testing::ElementsAre(PacketNews::Connected, PacketNews::Closed));
}

namespace {

// Atomic because the name is looked up on another thread than the one that sets this.
std::atomic<bool> isNameServerSilent = false;

}  // namespace

/// Stands before the system's function: "silent.test" is this machine, but nobody says so for a while.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    // RTLD_NEXT finds the definition after this one, the system's own; a plain call would come
    // back here.
    static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    // A null name is allowed here, but a string_view can't be made from it, so it is checked
    // first.
    if (!name || std::string_view(name) != "silent.test") return system(name, service, hints, found);
    // Lasts 3 seconds at most, and ends within about 10 milliseconds once the flag is cleared.
    for (int i = 0; i < 300 && isNameServerSilent; ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    return system("127.0.0.1", service, hints, found);
}

TEST_F(PacketTest, NobodyWaitsForASilentNameServer) {
    using Clock = std::chrono::steady_clock;
    PacketHost server({.address = "127.0.0.1"});
    const auto hear = [&](float patience) {
        PacketHost client({.patience = patience});
        const int connection = client.Connect("silent.test", server.Port());
        std::optional<PacketNews> news;
        WaitFor([&] {
            while (server.Next()) {
            }
            // Keeps the first news and asks the client only while there is none.
            return news || (news = client.Next());
        });
        EXPECT_EQ(news->connection, connection);
        return news->kind;
    };
    isNameServerSilent = true;
    const auto begin = Clock::now();
    {
        PacketHost({}).Connect("silent.test", server.Port());
    }  // he has changed his mind
    EXPECT_EQ(hear(0.1f), PacketNews::Closed);
    // The lookup stays silent for up to 3 seconds, so 2 are exceeded if either giving up or
    // destroying a host waits for it.
    EXPECT_LT(Clock::now() - begin, std::chrono::seconds(2));
    isNameServerSilent = false;
    EXPECT_EQ(hear(5), PacketNews::Connected);
    Underway::Wait(10);
}

TEST_F(PacketTest, NobodyKeepsTheOthersOut) {
    PacketHost server({.address = "127.0.0.1", .maxConnections = 3, .maxPerAddress = 2, .patience = 0.2f});
    const auto serve = [&] {
        while (server.Next()) {
        }
    };
    const auto reaches = [&](const char* from) {
        // The client's own address is what the server counts it under, so each caller picks whose
        // share it uses.
        PacketHost client({.address = from, .patience = 0.2f});
        client.Connect("127.0.0.1", server.Port());
        std::optional<PacketNews> news;
        while (!(news = client.Next())) {
            // Network time moves on every round, so an unanswered client runs out of patience and
            // the loop ends.
            LetPass(10);
            serve();
        }
        return news->kind == PacketNews::Connected;
    };
    // This one asks for connections, and never confirms them.
    PacketHost vandal({.maxConnections = 3});
    for (int i = 0; i < 3; ++i) vandal.Connect("127.0.0.1", server.Port());
    vandal.Flush();
    serve();
    EXPECT_TRUE(reaches("127.0.0.2"));
    EXPECT_FALSE(reaches("127.0.0.1"));
    // Each failed attempt lets network time pass, until the unconfirmed connections exceed the
    // server's patience and free their places.
    EXPECT_TRUE(WaitFor([&] { return reaches("127.0.0.1"); }));
}
