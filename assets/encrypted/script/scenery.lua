-- Takes the place of SceneryPage::Caption while the game runs.
hotfix(SceneryPage, "Caption", function(self, count)
    return "Lua counts " .. count .. " pilots"
end)
