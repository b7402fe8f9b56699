#include "tests/pictures/Samples.h"

std::vector<Sample> AllSamples() {
    return {{"empty", [] {}}};
}
