/*
 * Takes the program from its arguments to its exit code. qkOVInit reads the engine settings into
 * the configuration, AnswerArguments deals with help and unknown arguments, and VelmoraExec allows
 * one running instance, which it drives through a delegate and a run loop. Addresses among the
 * arguments go to the instance that already runs, or else to the new delegate, which keeps them
 * until start-up is complete.
 */
#include "engine/app/exec.h"

#include "engine/app/app_delegate.h"
#include "engine/app/cheat_mode.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "engine/platform/address_inbox.h"
#include "engine/platform/data_lock.h"
#include "engine/platform/early_setup.h"
#include "engine/render/texture.h"

#include <algorithm>
#include <cstdio>
#include <filesystem>

namespace OV51 {

namespace {
constexpr char kEngineVersion[] = "5, 1, 37, 0";
}

void qkOVInit() {
    qkSetThreadId();
    // The observer is in place before the settings are read, so a key that arrives with them leads
    // to a new check.
    WatchCheatMode();
    qkPlatformEarlySetup();
    str version = kEngineVersion;
    qkWriteDbg(str::getFormatted("Orvandel build version %s", version.replace(", ", ".", str::kAll)));

    TiXmlDocument settings;
    // Without the settings file the rest is skipped, the texture flags included.
    if (!LoadXml(&settings, "::assets/settings.xml")) return;
    CheckForCheatMode();
    if (const TiXmlElement* root = settings.RootElement())
        for (const TiXmlElement* value = root->FirstChildElement(); value;
             value = value->NextSiblingElement())
            TPlatform::SetConfig(value->Value(), value->GetText() ? value->GetText() : "");
    TTexture::ReadTextureFlagsFile();
}

str ReadArguments(int argumentCount, char** arguments) {
    str commandLine;
    TPlatform::SetConfig(TPlatform::kScriptJITDisable, "1");
    for (int i = 0; i < argumentCount; ++i) {
        const std::string argument = arguments[i];
        if (i > 0) commandLine += " ";
        commandLine += argument;

        const std::string cheat = "--cheat";
        const size_t      at = argument.find(cheat);
        if (at == std::string::npos) continue;
        // For "--cheat=AB12" this is 7 + 1 = 8, which leaves "AB12". A bare "--cheat" would give 8
        // with a length of 7; the minimum keeps substr within range and the code is empty.
        const size_t code = std::min(at + cheat.size() + 1, argument.size()); // behind the equals sign
        TPlatform::SetConfig("cheatcode", argument.substr(code));
    }
    return commandLine;
}

// How a desktop hands over an address of the program's own scheme
static bool IsOwnAddress(const std::string& argument) {
    return argument.starts_with("fb") && argument.find("://") != std::string::npos;
}

std::optional<int> AnswerArguments(int argumentCount, char** arguments) {
    static constexpr const char* kKnown[] = {"-assets=", "-url=", "--cheat", "--stringtest"};
    const auto                   isKnown = [](const std::string& argument) {
        return IsOwnAddress(argument) ||
               std::any_of(std::begin(kKnown), std::end(kKnown),
                                             [&](const char* known) { return argument.starts_with(known); });
    };
    bool asksForHelp = false;
    str  unknown;
    // Argument 0 is the program itself and is not judged. Only the first unknown argument is
    // named, and a request for help outweighs it: the usage then goes to stdout with code 0
    // instead of stderr with code 2.
    for (int i = 1; i < argumentCount; ++i) {
        const std::string argument = arguments[i];
        if (argument == "--help" || argument == "-h")
            asksForHelp = true;
        else if (!isKnown(argument) && unknown.empty())
            unknown = argument;
    }
    if (!asksForHelp && unknown.empty()) return std::nullopt;
    FILE* const out = asksForHelp ? stdout : stderr;
    if (!asksForHelp) std::fprintf(out, "There is no argument %s.\n", unknown.get_utf8());
    std::fprintf(out,
                 "usage: %s [-assets=FOLDER]\n"
                 "  -assets=FOLDER  plays another bundle: a folder that holds assets/\n",
                 argumentCount > 0 ? std::filesystem::path(arguments[0]).filename().c_str() : "");
    return asksForHelp ? 0 : 2;
}

int VelmoraExec(int argumentCount, char** arguments, TMakeGame makeGame) {
    const str        commandLine = ReadArguments(argumentCount, arguments);
    std::vector<str> addresses;
    for (int i = 1; i < argumentCount; ++i)
        if (IsOwnAddress(arguments[i])) addresses.push_back(arguments[i]);

    const TDataLock lock;
    if (!lock.IsHeld()) {
        // The program already runs, so each address is handed to it. When all are delivered this
        // start has done its work and ends with 0; with none to deliver, or after a failure, the
        // player is told and the code is 1.
        if (!addresses.empty() && std::all_of(addresses.begin(), addresses.end(), TAddressInbox::Send))
            return 0;
        TDataLock::TellThatItRuns();
        return 1;
    }
    TAppDelegate delegate(std::move(makeGame), commandLine);
    // The loop has not started, so the delegate queues these and sends them after its start-up
    // event.
    for (const str& address : addresses) delegate.ApplicationHandleOpenURL(address);
    TRunLoop            loop(delegate);
    // Declared last and therefore destroyed first: its callback refers to the delegate, which must
    // outlive it. The lock, declared before all of them, is held until the delegate is gone.
    const TAddressInbox inbox(
        [&delegate](const str& address) { delegate.ApplicationHandleOpenURL(address); });
    return loop.Run();
}

} // namespace OV51
