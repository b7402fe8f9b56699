/*
 * Runs the web, room and chat servers in one process and one loop. It reads the options, loads and
 * checks the tables, then builds the servers, which reach each other through lambdas that hold
 * references. The order of the declarations therefore matters: what a lambda uses is made before
 * the server that calls it, and destroyed after it. A signal only sets a flag, which ends the loop
 * and lets the destructors run.
 */
#include <signal.h>
#include <sys/prctl.h>

#include <cstdlib>
#include <iostream>
#include <map>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/common/assets/ABManager.h"
#include "game/common/assets/BundleFile.h"
#include "game/config/AllTables.h"
#include "game/player/TimeManager.h"
#include "localserver/GameServer.h"
#include "localserver/battle/rooms/BattleLeaders.h"
#include "localserver/battle/rooms/RoomServer.h"
#include "localserver/chat/ChatServer.h"
#include "localserver/player/PlayerList.h"
#include "localserver/player/Players.h"
#include "localserver/social/RivalLife.h"
#include "localserver/update/UpdateService.h"

using namespace engine;

namespace {

constexpr const char* Usage =
    "local_server [--port NUMBER] [--rooms NUMBER] [--chat NUMBER] [--address ADDRESS]\n"
    "             [--players FOLDER] [--updates FOLDER] [--assets FOLDER] [--crowd NUMBER]\n"
    "Stands in for the game server, its update service, the platform's store and game service, the server "
    "of the battle rooms and that of the chats, which have ports of their own. Without another address, only "
    "players on this machine reach it. "
    "Updates are new versions of the installed assets. A crowd is the most connections that each server has "
    "with one address. It ends with the program that started it.\n";

// Written by the signal handler and read by the loop, hence the type that the language allows for
// this.
volatile sig_atomic_t ends = false;

/// What a table no longer has, the server would take from the players. So it does not start with a faulty
/// one.
void CheckTables() {
    using GameFramework::BundleFile;
    for (const auto name : GameFramework::DesignTables)
        BundleFile::Check(BundleFile::InstalledPath(name), BundleFile::DecoderOf(name));
    // The exception reaches the handler in main, which prints it and ends the program with 1.
    if (!AllTables::Check()) throw Error("the server doesn't start with these mistakes in its tables");
}

}  // namespace

int main(int count, char** arguments) {
    // These keys are also the list of known options. All values stay text until a server is made.
    std::map<std::string, std::string> options = {{"--port", "8474"},
                                                  {"--rooms", "5055"},
                                                  {"--chat", "5056"},
                                                  {"--address", "127.0.0.1"},
                                                  {"--players", Files::PersistentFolder() + "-server"},
                                                  {"--updates", Files::PersistentFolder() + "-updates"},
                                                  {"--assets", Files::InstalledFolder() + "/assets"},
                                                  {"--crowd", "32"}};
    // Options come in pairs. With "--port 9000 --crowd", i is 3 and count is 4 at the last one, so
    // its value is missing and the usage is printed.
    for (int i = 1; i < count; i += 2) {
        const auto option = options.find(arguments[i]);
        if (option == options.end() || i + 1 == count) return std::cerr << Usage, 2;
        option->second = arguments[i + 1];
    }
    // Linux sends this signal when the parent ends, so that case takes the same way out as a
    // normal stop.
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    for (const int end : {SIGTERM, SIGINT}) signal(end, [](int) { ends = true; });
    try {
        Engine engine;
        Time::FollowDevice();
        SceneObject::Create("Clock")->Add<TimeManager>();  // the game's records ask it for the time
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        // The check needs the loaded tables, and comes before any server exists, so a mistake ends
        // the program before a port is open.
        CheckTables();
        GameFramework::ABManager::LoadInstalled({"filterwords"});
        GameServer game(options["--players"]);
        UpdateService service(options["--updates"], options["--assets"]);
        // The game and the update service share one port. Each request goes to the game if it
        // claims it, otherwise to the service.
        const auto answer = [&](const HttpServer::Request& request) {
            return GameServer::Serves(request) ? game.Handle(request) : service.Handle(request);
        };
        const std::string& address = options["--address"];
        const int crowd = std::atoi(options["--crowd"].c_str());
        HttpServer http(std::atoi(options["--port"].c_str()), answer, {address, crowd});
        // The room server calls this to decide about a user: he is accepted when a player is found
        // for his signature.
        const auto accepts = [&](const Text& userId, const Text& number, const Text& signature) {
            return Players(options["--players"]).FindSigner(userId, number, signature) != nullptr;
        };
        RoomServer rooms(std::atoi(options["--rooms"].c_str()), BattleLeaders(options["--players"]),
                         {address, crowd, accepts});
        // The chat server asks the room server through this reference, so rooms has to be declared
        // before chats.
        const auto mayCallOff = [&](const Text& userId, const Text& roomName) {
            return rooms.MayCallOff(userId, roomName);
        };
        ChatServer chats(std::atoi(options["--chat"].c_str()), options["--players"],
                         {address, crowd, mayCallOff});
        PlayerList::Of(options["--players"]);  // many files take a second, and nobody has to wait yet
        // std::endl also flushes, so a program that reads this through a pipe gets the line at
        // once.
        std::cout << "http://127.0.0.1:" << http.Port() << GameServer::Path << "index.php" << std::endl;
        service.Prepare();
        double nextLook = 0;
        while (!ends) {
            // One thread serves all three in turn, so time spent here holds up rooms and chats. It
            // gets 1 only while both are idle, and 0.01 otherwise.
            http.Serve(rooms.IsIdle() && chats.IsIdle() ? 1 : 0.01f, {rooms.Socket(), chats.Socket()});
            rooms.Update();
            chats.Update();
            if (Time::SinceStart() > nextLook) {
                RivalLife::GoOn(options["--players"]);
                // The time is read again after GoOn, so the pause of 3 seconds counts from its
                // end, however long it took.
                nextLook = Time::SinceStart() + 3;
            }
        }
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
