#pragma once

#include <functional>
#include <string>
#include <vector>

/// A page with content that shows what it can look like.
struct Sample {
    std::string name;
    std::function<void()> show;
};

std::vector<Sample> AllSamples();
