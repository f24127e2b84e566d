/*
 * Links the game's scripts to the web service and gives the installation its lasting identity.
 * Scripts call the functions bound in the constructor; requests pass through PostToServer, which
 * adds the game and both identifiers to the caller's fields. The identifiers are made at first
 * need and kept in the defaults store. Test groups are computed from the installation's
 * identifier, so they need no storage of their own.
 */
#include "game/online/server_connector.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/network/form_post.h"
#include "engine/network/http_transfer.h"
#include "engine/platform/network_status.h"
#include "engine/script/bind.h"
#include "engine/storage/md5.h"
#include "game/data/stamps.h"
#include "game/online/lua_responder.h"

#include <memory>

using namespace OV51;

static constexpr char kGameHandle[] = "gamehandle";
// The next two are keys in the defaults store. Under a changed key the stored value would no
// longer be found and a new one would be made.
static constexpr char kInstallation[] = "APP_INSTALL_UUID";
static constexpr char kDeviceHash[] = "DEVICE_HASH_STORE_KEY";
// Part of each newly made device hash. Installations that have stored theirs keep it, whatever
// stands here later.
static constexpr char kSalt[] = "tR4y0fP1ckl3s";

TServerConnector::TServerConnector()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("ServerSubscribeEmail", this, &TServerConnector::SubscribeEmail);
    mLua.Member("ServerHasPlayerEmail", this, &TServerConnector::HasPlayerEmail);
    mLua.Member("ServerGetPlayerEmail", &mEmails, &EmailService::GetEmail);
    mLua.Function("ServerIsValidEmail", &EmailService::IsValidEmail);
    mLua.Member("ServerGetCrosssellUrl", this, &TServerConnector::GetCrosssellUrl);
    mLua.Function("IsNetworkConnectionAvailable", &IsNetworkReachable);
    mLua.Member("ServerSendAnalyticEvent", this, &TServerConnector::SendPlainEvent);
    mLua.Member("ServerSendAnalyticEventWithData", this, &TServerConnector::SendAnalyticEvent);
    mLua.Member("RetrieveDeviceHash", this, &TServerConnector::RetrieveDeviceHash);
    mLua.Member("GetGroupForTest", this, &TServerConnector::AorB);
    // Last, because sending uses the store and the members above, and pointless without a server.
    if (!GetServerHostname().empty()) mEmails.PostEmailsIfUnsent();
}

TServerConnector::~TServerConnector() {
    CancelFormPosts(); // they would tell this object
}

str TServerConnector::GetServerHostname() {
    const str type = TPlatform::GetConfig("servertype");
    // Any other type, also an empty one, leads to the production server.
    return TPlatform::GetConfig(type == "SERVER_STAGE" ? "stageserver"
                                : type == "SERVER_DEV" ? "devserver"
                                                       : "prodserver");
}

// Requests

void TServerConnector::PostToServer(const str& action, const TFormFields& fields,
                                    std::function<void(bool)> done) {
    TFormFields form = {{"game", TPlatform::GetConfig(kGameHandle)},
                        {"install_id", RetrieveAppUUID()},
                        {"dh", RetrieveDeviceHash()}};
    // The caller's fields follow the common ones, which are not replaced if a name occurs twice.
    form.insert(form.end(), fields.begin(), fields.end());
    // Addresses of players go nowhere in the open. Without a place to go to the post fails like any other.
    const str url = GetServerHostname() + action;
    PostForm(IsSafeForSecrets(url) ? url : str(), form, [done = std::move(done)](const TFormReply& reply) {
        // Whole division keeps the first digit: 204 gives 2 and counts, 302 gives 3 and does not.
        // An event passes no function, hence the test.
        if (done) done(reply.complete && reply.status / 100 == 2);
    });
}

void TServerConnector::SendAnalyticEvent(const str& type, const str& data) {
    if (!GetServerHostname().empty())
        PostToServer("api/analytics/", {{"event_type", type}, {"data", data}}, nullptr);
}

bool TServerConnector::SubscribeEmail(TLuaTable* request) {
    // Shared, because the answer may come after this call has returned and the request is gone.
    // The callback holds the responder and not the table.
    const auto responder = std::make_shared<const LuaResponder>(*request);
    const str  email = request->GetString("email"), profile = request->GetString("profile");
    if (email.empty() || profile.empty()) qkWriteDbg("An e-mail sign-up lacks its address or its player.");
    mEmails.SubscribeEmail(email, profile, [responder](bool taken) {
        if (taken)
            responder->DoOnSuccess();
        else
            responder->DoOnError();
    });
    // Says merely that the request was accepted; the outcome reaches the script through the
    // responder.
    return true;
}

// Who this is

TDefaultsStore& TServerConnector::GetStore() {
    return mStore ? *mStore : mStore.emplace();
}

str TServerConnector::RetrieveAppUUID() {
    str id = GetStore().GetText(kInstallation);
    // Stored at once, so that later calls and later runs get the same identifier. AorB depends on
    // that.
    if (id.empty()) GetStore().SetText(kInstallation, id = UIUtilities::GenerateUuid());
    return id;
}

str TServerConnector::RetrieveDeviceHash() {
    str hash = GetStore().GetText(kDeviceHash);
    if (hash.empty()) GetStore().SetText(kDeviceHash, hash = Md5(qkGetComputerId() + kSalt));
    return hash;
}

const char* TServerConnector::AorB(const str& test) {
    const std::string firstByte = Md5(test + RetrieveAppUUID()).to_string().substr(0, 2);
    // The first two hex digits make one byte, and its lowest bit decides: "3f" is 63 and gives
    // "B", "a2" is 162 and gives "A". The test's name is hashed as well, so one installation can
    // be in different groups for different tests.
    return std::stoi(firstByte, nullptr, 16) % 2 ? "B" : "A";
}

str TServerConnector::GetCrosssellUrl() {
    // Gives the server's address followed by, say, "moregames/", the handle, "/A" and
    // "?portrait=yes".
    return GetServerHostname() + "moregames/" + TPlatform::GetConfig(kGameHandle) + "/" + AorB("crosssell") +
           (TPlatform::IsEnabled("portraitorientation") ? "?portrait=yes" : "");
}
