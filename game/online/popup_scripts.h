#pragma once

#include <string>

// The popups that show downloaded content, as sources for TPopupTemplate. They are part of the program, for content
// may say what they show but never what they do.
extern const std::string gkAdvertisement; // one advertisement
extern const std::string gkEmailCapture;  // an advertisement that asks for an e-mail address
extern const std::string gkPPNOk;         // what is wrong with that address, over the advertisement
extern const std::string gkEnterEmail;    // asks for an e-mail address
extern const std::string gkEnterEmailPPNOk;
