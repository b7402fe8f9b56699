#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "engine/render/Texture.h"

struct Border {
    float left, bottom, right, top;
};

/// Reads a drawing in the size in which it is seen. An empty one, or one that is too large for the game, is
/// an error.
engine::Ref<engine::Texture> ReadDrawing(const std::filesystem::path& svg);

/// Places drawings side by side on as few pictures as possible.
class Atlas {
public:
    struct Page {
        std::string name;
        std::string png;
    };
    struct Sprite {
        std::string name;
        std::string text;  // the sprite in the form that the game reads
    };

    void AddDrawing(const std::filesystem::path& svg);
    /// Gives these drawings a picture of their own.
    void KeepTogether(const std::vector<std::string>& names);
    bool IsEmpty() const { return _drawings.empty(); }

    std::vector<Page> Pages();
    std::vector<Sprite> Sprites(const std::map<std::string, Border>& borders) const;

private:
    struct Drawing {
        std::string name;
        engine::Ref<engine::Texture> picture;
        int group = 0;  // only drawings of one group share a picture
        int page = 0;
        int x = 0;
        int y = 0;
    };

    void Arrange();
    void Draw(const Drawing& drawing, engine::Texture& page) const;

    std::vector<Drawing> _drawings;
    std::vector<int> _heights;  // the height of each page
    int _groups = 0;
};
