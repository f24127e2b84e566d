#pragma once

#include "engine/script/lua_bindings.h"
#include "engine/windows/window.h"

// The dialog that sends a player's best score and his medals to the score service, "SubmitWindow" in scripts. Children: the
// entries "nameedit" (for who stays anonymous) and "accountedit", the button "submittoserver", which shows while one of
// them is filled, and for a failure "submitconnect" (hidden), "submiterror" (tells it) and "submiterrorok". The script defines
// SwitchModes(busy).
//
// Lua: SubmitToServer(name, account, password, remember, medalsOnly)   closes the dialog when it has worked; gReturnValue
//                                      is 'qualified' then if the score has entered a table, else 'success'
//      GetLuaServerSubmitSetupVars(medalsMode)   a text that sets gNameEdit, gAccountEdit, gPassEdit, gRemember,
//                                                gMedalsMode and gEligibleScore
class TServerSubmit : public OV51::TWindow {
    OV_CLASS(TServerSubmit, OV51::TWindow)
public:
    TServerSubmit();

    static void      Register(); // at start-up
    static OV51::str GetLuaSetupVars(bool medalsMode);

    bool OnMessage(const OV51::TMessage& message) override;
    bool OnTaskAnimate() override; // waits for the service
    void SubmitToServer(const OV51::str& name, const OV51::str& account, const OV51::str& password,
                        bool remember, bool medalsOnly);

private:
    void Show(const char* child, bool visible);

    OV51::TLuaBindings mLua;
};
