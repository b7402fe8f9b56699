#pragma once

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "tests/engine/LogNotes.h"

/// For tests of design tables. Mistakes in them are in the log.
struct TablesFixture : testing::Test {
    TablesFixture() { engine::AddTemplateReaders(); }

    engine::Engine engine;
    std::vector<std::string> logged;
    const LogNotes listener{logged, LogNotes::Everything};
};
