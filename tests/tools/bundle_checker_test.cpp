/*
 * Runs CheckBundle over a folder of assets, a folder of code and a set of rules, and compares the
 * faults it returns with what is expected. The first test checks the real game; the others write a
 * tiny bundle into a temporary folder with one file changed, so that what is reported can be
 * traced to that change. The rules, the bundle and the table of cases lean on each other: a name
 * altered in one of them mostly has to be altered in the others too. The unchanged bundle must
 * give no faults, or the lists expected below would hold more than their own.
 */
#include "tools/checker/bundle_checker.h"

#include "tests/support/folders.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

using namespace OV51;

// The game itself: whoever names something new makes it too, or says in tools/checker/rules.lua that it is to come.
TEST(BundleChecker, TheGameFindsEverything) {
    // ADD_FAILURE does not end the test, so one run lists every fault instead of only the first.
    for (const std::string& fault : CheckBundle(BundleFolder(), TestsFolder() + "/../game"))
        ADD_FAILURE() << fault;
}

namespace {

// The rules are Lua source handed over as text, and the cases below depend on their details. The
// pair [7] = 17 says that a minigame won with type 7 belongs to dish 17, which is the order in
// level 2 of pack1.xml. 'ui/cook' must have the timelines 'main' and 'wave', and 'ui/hand' an
// ending timeline 'down' and a frame 2. The world 'submarine' has no files in the bundle, and
// still no fault is expected for it.
constexpr char kRules[] = R"(return {
  folders = { 'audio', 'config', 'fonts', 'restaurants', 'scripts', 'ui' },
  worlds = { 'log_ride', 'submarine' }, coming = { 'scripts/later.lua' },
  functions = { GetAnimTexture = 'animation', PlaySoundW = 'sound', ['strings->GetString'] = 'text', DoModal = 'file' },
  keys = { image = 'picture', label = 'text', sound = 'audio', font = 'font' }, animated = { AnimBitmap = 'main' },
  results = {}, files = { { 'config/{world}/items.xml', 'items/item/@picture' }, { 'config/sounds.xml' } },
  timelines = { { 'ui/cook', 'main', 'wave' } }, endings = { { 'ui/hand', 'down' } }, frames = { { 'ui/hand', 2 } },
  curves = { { 'config/curve.xml', 'alpha', 'logo.scale' } }, lent = { is_coffee = 'coffee', is_chili = 'chili' },
  dishes = { { [7] = 17 } },
})";

// A sound bundle; each case breaks one thing in it.
const std::map<std::string, std::string> kBundle = {
    {"assets/audio/click.ogg", ""},
    {"assets/fonts/round.mvec", ""},
    {"assets/ui/sky.png", ""},
    {"assets/ui/cook.png", ""},
    {"assets/ui/cook.xml",
     "<animation><img name='cook.png'/><timeline name='main'/><timeline name='wave'/></animation>"},
    {"assets/ui/hand.png", ""},
    {"assets/ui/hand.xml", "<animation><img name='hand.png'/><framelist><frame/><frame/></framelist>"
                           "<timeline name='down'><keyframe frame='2'/></timeline></animation>"},
    {"assets/restaurants/log_ride/cup.png", ""},
    {"assets/config/log_ride/items.xml", "<items><item picture='restaurants/log_ride/cup'/></items>"},
    {"assets/config/log_ride/shop.xml", "<shop><coffee cost='600'/><chili cost='99999'/></shop>"},
    {"assets/config/levels/version1/pack1.xml",
     "<levels><level/><level is_coffee='0' is_chili='1'><line1><guest order_4='17'/></line1>"
     "<line7><car order_4='3'/></line7></level></levels>"},
    {"assets/config/minigame_stacker/level101.xml", "<level need_object_type_game='7'/>"},
    {"assets/config/log_ride/train.ini", "[A]\ntexture = restaurants/log_ride/cup\ntext = one/two"},
    {"assets/config/sounds.xml", "<sounds><sound name='click' file='audio/click'/></sounds>"},
    {"assets/config/curve.xml",
     "<curves><curve name='alpha'/><folder name='logo'><curve name='scale'/></folder></curves>"},
    {"assets/scripts/mainloop.lua",
     "kRound = 'fonts/round.mvec' function Sky(what) return Bitmap{ image = 'ui/' .. what } end"},
    {"assets/scripts/menu.lua", "-- 'ui/remark' is no name\n"
                                "MakeDialog{ Sky('sky'), AnimBitmap{ image = 'ui/cook' }, Text{ label = "
                                "'play', font = { kRound, 20 } },\n"
                                "Text{ label = '#1/2' }, Button{ sound = 'audio/click', command = function() "
                                "DoModal('scripts/menu.lua') end } }"},
    {"localization/en/strings.xml", "<Strings><Row><Data>play</Data><Data>Play %game%</Data></Row>"
                                    "<Row><Data>game</Data><Data>the game, 5%%</Data></Row></Strings>"},
    {"code/cook.cpp", "#include \"ui/cook.h\"\n// \"ui/remark\"\nGetAnimTexture(\"ui/cook\"); "
                      "PlaySoundW(\"click\"); strings->GetString(\"play\"); style.GetString(\"enter\");\n"
                      "\"restaurants/{world}/cup\"; \"restaurants/\" + name; \"and/or\"; '\"'; "
                      "\"scripts/later.lua\"; \"ui/c%dk\";"},
};

using TFaults = std::vector<std::string>;

// What the checker says with one file replaced, or without it
TFaults FaultsWith(const std::string& file, const char* text) {
    // Works on a copy of kBundle, so no case sees the change of another. A null text leaves the
    // file out, while an empty text writes an empty file; these are different cases. A name that
    // kBundle lacks is simply added, since erasing it does nothing. The code lies in a folder of
    // its own beside assets and localization, and so gets its own argument.
    TTempFolder folder;
    auto        bundle = kBundle;
    bundle.erase(file);
    if (text) bundle[file] = text;
    for (const auto& [name, bytes] : bundle) folder.Write(name, bytes);
    return CheckBundle(folder.Path().to_string(), folder.Path("code").to_string(), kRules);
}

// The extra picture is named by nobody, and that is no fault. The bundle is also full of things
// that look like names and must be passed over: 'ui/remark' in comments, the label '#1/2',
// "and/or", style.GetString("enter"), the quote inside '\"' and the unfinished "restaurants/" +
// name. "scripts/later.lua" is absent but listed under coming. "ui/c%dk" passes because ui/cook
// has that shape, whereas "ui/b%dk" in the last case below is a fault.
TEST(BundleChecker, ASoundBundleHasNoFaults) {
    EXPECT_EQ(FaultsWith("assets/ui/another.png", ""), TFaults());
}

// Whole lists are compared, so wording, number and order all count; lists of several faults stand
// in alphabetical order. Some cases work only against the rest of the bundle. Lending coffee is a
// fault because the shop has it at 600, while chili, lent in the unchanged bundle at 99999, is
// none. A minigame of type 8 has no dish in the rules, so it no longer matches dish 17. 'ui/sky'
// is joined together only when the script runs, so its fault names the script without a line.
TEST(BundleChecker, EveryKindOfFaultIsNamed) {
    const struct {
        const char *file, *text;
        TFaults     faults;
    } kCases[] = {
        {"assets/ui/sky.png", nullptr, {"scripts/menu.lua: there is no picture \"ui/sky\""}},
        {"assets/ui/cook.png", nullptr, {"ui/cook.xml: there is no picture \"cook.png\""}},
        {"assets/ui/cook.xml",
         "<animation><img name='cook.png'/><timeline name='main'/></animation>",
         {"ui/cook: there is no timeline \"wave\""}},
        {"assets/ui/cook.xml",
         nullptr,
         {"cook.cpp:3: there is no animation \"ui/cook\"",
          "scripts/menu.lua: the animation \"ui/cook\" has no timeline \"main\"",
          "the program needs the animation \"ui/cook\""}},
        {"assets/ui/hand.xml",
         "<animation><img name='hand.png'/><framelist><frame/></framelist>"
         "<timeline name='down'><keyframe frame='1'/><keyframe jumpto='0'/></timeline></animation>",
         {"ui/hand: there is no ending timeline \"down\"", "ui/hand: there is no frame \"2\""}},
        {"assets/audio/click.ogg",
         nullptr,
         {"config/sounds.xml: there is no audio \"audio/click\"",
          "scripts/menu.lua:3: there is no file, picture or sound \"audio/click\""}},
        {"assets/config/sounds.xml", "<sounds/>", {"cook.cpp:3: there is no sound \"click\""}},
        {"assets/config/log_ride/items.xml",
         "<items><item/></items>",
         {"config/log_ride/items.xml: there is no element \"items/item/@picture\""}},
        {"assets/config/log_ride/items.xml",
         nullptr,
         {"the program needs the file \"config/log_ride/items.xml\""}},
        {"assets/config/log_ride/items.xml",
         "<items",
         {"config/log_ride/items.xml: is no XML document",
          "config/log_ride/items.xml: there is no element \"items/item/@picture\""}},
        {"assets/config/log_ride/items.xml",
         "<items><item picture='restaurants/log_ride/mug'/></items>",
         {"config/log_ride/items.xml: item: there is no file, picture or sound "
          "\"restaurants/log_ride/mug\""}},
        {"assets/config/log_ride/train.ini",
         "[A]\ntexture = ui/train\r\n",
         {"config/log_ride/train.ini: texture: there is no file, picture or sound \"ui/train\""}},
        {"assets/config/curve.xml",
         "<curves><curve name='alpha'/></curves>",
         {"config/curve.xml: there is no curve \"logo.scale\""}},
        {"assets/config/levels/version1/pack1.xml",
         "<levels><level/><level is_coffee='1'><line1><guest order_4='17'/></line1></level></levels>",
         {"config/levels/version1/pack1.xml: level 2 lends \"is_coffee\", which config/log_ride/shop.xml "
          "sells"}},
        {"assets/config/minigame_stacker/level101.xml",
         "<level need_object_type_game='8'/>",
         {"config/levels/version1/pack1.xml: level 2 asks for dish 17, "
          "config/minigame_stacker/level101.xml wins another"}},
        {"assets/config/levels/version1/pack1.xml",
         "<levels><level/><level/></levels>",
         {"config/levels/version1/pack1.xml: level 2 asks for no dish of the day, but "
          "config/minigame_stacker/level101.xml wins one"}},
        {"assets/fonts/round.mvec",
         nullptr,
         {"scripts/mainloop.lua:1: there is no file, picture or sound \"fonts/round.mvec\"",
          "scripts/menu.lua: there is no font \"fonts/round.mvec\""}},
        {"assets/scripts/menu.lua",
         "DoModal('scripts/gone.lua')",
         {"scripts/menu.lua:1: there is no file \"scripts/gone.lua\""}},
        {"assets/scripts/menu.lua", "MakeDialog{", {"scripts/menu.lua:1: unexpected symbol near '<eof>'"}},
        {"assets/scripts/later.lua",
         "",
         {"\"scripts/later.lua\" is there now: strike it out of \"coming\" in rules.lua"}},
        {"localization/en/strings.xml",
         "<Strings><Row><Data>play</Data><Data>%who%</Data></Row></Strings>",
         {"en text \"play\": there is no text \"who\""}},
        {"localization/en/strings.xml",
         "<Strings/>",
         {"cook.cpp:3: there is no text \"play\"", "scripts/menu.lua: there is no text \"play\""}},
        {"code/cook.cpp",
         "a(\"restaurants/{world}/pan\");\n\"ui/b%dk\";",
         {"cook.cpp:1: there is no file, picture or sound \"restaurants/log_ride/pan\"",
          "cook.cpp:2: there is no file, picture or sound \"ui/b%dk\""}},
    };
    // Several cases share a file, items.xml alone having four, so the name printed may not tell
    // which one failed; the expected list does.
    for (const auto& broken : kCases)
        EXPECT_EQ(FaultsWith(broken.file, broken.text), broken.faults) << broken.file;
}

} // namespace
