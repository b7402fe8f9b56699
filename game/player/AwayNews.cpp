/*
 * Removes the oldest item here first, then tells the server; with none left, nothing is sent.
 */
#include "game/player/AwayNews.h"

#include "game/player/net/Client.h"

void AwayNews::Read() {
    if (Items.empty()) return;
    Items.erase(Items.begin());
    Client::RequestWithoutMask("ReadAwayNews");
}
