#pragma once

#include <algorithm>
#include <vector>

/// Sorts lists. `comparison(a, b)` returns whether a belongs behind b; equal items keep their order.
class Sort {
public:
    template <class T, class Comparison>
    static void QuikSort(std::vector<T>& sortArray, Comparison comparison) {
        QuikSortMethod(sortArray, 0, static_cast<int>(sortArray.size()) - 1, comparison);
    }
    /// Sorts the items from one index to another, both included.
    template <class T, class Comparison>
    static void QuikSortMethod(std::vector<T>& sortArray, int left, int right, Comparison comparison) {
        if (left >= right) return;
        std::stable_sort(sortArray.begin() + left, sortArray.begin() + right + 1,
                         [&](const T& a, const T& b) { return comparison(b, a); });
    }
    template <class T, class Comparison>
    static void BubbleSort(std::vector<T>& sortArray, Comparison comparison) {
        QuikSort(sortArray, comparison);
    }
    template <class T>
    static void Swap(std::vector<T>& sortArray, int i, int j) {
        std::swap(sortArray.at(static_cast<size_t>(i)), sortArray.at(static_cast<size_t>(j)));
    }
};
