#pragma once

#include "engine/core/singleton.h"

#include <vector>

class TSeat;

// All seats of the level in the order of their numbers. It tells guests who sits beside them, which goes by the numbers
// and over the tables' ends: 2 sits between 1 and 3. The level owns it and adds its seats.
class TPlaceHolder : public Singleton<TPlaceHolder> {
public:
    void   AddPlace(TSeat* seat) { mSeats.push_back(seat); }
    void   UpdateCustomerLinks();               // whenever somebody has sat down or begins to leave
    TSeat* GetPartner(const TSeat* seat) const; // across the table; null: the seat stands alone

private:
    std::vector<TSeat*> mSeats;
};

class TLRPlaceHolder final : public TPlaceHolder {};
class TPSPlaceHolder final : public TPlaceHolder {};
