#include <signal.h>
#include <sys/prctl.h>

#include <cstdlib>
#include <iostream>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "engine/system/Files.h"
#include "game/boot/assets/ABManager.h"
#include "localserver/GameServer.h"

using namespace engine;

namespace {

constexpr const char* Usage =
    "local_server [--port NUMBER] [--players FOLDER]\n"
    "Stands in for the game server, for players on this machine. It ends with the program that started it.\n";

volatile sig_atomic_t ends = false;

}  // namespace

int main(int count, char** arguments) {
    int port = 8474;
    std::string players = Files::PersistentFolder() + "-server";
    for (int i = 1; i < count; i += 2) {
        const std::string name = arguments[i], value = i + 1 < count ? arguments[i + 1] : "";
        if (name == "--port" && !value.empty())
            port = std::atoi(value.c_str());
        else if (name == "--players" && !value.empty())
            players = value;
        else
            return std::cerr << Usage, 2;
    }
    prctl(PR_SET_PDEATHSIG, SIGTERM);
    for (const int end : {SIGTERM, SIGINT}) signal(end, [](int) { ends = true; });
    try {
        Engine engine;
        Time::FollowDevice();
        AddTemplateReaders();
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        GameServer game(players);
        HttpServer http(port, [&](const HttpServer::Request& request) { return game.Handle(request); });
        std::cout << "http://127.0.0.1:" << http.Port() << "/ZN4/index.php" << std::endl;
        while (!ends) http.Serve(1);
    } catch (const std::exception& error) {
        std::cerr << "error: " << error.what() << "\n";
        return 1;
    }
}
