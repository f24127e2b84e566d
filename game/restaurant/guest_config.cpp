/*
 * Fills the settings of one guest type from two XML trees, one for behaviour and offsets, one for
 * hit boxes. Each lookup prefers the type's own element and falls back to the root, which thus
 * holds the defaults. The short Load finds the roots and passes them to the long one, which reads
 * the intervals through a table, scales the waiting times and then reads the single numbers.
 */
#include "game/restaurant/guest_config.h"

#include "engine/files/xml.h"
#include "game/data/xml_values.h"
#include "game/restaurant/guest_pictures.h"

using namespace OV51;

void TGuestConfig::Load(int type) {
    Load(type, FindConfig("config/{world}/c_customers.xml"), FindConfig("config/c_customers_boxes.xml"));
}

void TGuestConfig::Load(int type, const TiXmlElement* customers, const TiXmlElement* boxes) {
    const str  name = GetGuestElement(type);
    // A child element is taken whole from the guest or whole from the root; the two are not
    // merged.
    const auto getChild = [&name](const TiXmlElement* root, const char* child) {
        const TiXmlElement* guest = root ? root->FirstChildElement(name.get_utf8()) : nullptr;
        const TiXmlElement* own = guest ? guest->FirstChildElement(child) : nullptr;
        // Without a root, own is null as well and is returned, so a missing file does not lead to
        // a call through a null pointer.
        return own || !root ? own : root->FirstChildElement(child);
    };
    const TiXmlElement* guest = customers ? customers->FirstChildElement(name.get_utf8()) : nullptr;
    // The root's value is read first and serves as the default for the guest's.
    const auto getFloat = [&](const char* key) { return XmlFloat(guest, key, XmlFloat(customers, key)); };
    const auto getInt = [&](const char* key) { return XmlInt(guest, key, XmlInt(customers, key)); };
    // Each half falls back on its own: a guest who gives only cloud_off_x still takes cloud_off_y
    // from the root.
    const auto getVec2 = [&](const str& key) {
        return TVec2(getFloat((key + "_x").get_utf8()), getFloat((key + "_y").get_utf8()));
    };

    // The last two rows depend on the type: the celebrity's photo times land in the same two
    // fields as the noise times of the others, so the timers in UpdateNoise and UpdatePhoto can
    // share them.
    const struct {
        const char*    element;
        sTimeInterval* interval;
    } intervals[] = {
        {"time_stand_wait", &standWait},
        {"time_sit_wait", &sitWait},
        {"time_sit_read", &read},
        {"time_sit_wait_dessert", &wantDessert},
        {"time_eat_dessert", &eatDessert},
        {"time_eat_dish", &eatDish},
        {"time_eat_chili", &eatChili},
        {"time_eat_super_chili", &eatSuperChili},
        {"time_eat_donut", &eatSnack},
        {"time_eat_drink", &drink},
        {"time_gong", &gong},
        {type == kGuestCelebrity ? "time_photo_delay" : "time_noise_delay", &specialDelay},
        {type == kGuestCelebrity ? "time_photo_active" : "time_noise_active", &special},
    };
    for (const auto& entry : intervals) entry.interval->load(getChild(customers, entry.element));
    // The files give the patience for a whole evening of waiting; the mood falls in steps.
    for (sTimeInterval* wait : {&standWait, &sitWait}) {
        // This has to follow the loading loop. A patience of 44 seconds in the file becomes 4
        // seconds for each point of mood.
        constexpr int kSteps = 11;
        wait->minimum /= kSteps;
        wait->maximum /= kSteps;
    }

    chair = getVec2("off_from_chair");
    legs = getVec2("legs_off");
    plate = getVec2("plate_off");
    cloud = getVec2("cloud_off");
    money = getVec2("money_off");
    standHead = getVec2("stand_head_off");
    sitHead = getVec2("sit_head_off");
    standMood = getVec2("stand_mood_off");
    sitMood = getVec2("sit_mood_off");
    steam = getVec2("steam_off");
    sitSteam = getVec2("sit_steam_off");
    steamRotation = getFloat("steam_rotation");
    // Both posers share photo_off_y, so only their horizontal offsets can differ.
    photoLeft = {getFloat("photo_left_off_x"), getFloat("photo_off_y")};
    photoRight = {getFloat("photo_right_off_x"), getFloat("photo_off_y")};
    photoLayer = getInt("photo_layer");
    // Only the sign counts: 1 and 5 both mean in front, while 0, a negative number or a missing
    // one does not.
    handItemInFront = getInt("donut_layer_off") > 0;
    standBox.Load(getChild(boxes, "bbox_stand"));
    sitBox.Load(getChild(boxes, "bbox_sit"));

    // A missing number reads as 0, which TGuestLook::UpdateSteam takes for frame 0 and not for "no
    // steam".
    standAngrySteam = getInt("stand_angry_steam_frame");
    standVeryAngrySteam = getInt("stand_very_angry_steam_frame");
    sitAngrySteam = getInt("sit_angry_steam_frame");
    sitVeryAngrySteam = getInt("sit_very_angry_steam_frame");

    fastService = getFloat("deliver_inc_mood_time");
    fastPayment = getFloat("pay_inc_mood_time");
    grumbleDelay = getFloat("sound_angry_delay");
    apprenticeRead = getFloat("apprentice_read_menu");
    apprenticeEat = getFloat("apprentice_eat");

    // UpdateNoise tests these two before it changes a neighbour's state, so a zero spares him the
    // reaction itself and not just the points.
    noiseLoss = getInt("noise_reaction");
    charmGain = getInt("happy_noise_reaction");
    directorLoss = getInt("director_noise_reaction");
    moodForMore = getInt("double_order");
    coffeeGain = getInt("coffee_inc_mood_points1");
    goodCoffeeGain = getInt("coffee_inc_mood_points2");
    jukeboxGain = getInt("jukebox_inc_mood_points");
    poweredJukeboxGain = getInt("powered_jukebox_inc_mood_points");
    qualityGain = getInt("heart_inc_mood_points");
    fastServiceGain = getInt("fast_service_inc_mood_points");
    moodForPowerUp = getInt("mood_for_bonus");
    moodForDessert = getInt("mood_to_order_dessert");
}
