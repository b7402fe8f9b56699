/*
 * Picks indexes by weight from a running remainder. RandomChoose checks its input, then calls Draw
 * once per pick on its own copy of the weights, so the caller's list stays unchanged.
 */
#pragma once

#include <numeric>
#include <vector>

#include "engine/core/Log.h"
#include "engine/maths/Random.h"

class RandomUtils {
public:
    /// Picks items by their weights; without `repeat` each at most once.
    template <class T>
    static std::vector<T> RandomChoose(const std::vector<T>& waitForChoose, std::vector<float> prob,
                                       int chooseCnt, bool repeat) {
        std::vector<T> chosen;
        if (waitForChoose.empty() || waitForChoose.size() != prob.size()) {
            engine::Log::Error("invalid args!");
            return chosen;
        }
        if (!repeat && chooseCnt > static_cast<int>(prob.size())) {
            engine::Log::Warning("chooseCnt is too big!");
            chooseCnt = static_cast<int>(prob.size());
        }
        for (int i = 0; i < chooseCnt; ++i) {
            const int picked = Draw(prob);
            // Fewer items than asked for come back once no positive weight is left.
            if (picked < 0) break;
            chosen.push_back(waitForChoose[static_cast<size_t>(picked)]);
            // A weight of 0 takes the item out of later draws and keeps the indexes in step with
            // waitForChoose.
            if (!repeat) prob[static_cast<size_t>(picked)] = 0;
        }
        return chosen;
    }

private:
    /// Draws an index by these weights; -1 when all of them are 0.
    static int Draw(const std::vector<float>& weights) {
        float left =
            engine::Random::Shared().Range(0.0f, std::accumulate(weights.begin(), weights.end(), 0.0f));
        int last = -1;
        // With weights 2, 0, 3 and a draw of 3.5, index 0 leaves 1.5, index 1 is skipped, and 1.5
        // < 3 picks index 2.
        for (size_t i = 0; i < weights.size(); ++i) {
            if (weights[i] <= 0) continue;
            last = static_cast<int>(i);
            if (left < weights[i]) break;
            left -= weights[i];
        }
        // If rounding lets the remainder outlast all weights, the last positive one wins.
        return last;
    }
};
