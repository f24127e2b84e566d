#pragma once

#include "game/online/popup_values.h"

// The Lua source of a popup with places for what downloaded content says. Content is only ever data: what stands in
// quotes gets an escaped text, what stands outside them a number, or several.
//
//     Text{ label = '<headline>', x = <headline.x>, font = { 'fonts/a.mvec', 20, <headline.color> } }
//     -- {close.begin}
//     Button{ name = 'close' },
//     -- {close.end}                  a block that can be left out
class TPopupTemplate {
public:
    explicit TPopupTemplate(std::string source)
        : mSource(std::move(source)) {}

    void LeaveOut(const char* block); // once it is filled, all is said

    // Empty when a place stays without a value that may stand there
    OV51::str Fill(const TPopupValues& values) const;

private:
    std::string mSource;
};
