#include "engine/app/exec.h"

#include "engine/app/app_delegate.h"
#include "engine/app/cheat_mode.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "engine/platform/data_lock.h"
#include "engine/platform/early_setup.h"
#include "engine/render/texture.h"

namespace OV51 {

namespace {
constexpr char kEngineVersion[] = "5, 1, 37, 0";
}

void qkOVInit() {
    qkSetThreadId();
    WatchCheatMode();
    qkPlatformEarlySetup();
    str version = kEngineVersion;
    qkWriteDbg(str::getFormatted("Orvandel build version %s", version.replace(", ", ".", str::kAll)));

    TiXmlDocument settings;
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
        const size_t code = std::min(at + cheat.size() + 1, argument.size()); // behind the equals sign
        TPlatform::SetConfig("cheatcode", argument.substr(code));
    }
    return commandLine;
}

int VelmoraExec(int argumentCount, char** arguments, TMakeGame makeGame) {
    const str       commandLine = ReadArguments(argumentCount, arguments);
    const TDataLock lock;
    if (!lock.IsHeld()) return 1;
    TAppDelegate delegate(std::move(makeGame), commandLine);
    for (int i = 1; i < argumentCount; ++i) {
        const std::string url =
            arguments[i]; // how a desktop hands over an address of the program's own scheme
        if (url.starts_with("fb") && url.find("://") != std::string::npos)
            delegate.ApplicationHandleOpenURL(url);
    }
    return TRunLoop(delegate).Run();
}

} // namespace OV51
