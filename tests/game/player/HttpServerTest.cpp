#include "localserver/HttpServer.h"

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/net/HttpRequest.h"
#include "engine/net/TcpConnection.h"

using namespace engine;

namespace {

struct HttpServerTest : testing::Test {
    Engine engine;
    HttpServer server{0,
                      [](const HttpServer::Request& request) {
                          return HttpServer::Answer{std::to_string(request.body.size())};
                      },
                      {.maxPerAddress = 2, .patience = 1, .longestArrival = 3}};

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
        for (int i = 0; i < 2; ++i) slow.push_back(TcpConnection::Open("127.0.0.1", server.Port()));
        server.Serve(0.01f);
        EXPECT_TRUE(Post("hello").IsNone());
        while (Post("hello").IsNone())
            for (const auto& connection : slow) connection->Write(words);
    }
};

}  // namespace

TEST_F(HttpServerTest, WhoeverSaysNothingMakesRoom) { TakeAllPlaces(""); }
TEST_F(HttpServerTest, WhoeverSaysTooLittleMakesRoom) { TakeAllPlaces("G"); }

TEST_F(HttpServerTest, NobodyFillsTheMemory) {
    EXPECT_EQ(Post(std::string(1'000'000, ' ')), "1000000");
    EXPECT_TRUE(Post(std::string(5'000'000, ' ')).IsNone());
}
