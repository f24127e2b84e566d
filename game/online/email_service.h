#pragma once

#include "engine/core/str.h"

#include <functional>

class TServerConnector;

// The players' e-mail addresses, for those who want to hear of new games. They are kept with the installation until the
// server has taken them, and are sent again at the next start if it has not. Owned by TServerConnector.
class EmailService {
public:
    explicit EmailService(TServerConnector* server)
        : mServer(server) {}

    void      SubscribeEmail(const OV51::str& email, const OV51::str& profile,
                             std::function<void(bool taken)> done);
    void      PostEmailsIfUnsent();
    OV51::str GetEmail(const OV51::str& profile); // empty when there is none
    bool      HasAlreadySentEmail(const OV51::str& profile);

    static bool IsValidEmail(const OV51::str& text);

private:
    void StoreEmail(const OV51::str& email, const OV51::str& profile);
    void PostEmail(const OV51::str& email, const OV51::str& profile, std::function<void(bool)> done);
    void SetEmailSent(const OV51::str& email, const OV51::str& profile);

    TServerConnector* mServer;
};
