#pragma once

#include "engine/core/color.h"
#include "engine/core/str.h"
#include "game/restaurant/guest_state.h"
#include "game/restaurant/mood.h"

namespace OV51 {
class TAnimatedSprite;
}

// The pictures of guests, which those who come by car share.
OV51::str GetGuestElement(int type); // of the configuration: "customer01" for type 0
OV51::str GetGuestFolder(int type);  // "customers/01/"
OV51::str GetGuestPicture(int type, EGuestState state, TMood::ELevel mood); // without the folder; empty: none
inline constexpr char kFarewellPicture[] = "sit_goodbye";                   // of one who has paid and gone
void                  PreloadGuestPictures(int type);
OV51::str             GetGuestAnimation(EGuestState state);
void PlayOrMain(OV51::TAnimatedSprite& body, const char* loop); // "main" where its picture has no such loop
OV51::TColor GetGuestColor(int color);                          // of the clothes; an eCustomerColor
