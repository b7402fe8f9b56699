#include "engine/system/System.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <spawn.h>
#include <unistd.h>

#include <cstdlib>
#include <memory>

#include "engine/core/Log.h"
#include "engine/system/Digest.h"
#include "engine/system/Files.h"

extern char** environ;

namespace engine {
namespace {

std::string_view Locale() {
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(name); value && *value) return value;
    return "en";
}

}  // namespace

bool System::quits = false;
System::Display System::display;
Event<> System::LowMemory;

void System::OpenAddress(std::string_view address) {
    if (!address.starts_with("https://") && !address.starts_with("http://"))
        return Log::Error("only web addresses are opened: " + std::string(address));
    std::string program = "xdg-open", target(address);
    char* arguments[] = {program.data(), target.data(), nullptr};
    pid_t process = 0;
    if (posix_spawnp(&process, program.c_str(), nullptr, nullptr, arguments, environ) != 0)
        Log::Warning("no browser could be opened for " + target);
}

bool System::IsOnline() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return false;
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> guard(all, freeifaddrs);
    for (const ifaddrs* each = all; each; each = each->ifa_next) {
        const bool isUp = (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK);
        if (isUp && each->ifa_addr && each->ifa_addr->sa_family == AF_INET) return true;
    }
    return false;
}

// The machine's own number is not given away.
Text System::DeviceId() {
    const auto machine = Files::Read("/etc/machine-id");
    return ToHex(Md5("aircombat " + machine.value_or(DeviceName().Str())));
}

Text System::DeviceName() {
    char name[256] = "";
    gethostname(name, sizeof(name) - 1);
    return name;
}

Text System::Language() {
    const auto locale = Locale();
    const std::string_view language = locale.substr(0, locale.find_first_of("_.@"));
    return language.size() == 2 || language.size() == 3 ? Text(language) : Text("en");
}
Text System::Country() {
    const auto locale = Locale();
    const size_t mark = locale.find('_');
    return mark == locale.npos ? Text("") : Text(locale.substr(mark + 1, 2));
}

void System::Reset() {
    quits = false;
    display = {};
    LowMemory.RemoveAll();
}

}  // namespace engine
