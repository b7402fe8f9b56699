#pragma once

#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/assets/Template.h"
#include "engine/core/Log.h"

/// For tests of design tables. Mistakes in them are in the log.
struct TablesFixture : testing::Test {
    TablesFixture() {
        engine::AddTemplateReaders();
        engine::Log::AddListener(listener);
    }
    ~TablesFixture() override { engine::Log::RemoveListener(listener); }

    engine::Engine engine;
    std::vector<std::string> logged;
    const engine::Log::Listener listener = [this](const std::string& text, const std::string&,
                                                  engine::LogType) { logged.push_back(text); };
};
