/*
 * Tests HttpServer over real connections within this machine. Server and client share one thread,
 * so the tests call Serve, and Step for the client's requests, in turn until an answer or a closed
 * connection ends the loop. The limits are small, so that slow and greedy clients reach them
 * quickly.
 */
#include "localserver/HttpServer.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>

#include <algorithm>
#include <thread>

#include "engine/Engine.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/TcpConnection.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {

struct HttpServerTest : testing::Test {
    Engine engine;
    // Port 0 lets the system choose a free port, which Port() then tells.
    HttpServer server{0,
                      [](const HttpServer::Request& request) {
                          return HttpServer::Answer{std::to_string(request.body.size())};
                      },
                      {.maxPerAddress = 2, .patience = 3, .longestArrival = 3}};

    /// The server's answer; absent when it has closed the connection.
    Text Post(const std::string& body) {
        const auto request = HttpRequest::PostJson("http://127.0.0.1:" + std::to_string(server.Port()), body);
        while (!request->IsDone()) {
            server.Serve(0.01f);
            engine.Step(0.01f);
        }
        return request->ErrorText().IsNone() ? Text(request->Body()) : Text();
    }
    /// Opens all connections that an address may have, and says no more than this now and then. Returns when
    /// somebody else gets an answer.
    void TakeAllPlaces(const char* words) {
        std::vector<Ref<TcpConnection>> slow;
        // Two is maxPerAddress, so the next connection from this address finds no place.
        for (int i = 0; i < 2; ++i) slow.push_back(TcpConnection::Open("127.0.0.1", server.Port()));
        server.Serve(0.01f);
        EXPECT_TRUE(Post("hello").IsNone());
        // Ends when the server has dropped a slow connection for its silence or slowness. If it
        // kept both, this would go on for ever.
        while (Post("hello").IsNone())
            for (const auto& connection : slow) connection->Write(words);
    }
};

sockaddr_in PlaceAt(const std::string& address, int port) {
    sockaddr_in place{};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<uint16_t>(port));
    inet_pton(AF_INET, address.c_str(), &place.sin_addr);
    return place;
}

/// Sends a request from one of this machine's addresses.
Ref<TcpConnection> AskFrom(const std::string& address, int port) {
    const int own = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    // Binding to an address before connecting makes it the sender's, so one machine can appear as
    // several clients. Its port 0 leaves the choice to the system.
    const sockaddr_in from = PlaceAt(address, 0), to = PlaceAt("127.0.0.1", port);
    EXPECT_EQ(bind(own, reinterpret_cast<const sockaddr*>(&from), sizeof from), 0);
    EXPECT_EQ(connect(own, reinterpret_cast<const sockaddr*>(&to), sizeof to), 0);
    const auto connection = Make<TcpConnection>(own);
    connection->Write("GET / HTTP/1.1\r\nHost: " + address + "\r\n\r\n");
    return connection;
}

}  // namespace

TEST_F(HttpServerTest, WhoeverSaysNothingMakesRoom) { TakeAllPlaces(""); }
TEST_F(HttpServerTest, WhoeverSaysTooLittleMakesRoom) { TakeAllPlaces("G"); }

TEST_F(HttpServerTest, NobodyFillsTheMemory) {
    // One million bytes are taken and counted, while five million get the connection closed.
    EXPECT_EQ(Post(std::string(1'000'000, ' ')), "1000000");
    EXPECT_TRUE(Post(std::string(5'000'000, ' ')).IsNone());
}

TEST_F(HttpServerTest, NobodyWaitsForAllThatAnotherAsks) {
    Time::FollowDevice();  // so that work takes time
    std::vector<std::string> answered;
    // An answer takes 25 ms, longer than the 10 ms given to Serve, so the twenty requests that
    // come first need half a second.
    HttpServer busy{0, [&](const HttpServer::Request& request) {
                        std::this_thread::sleep_for(std::chrono::milliseconds(25));
                        answered.push_back(request.host);
                        return HttpServer::Answer{"done"};
                    }};
    std::vector<Ref<TcpConnection>> all;
    for (int i = 0; i < 20; ++i) all.push_back(AskFrom("127.0.0.2", busy.Port()));
    all.push_back(AskFrom("127.0.0.3", busy.Port()));
    while (std::ranges::count(answered, "127.0.0.3") == 0) busy.Serve(0.01f);
    // With at most nine answers given in all, at least twelve of the first address's twenty
    // requests are still waiting.
    EXPECT_LT(answered.size(), 10);
}
