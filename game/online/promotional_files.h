/*
 * Names the paths at which code looks for promotional pictures, the font and the list of games.
 * The pictures come in variants for phone and tablet, upright and sideways, to be picked by the
 * device and the way it is held.
 */
#pragma once

// Where promotional content stands among the game's files. Pictures are named without their extension.

constexpr char kMoreGamesJsonPath[] = "promo/moregames/moregames.json";
// ShowPendingWidget puts "assets/" before it and looks for the folder in the bundle and in the
// download.
constexpr char kPromoCommonFolder[] = "promo/common/"; // the windows wait until it is there
constexpr char kPromoFont[] = "promo/common/fonts/rockwell.mvec";
constexpr char kMoreGamesTitle[] = "More Games"; // the text itself

constexpr char kAnnounceButtonDown[] = "promo/common/button_announce_down";
constexpr char kAnnounceButtonUp[] = "promo/common/button_announce_up";
constexpr char kXsellBgPhonePortrait[] = "promo/common/xsellbg_iphone_vt";
constexpr char kXsellBgPhoneLandscape[] = "promo/common/xsellbg_iphone_hz";
constexpr char kXsellBgTabletPortrait[] = "promo/common/xsellbg_ipad_vt";
constexpr char kXsellBgTabletLandscape[] = "promo/common/xsellbg_ipad_hz";
constexpr char kLogoTablet[] = "promo/common/qklogo_c";
// Phones use one logo both ways; the two names let it be chosen like the pictures that differ.
constexpr char kLogoPhonePortrait[] = "promo/common/qklogo_a";
constexpr char kLogoPhoneLandscape[] = "promo/common/qklogo_a";
constexpr char kSliderArrowClosed[] = "promo/common/slider_arrow_closed";
constexpr char kSliderArrowOpen[] = "promo/common/slider_arrow_open";
constexpr char kInnerRowBgPhonePortrait[] = "promo/common/inner_row_bg_iphone_vt";
constexpr char kInnerRowBgPhoneLandscape[] = "promo/common/inner_row_bg_iphone_hz";
constexpr char kInnerRowBgTabletPortrait[] = "promo/common/inner_row_bg_ipad_vt";
constexpr char kInnerRowBgTabletLandscape[] = "promo/common/inner_row_bg_ipad_hz";
