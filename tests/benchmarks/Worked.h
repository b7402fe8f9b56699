#pragma once

#include <ctime>

/// For how many milliseconds this thread has worked since its start. The time in which other programs or
/// threads have the processor does not count.
inline double Worked() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}
