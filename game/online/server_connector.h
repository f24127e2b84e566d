#pragma once

#include "engine/core/singleton.h"
#include "engine/network/form_fields.h"
#include "engine/script/lua_bindings.h"
#include "engine/storage/defaults_store.h"
#include "game/online/email_service.h"

#include <functional>
#include <optional>

namespace OV51 {
class TLuaTable;
}

// The screens' way to the maker's web service: sign-ups, events, test groups, and who this installation is. The
// configuration names the server, "prodserver" unless "servertype" chooses another; without one nothing is ever sent.
class TServerConnector : public Singleton<TServerConnector> {
public:
    TServerConnector(); // sends again what the server has not taken yet
    ~TServerConnector();

    static OV51::str GetServerHostname(); // a whole address up to its last "/", or empty

    // Posts a form to a path on the server. Only an answer of 2xx counts as taken. The outcome comes later, on the main
    // thread, to this request's own function.
    void PostToServer(const OV51::str& action, const OV51::TFormFields& fields,
                      std::function<void(bool taken)> done);
    void SendAnalyticEvent(const OV51::str& type, const OV51::str& data); // once; a lost one stays lost

    OV51::str   RetrieveAppUUID();
    OV51::str   RetrieveDeviceHash();
    const char* AorB(const OV51::str& test); // "A" or "B", the same for the life of the installation
    OV51::str   GetCrosssellUrl();

    EmailService&         GetEmails() { return mEmails; }
    OV51::TDefaultsStore& GetStore();

private:
    bool SubscribeEmail(OV51::TLuaTable* request);
    bool HasPlayerEmail(OV51::str profile) { return !mEmails.GetEmail(profile).empty(); }
    void SendPlainEvent(OV51::str type) { SendAnalyticEvent(type, OV51::str()); }

    std::optional<OV51::TDefaultsStore> mStore; // opened when somebody asks
    EmailService                        mEmails{this};
    OV51::TLuaBindings                  mLua;
};
