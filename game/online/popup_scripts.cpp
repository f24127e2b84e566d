/*
 * Holds the Lua sources of two advertisement popups, an address popup and their message boxes, put
 * together from shared pieces. Names in angle brackets are filled in before a script runs, and the
 * begin and end marks enclose blocks that can be left out. The pieces work through global _promo_
 * functions and variables, so each popup sets these before its windows are built. The strings are
 * joined during static initialization from top to bottom: a piece must stand above its users, and
 * static objects of other source files can't count on them yet.
 */
#include "game/online/popup_scripts.h"

// Pieces of several popups. Each popup says first what _promo_Scale (layout units in pixels), _promo_Picture (the scale of
// its pictures), _promo_String (a text of its content), _promo_SetFocus and _promo_Close are.

static const std::string kHelpers = R"lua(
_promo_HeadlineFont = { '<headline.font>', _promo_Scale(<headline.size>), <headline.color> }
_promo_SublineFont = { '<subline.font>', _promo_Scale(<subline.size>), <subline.color> }
_promo_ButtonFont = { '<button.font>', _promo_Scale(<button.size>), <button.color> }
_promo_ButtonStyle = {
  doNotScale = true, font = _promo_ButtonFont, flags = kHAlignCenter + kVAlignCenter, type = kPush,
  scale = _promo_Picture,
}

function _promo_Button(button)
  return function()
    button.label = button.label and '#' .. _promo_String(button.label)
    button.typename, button.doNotScale = 'Button', true
    DoWindow(button)
  end
end
)lua";

// Goes inside an open Lua table, hence the comma at its end. The fonts come from kHelpers, which
// must stand earlier in the script. Positions are in layout units: with a scale of 2 an x of 100
// becomes 200 pixels. The labels are keys for _promo_String, so the texts are fetched when the
// windows are built and are not part of the script.
static const std::string kHeadlines = R"lua(
      Text{
        name = 'headline', doNotScale = true, font = _promo_HeadlineFont, label = '#' .. _promo_String('headline'),
        flags = kHAlignCenter + kVAlignTop, x = _promo_Scale(<headline.x>), y = _promo_Scale(<headline.y>),
        w = _promo_Scale(<headline.w>), h = _promo_Scale(<headline.h>),
      },
      Text{
        name = 'subline', doNotScale = true, font = _promo_SublineFont, label = '#' .. _promo_String('subline'),
        flags = kHAlignCenter + kVAlignTop, x = _promo_Scale(<subline.x>), y = _promo_Scale(<subline.y>),
        w = _promo_Scale(<subline.w>), h = _promo_Scale(<subline.h>),
      },
)lua";

// Two forms of the close button, each in its own block, so that the entry decides which of them
// appears. The marks are Lua comments and do no harm where a block stays. Both read _promo_Close
// while the table is built, so it has to be defined by then. They set no style themselves and rely
// on a SetStyle before them.
static const std::string kCloseButtons = R"lua(
      -- {closebox.begin}
      _promo_Button{
        name = 'close', label = 'closebox.label', x = _promo_Scale(<closebox.x>), y = _promo_Scale(<closebox.y>),
        graphics = { '<closebox.up>', '<closebox.down>' }, cancel = true, command = _promo_Close,
      },
      -- {closebox.end}
      -- {close.begin}
      _promo_Button{
        name = 'close', label = 'close.label', x = _promo_Scale(<close.x>), y = _promo_Scale(<close.y>),
        graphics = { '<close.up>', '<close.down>' }, cancel = true, command = _promo_Close,
      },
      -- {close.end}
)lua";

// The player writes over a hint. A popup with an _promo_EnableWindow shows it only while there is an address.
static const std::string kAddressField = R"lua(
      Bitmap{
        name = 'nameeditbox', doNotScale = true, image = '<emailtextfield.background>', scale = _promo_Picture,
        x = _promo_Scale(<emailtextfield.x>), y = _promo_Scale(<emailtextfield.y>),
        TextEdit{
          name = 'emailedit', doNotScale = true, label = _promo_String('email.textfield'), clearinitial = true,
          enablewindow = _promo_EnableWindow, length = 120, autoshrink = true, ignore = '()\\"\'[],;:',
          flags = kVAlignCenter + kHAlignCenter,
          font = { '<emailtextfield.font>', _promo_Scale(<emailtextfield.size>), <emailtextfield.color> },
          x = _promo_Scale(6), y = _promo_Scale(8), w = kMax - _promo_Scale(10), h = _promo_Scale(60),
        },
      },
      SetStyle(_promo_ButtonStyle),
      _promo_Button{
        name = 'textfieldbutton', label = ' ', x = _promo_Scale(<emailtextfield.x>),
        y = _promo_Scale(<emailtextfield.y>), w = _promo_Scale(460), h = _promo_Scale(50),
        command = function() _promo_SetFocus('emailedit') end,
      },
)lua";

// Subscribes what has been written and closes the popup, or tells what is wrong with it.
static const std::string kSubmitButton = R"lua(
      _promo_Button{
        name = 'enterok', label = 'email.submit.label', x = _promo_Scale(<submit.x>), y = _promo_Scale(<submit.y>),
        graphics = { '<email.submit.up>', '<email.submit.down>' }, default = true,
        command = function()
          local address = GetLabel('emailedit')
          local problem = address == '' and 'emptyemail' or not ServerIsValidEmail(address) and 'invalidemail'
          _promo_SetFocus('')
          if not problem then return _promo_Subscribe(address) end
          DoModalString(_promo_MessageBox(problem))
          _promo_SetFocus('emailedit')
        end,
      },
)lua";

// Defines what the shared pieces expect of an advertisement. kHelpers has to come last, because
// its font and style tables call _promo_Scale and read _promo_Picture as soon as they are run. The
// five metric values are sent without names, so their order tells them apart. _promo_Close reports
// a cancelled popup; commands that end it in another way must call PopModal themselves.
static const std::string kAdvertisementBegin = R"lua(
function _promo_Scale(val) return <scale> * val end
function _promo_String(key) return GetAdvertisementString('<ad_id>', key) end
function _promo_SetFocus(name) AdvertisementSetFocus(name) end
_promo_Picture = _promo_Scale(1)

function _promo_SubmitMetrics(name)
  StartMetric(name)
  for _, value in ipairs{ '<type>', '<subtype>', '<category>', '<campaign>', '<level>' } do SetMetricStr(value) end
  EndMetric(name)
end

function _promo_Close()
  _promo_SubmitMetrics('Cancel_Upsell')
  PopModal('advertisement')
end
)lua" + kHelpers;

// Leaves three tables open, those of MakeDialog, Bitmap and Advertisement. A script that uses this
// piece adds its own windows to the innermost and then closes all three. The dialog's name is the
// one that the PopModal calls use, so they have to change together.
static const std::string kAdvertisementWindows = R"lua(
MakeDialog{
  name = 'advertisement', doNotScale = true, w = kMax, h = kMax,
  Bitmap{
    name = 'bkgnd', doNotScale = true, image = '<bkgnd>', scale = _promo_Picture, x = kCenter, y = kCenter,
    Advertisement{
      doNotScale = true, w = kMax, h = kMax,
)lua" + kHeadlines;

// SetStyle is needed here because this popup has no address field, the piece that otherwise sets
// the style for the buttons after it. The appstore button reports a click and pops the dialog
// directly; through _promo_Close it would be reported as cancelled too. The strip of more games
// stands after the end of the Bitmap, so it belongs to the full-screen dialog and not to the
// picture.
const std::string gkAdvertisement = kAdvertisementBegin + kAdvertisementWindows + R"lua(
      SetStyle(_promo_ButtonStyle),
)lua" + kCloseButtons + R"lua(
      -- {appstore.begin}
      _promo_Button{
        name = 'appstore', label = 'appstore.label', x = _promo_Scale(<appstore.x>), y = _promo_Scale(<appstore.y>),
        graphics = { '<appstore.up>', '<appstore.down>' },
        command = function()
          _promo_SubmitMetrics('Click_Upsell')
          AdvertisementButton_appstore('<appstore.id>')
          PopModal('advertisement')
        end,
      },
      -- {appstore.end}
    },
  },
  -- {moregamesiga.begin}
  MoreGamesWidgetIGA{},
  -- {moregamesiga.end}
}
_promo_SubmitMetrics('View_Upsell')
RGACloseKeyboard()
)lua";

// The address is sent only if the box has been ticked; otherwise the submit button just closes the
// popup and reports it as cancelled. _promo_Agrees starts as false on each run, and SetChecked
// brings the toggle in line with it once the window exists. This matters because a click only
// flips the variable and doesn't read the toggle. _promo_EnableWindow names the submit button and
// must be set before the address field is built. An email_id of "abc" gives the campaign "abc_y".
const std::string gkEmailCapture = kAdvertisementBegin + R"lua(
_promo_EnableWindow = 'enterok'
_promo_Agrees = false

function _promo_MessageBox(problem) return AdvertisementPPNOK(problem) end

function _promo_Subscribe(address)
  if not _promo_Agrees then return _promo_Close() end
  ServerSubscribeEmail{ email = address, campaign = '<email.igaemail_id>_y' }
  _promo_SubmitMetrics('Click_Upsell')
  PopModal('advertisement')
end
)lua" + kAdvertisementWindows + kAddressField +
                                   R"lua(
      _promo_Button{
        name = 'agreement', type = kToggle, x = _promo_Scale(<checkbox.x>), y = _promo_Scale(<checkbox.y>),
        graphics = { '<checkbox.up>', '<checkbox.down>', '<checkbox.over>', '<checkbox.downover>' },
        command = function() _promo_Agrees = not _promo_Agrees end,
      },
      _promo_Button{
        name = 'agreementbutton', label = 'email.agreementtext', x = _promo_Scale(<agreement.x>),
        y = _promo_Scale(<agreement.y>), graphics = { '<agreement.up>', '<agreement.down>' },
        command = function() AdvertisementButton_appstore('<email.agreementlink>') end,
      },
)lua" + kCloseButtons + R"lua(
      -- {email.begin}
)lua" + kSubmitButton + R"lua(
      -- {email.end}
    },
  },
}
SetChecked('agreement', _promo_Agrees)
)lua";

// The message box of the advertisements. It uses none of the shared pieces and brings its own
// _promo_Scale, filled with the scale of the message file. <popuptext> is a path, for which
// GetAdvertisementOKString gets the text when the box is built. The button is both default and
// cancel, so either way of answering closes the box. Dialog and button share the name 'popupok';
// PopModal means the dialog.
const std::string gkPPNOk = R"lua(
function _promo_Scale(val) return <scale> * val end
MakeDialog{
  name = 'popupok', doNotScale = true,
  Window{
    doNotScale = true, x = 0, y = 0, w = kMax, h = kMax,
    Bitmap{
      name = 'yesnobackground', doNotScale = true, image = '<popup.background>', scale = _promo_Scale(1),
      x = kCenter, y = kCenter,
    },
    Text{
      name = 'popuptext', doNotScale = true, label = '#' .. GetAdvertisementOKString('<popuptext>'),
      font = { '<popup.font>', _promo_Scale(<popup.size>), <popup.color> }, flags = kHAlignCenter + kVAlignTop,
      x = _promo_Scale(<popup.x>), y = _promo_Scale(<popup.y>), w = _promo_Scale(<popup.w>), h = _promo_Scale(<popup.h>),
    },
    Button{
      name = 'popupok', doNotScale = true, graphics = { '<popupok.up>', '<popupok.down>' }, scale = _promo_Scale(1),
      x = _promo_Scale(<popupok.x>), y = _promo_Scale(<popupok.y>), default = true, cancel = true,
      command = function() PopModal('popupok') end,
    },
  },
}
)lua";

// Uses the same pieces in other terms: Unit takes the place of the scale and pictures keep their
// size, so <scale> doesn't occur. _promo_EnableWindow is set to nil explicitly, as it is a global
// and may still hold the value from gkEmailCapture. Here the submit button isn't in a block and is
// there for each entry, and an address is sent without a campaign or a question of agreement.
// Closing reports no metrics. kAddressField comes before the buttons since it sets their style.
// The focus is set last, when the field exists.
const std::string gkEnterEmail = R"lua(
_promo_Scale, _promo_Picture, _promo_EnableWindow = Unit, 1, nil
function _promo_String(key) return GetEnterEmailString('<ad_id>', key) end
function _promo_SetFocus(name) EnterEmailSetFocus(name) end
function _promo_MessageBox(problem) return EnterEmailPPNOK(problem) end
function _promo_Close() PopModal('enteremail') end
function GetStartEditEmailText() return '<email.textfield>' end

function _promo_Subscribe(address)
  ServerSubscribeEmail{ email = address }
  _promo_Close()
end
)lua" + kHelpers + R"lua(
MakeDialog{
  name = 'enteremail', doNotScale = true, x = Unit(<size.x>), y = Unit(<size.y>), w = Unit(<size.w>), h = Unit(<size.h>),
  Bitmap{
    name = 'bkgnd', doNotScale = true, image = '<bkgnd>', scale = 1, x = Unit(<bkgnd.x>), y = Unit(<bkgnd.y>),
    EnterEmail{
      doNotScale = true, w = kMax, h = kMax,
)lua" + kHeadlines + kAddressField +
                                 kCloseButtons + kSubmitButton + R"lua(
    },
  },
}
EnterEmailSetFocus('emailedit')
)lua";

// The message box for the address popup, with Unit for its measures and a background placed by the
// file instead of centred. It defines no _promo_ globals, so those of the popup beneath it stay as
// they are. The scale that GetMessageBox supplies has no place in it.
const std::string gkEnterEmailPPNOk = R"lua(
MakeDialog{
  name = 'popupok', doNotScale = true,
  Window{
    doNotScale = true, x = 0, y = 0, w = kMax, h = kMax,
    Bitmap{
      name = 'yesnobackground', doNotScale = true, image = '<bkgnd.image>', scale = 1, x = Unit(<bkgnd.x>),
      y = Unit(<bkgnd.y>),
    },
    Text{
      name = 'popuptext', doNotScale = true, label = '#' .. GetEnterEmailOKString('<popuptext>'),
      font = { '<popup.font>', Unit(<popup.size>), <popup.color> }, flags = kHAlignCenter + kVAlignTop,
      x = Unit(<popup.x>), y = Unit(<popup.y>), w = Unit(<popup.w>), h = Unit(<popup.h>),
    },
    Button{
      name = 'popupok', doNotScale = true, graphics = { '<popupok.up>', '<popupok.down>' }, scale = 1,
      x = Unit(<popupok.x>), y = Unit(<popupok.y>), default = true, cancel = true,
      command = function() PopModal('popupok') end,
    },
  },
}
)lua";
