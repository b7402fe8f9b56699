/*
 * Turns the news of Linux's inotify into names of files, without waiting for any. The watch is set
 * up in Changes rather than in the constructor, so the first call has no names to give, and a
 * later call sets it up again after it was lost.
 */
#include "localserver/player/FolderWatch.h"

#include <sys/inotify.h>
#include <unistd.h>

#include "engine/core/Error.h"
#include "engine/system/Files.h"

using namespace engine;

FolderWatch::FolderWatch(std::string folder)
    : _folder(std::move(folder)), _news(inotify_init1(IN_NONBLOCK | IN_CLOEXEC)) {
    if (_news < 0) throw Error("the system watches no more folders");
}

FolderWatch::~FolderWatch() { close(_news); }

std::optional<std::vector<std::string>> FolderWatch::Changes() {
    std::vector<std::string> changed;
    alignas(inotify_event) char buffer[16 * 1024];
    for (ssize_t size; (size = read(_news, buffer, sizeof(buffer))) > 0;)
        for (const char* place = buffer; place < buffer + size;) {
            const auto* event = reinterpret_cast<const inotify_event*>(place);
            // The name follows the event and differs in length, so len leads to the next one.
            place += sizeof(inotify_event) + event->len;
            if (event->len > 0)
                changed.emplace_back(event->name);
            else
                _isWatching = false;  // the folder has gone, or there was more news than the system keeps
        }
    if (std::exchange(_isWatching, true)) return changed;
    Files::MakeFolder(_folder);
    // News of the folder itself carries no name, which is how the loop above tells that the watch
    // is lost.
    constexpr uint32_t Kinds = IN_CLOSE_WRITE | IN_MOVED_TO | IN_MOVED_FROM | IN_DELETE | IN_MOVE_SELF;
    if (inotify_add_watch(_news, _folder.c_str(), Kinds) < 0) throw Error(_folder + " can't be watched");
    return std::nullopt;
}
