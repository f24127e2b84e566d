/*
 * Keeps the stations and tables of the pirate ship's room behind the shop.
 */
#pragma once

#include "game/pirate_ship/ps_game_object.h"
#include "game/shop/shop_level.h"

class TPSSHLevel final : public TSHLevel {
public:
    TPSSHLevel();

private:
    void AddSupply(int owned, const char* name);

    std::vector<std::unique_ptr<TPSGameObject>> mObjects;
};
