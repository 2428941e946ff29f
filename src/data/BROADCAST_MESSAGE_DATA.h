/*
 * Reads one broadcast row in column order and turns four number columns into flags for where it
 * shows.
 */
#pragma once

#include "data/Table.h"

/// How one of the server's broadcasts is shown.
struct BROADCAST_MESSAGE_DATA {
    int32_t index = 0;
    bool showTitle = false, showLowTitle = false, showChat = false, showCommon = false;
    int32_t messageIndex = 0; // a text id
    std::string baseColor;
    std::vector<std::string> listWordColors;

    void Read(TableReader& cell) {
        cell.Key(index);
        cell.Skip();
        // Exactly 1 switches a place on; 0, 2 or a negative number leaves it off.
        for (bool* shows : {&showTitle, &showLowTitle, &showChat, &showCommon}) {
            int32_t value = 0;
            cell(value);
            *shows = value == 1;
        }
        cell(messageIndex, baseColor, listWordColors);
        cell.Skip();
    }

    std::string GetStringMessage() const;
};
