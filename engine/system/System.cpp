/*
 * Answers questions about the device with Linux calls and environment variables, and holds the
 * state behind the wishes. The locale gives both language and country, and one text about machine
 * and user gives both id and secret. Reset restores the shared state, but not the sleep measured
 * so far.
 */
#include "engine/system/System.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdlib>
#include <ctime>
#include <memory>
#include <thread>

#include "engine/core/Log.h"
#include "engine/data/Regex.h"
#include "engine/system/Digest.h"
#include "engine/system/Encoding.h"
#include "engine/system/Files.h"

extern char** environ;

namespace engine {
namespace {

std::string_view Locale() {
    // The order is that of POSIX, where LC_ALL overrides the others. An empty variable counts as
    // unset.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (const char* value = std::getenv(name); value && *value) return value;
    return "en";
}

// Loopback doesn't count, nor do link-local IPv6 addresses, which an interface gives itself
// without any router. Interfaces can also be listed without an address.
bool LeadsOut(const ifaddrs& each) {
    if (!(each.ifa_flags & IFF_RUNNING) || (each.ifa_flags & IFF_LOOPBACK) || !each.ifa_addr) return false;
    if (each.ifa_addr->sa_family == AF_INET) return true;
    return each.ifa_addr->sa_family == AF_INET6 &&
           !IN6_IS_ADDR_LINKLOCAL(&reinterpret_cast<const sockaddr_in6*>(each.ifa_addr)->sin6_addr);
}

double Read(clockid_t clock) {
    timespec now{};
    clock_gettime(clock, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) / 1e9;
}

/// Only programs on this machine can read its id. Each of its users has a device of his own there.
std::string UserOfMachine() {
    const std::string id = Files::Read("/etc/machine-id").value_or("");
    // Without a machine id the device's name takes its place, as in "desk 1000" for user 1000. Id
    // and secret are both computed from this text, so a change to its form changes them for every
    // user.
    return (id.empty() ? System::DeviceName().Str() : id) + " " + std::to_string(getuid());
}

}  // namespace

bool System::quits = false;
System::Display System::display;
std::optional<bool> System::online;
Event<> System::LowMemory;

void System::OpenAddress(std::string_view address) {
    if (!address.starts_with("https://") && !address.starts_with("http://"))
        return Log::Error("only web addresses are opened: " + std::string(address));
    // The arguments must be writable, hence the copies. No shell is involved, so characters such
    // as & need no quoting.
    std::string program = "xdg-open", target(address);
    char* arguments[] = {program.data(), target.data(), nullptr};
    pid_t process = 0;
    if (posix_spawnp(&process, program.c_str(), nullptr, nullptr, arguments, environ) != 0)
        return Log::Warning("no browser could be opened for " + target);
    // The process may run as long as the browser.
    std::thread([process] { waitpid(process, nullptr, 0); }).detach();
}

bool System::IsOnline() {
    if (online) return *online;
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return false;
    const std::unique_ptr<ifaddrs, decltype(&freeifaddrs)> guard(all, freeifaddrs);
    for (const ifaddrs* each = all; each; each = each->ifa_next)
        if (LeadsOut(*each)) return true;
    return false;
}

bool System::IsOwnAddress(std::string_view address) {
    static const Regex own(R"(^https?://(127\.0\.0\.1|localhost|\[::1\])(:\d+)?/)");
    return own.IsFoundIn(address);
}

Text System::DeviceId() { return ToHex(Md5("aircombat " + UserOfMachine())); }
Text System::DeviceSecret() { return ToHex(Hmac(UserOfMachine(), "aircombat secret")); }

Text System::DeviceName() {
    char name[256] = "";
    // The last byte stays zero, because a name that is cut off may come without an end.
    gethostname(name, sizeof(name) - 1);
    return name;
}

double System::SecondsAsleep() {
    static double slept = 0;
    // The first clock goes on during sleep and the second stands still, so their difference is the
    // whole sleep since the start of the system. After a minute asleep it rises from 0 to about
    // 60.
    const double now = Read(CLOCK_BOOTTIME) - Read(CLOCK_MONOTONIC);
    if (now > slept + 1) slept = now;  // below that it is the time between the two looks
    return slept;
}

Text System::Language() {
    const auto locale = Locale();
    // "de_DE.UTF-8" gives "de". The locale "C" is too short for a language and becomes "en".
    const std::string_view language = locale.substr(0, locale.find_first_of("_.@"));
    return language.size() == 2 || language.size() == 3 ? Text(language) : Text("en");
}
Text System::Country() {
    const auto locale = Locale();
    // "de_DE.UTF-8" gives "DE", and "de" gives an empty text.
    const size_t mark = locale.find('_');
    return mark == locale.npos ? Text("") : Text(locale.substr(mark + 1, 2));
}

void System::Reset() {
    quits = false;
    display = {};
    online.reset();
    LowMemory.RemoveAll();
}

}  // namespace engine
