/*
 * Gives small JSON and asset tables to CheckColumns and compares the text of the error with the
 * expected one, where an empty text means that the table passes.
 */
#include "tools/pack/Columns.h"

#include <gtest/gtest.h>

#include "engine/core/Error.h"

TEST(Columns, AMisspeltOneIsNamedWithItsRow) {
    // A column beside the usual one, like "rare", passes, and so does an empty row; a mistake is
    // an odd name in a row that lacks the usual one. Rows of a list count from 1, as in sale/4,
    // and names that are numbers pass.
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"json", R"({"a": {"amt": 1}, "b": {"amt": 2, "rare": 1}, "c": {"amt": 3}, "d": {}})", ""},
        {"json", R"({"a": {"amt": 1}, "b": {"amuont": 2}, "c": {"amt": 3}})",
         R"(prices, row b: "amuont" stands where all other rows have "amt")"},
        {"json", R"({"sale": [{"amt": 1}, {"amt": 2}, {"amt": 3, "dis": 1}, {"dsi": 1, "dis": 1}]})",
         R"(prices, row sale/4: "dsi" stands where all other rows have "amt")"},
        {"json", R"({"a": {"1": 5}, "b": {"1": 7}, "c": {"2": 9}})", ""},
        {"asset",
         "Prices\n    Rows = [\n        {ID = A, Cost = 1},\n        {ID = B, Csot = 1},\n"
         "        {ID = C, Cost = 1}]\n",
         R"(prices, line 4: "Csot" stands where all other rows have "Cost")"}};
    for (const auto& [kind, text, mistake] : cases) {
        std::string found;
        try {
            CheckColumns("prices", kind, text);
        } catch (const engine::Error& error) {
            found = error.what();
        }
        EXPECT_EQ(found, mistake) << text;
    }
}
