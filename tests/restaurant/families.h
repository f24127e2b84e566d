/*
 * Lets one test body run against two sets of restaurant classes. The fixture's bool parameter
 * picks the family, and tests then talk to it through an abstract interface in terms of EThing,
 * which each family turns into its own products or item numbers. A shared template owns the
 * kitchen, tables, waiting line and Quilla and moves them frame by frame, while the fixture
 * supplies the config files, the aisle and the timetable through the user data singleton. Time
 * passes only when a test calls RunFloor. Seats should be added before Quilla, and a line opened
 * before a car is asked for.
 */
#pragma once

#include "game/log_ride/lr_car.h"
#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_customer_place.h"
#include "game/log_ride/lr_customer_queue.h"
#include "game/log_ride/lr_quilla.h"
#include "game/log_ride/lr_score_sys.h"
#include "game/log_ride/lr_source.h"
#include "game/pirate_ship/ps_car.h"
#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_quilla.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "game/restaurant/place_holder.h"

#include "engine/files/xml.h"
#include "tests/support/restaurant_services.h"

#include <gtest/gtest.h>

// What both families of restaurants do alike is tested with the objects of each: a test plays the log ride's and then the
// pirate ship's without knowing which.

enum EThing { kNothing, kDish, kOtherDish, kCola, kSnack, kDessert, kCoffee };

// Guests, seats and cars go through here as base types. A guest handed to Bring or Clear must come
// from the same family's Make, because the families cast it back without a check.
struct TFamily {
    virtual ~TFamily() = default;

    virtual std::unique_ptr<TGuest> Make(EThing order) = 0;
    virtual bool                    Bring(TGuest& guest, EThing thing) = 0;
    // True only if there was something dirty to take away.
    virtual bool                    Clear(TGuest& guest) = 0;
    virtual bool                    IsOrderOpen() = 0; // for kDish

    // The family keeps ownership; the pointer is good until Reopen replaces the family.
    virtual TSeat* AddSeat(int color, const OV51::TPoint& cell = {23, 15}) = 0;

    virtual TWaitingLine& OpenLine() = 0; // by the level's timetable
    virtual bool          HitLine(const OV51::TPoint& point) = 0;
    virtual void          LockLine(bool lock) = 0;
    virtual TCar*         GetCar() = 0;
    virtual bool          BringToCar(EThing thing) = 0;

    virtual void AddQuilla() = 0;                         // at the cell (23, 15)
    virtual void Give(EThing thing, int column = 23) = 0; // she goes for it
    virtual void Send(const TSeat* seat) = 0;             // after what she has been told before
    virtual void Forget() = 0;                            // all that she was told
    virtual bool Holds(EThing thing) = 0;
    virtual int  CountTasks() = 0;

    virtual void Update(float dt) = 0; // all that has been added

    // The tables again as base pointers, not owned, in the order they were added: mSeats[0] is
    // table number 1.
    std::vector<TSeat*> mSeats;
};

template <class Kitchen, class Table, class Line, class Quilla>
struct TFamilyOf : TFamily {
    TSeat* AddSeat(int color, const OV51::TPoint& cell) override {
        mTables.push_back(std::make_unique<Table>());
        Table*    table = mTables.back().get();
        // Counted after the push, so numbers start at 1, as the place1 to place10 entries written
        // by AddCommon do. An eleventh table would have no entry there.
        const int number = int(mTables.size());
        table->SetNumber(number);
        table->SetColor(color);
        table->SetControlPoint(cell);
        table->Init(6, number);
        mNeighbours.AddPlace(table);
        mSeats.push_back(table);
        // A line that is already open hears of the new seat here; seats added earlier are handed
        // over in OpenLine. So seats and line may come in either order.
        if (mLine) mLine->AddCustomerPlace(table);
        return table;
    }
    TWaitingLine& OpenLine() override {
        mLine = std::make_unique<Line>();
        for (TSeat* seat : mSeats) mLine->AddCustomerPlace(seat);
        return *mLine;
    }
    // There is no null check: OpenLine must have been called.
    TCar* GetCar() override { return mLine->GetCar(); }
    void  AddQuilla() override {
        mQuilla = std::make_unique<Quilla>();
        // She learns only of the tables that exist now. AddSeat does not tell her about later
        // ones, unlike the line.
        for (const auto& table : mTables) mQuilla->AddCustomerPlace(table.get());
    }
    void Send(const TSeat* seat) override {
        // Quilla is given the concrete table type, so the seat is looked up by address instead of
        // being cast. A seat that is not in this family is silently ignored.
        for (const auto& table : mTables)
            if (table.get() == seat) mQuilla->AddObject(table.get());
    }
    void Forget() override { mQuilla->DropChain(); }
    int  CountTasks() override { return mQuilla->CountTasks(); }
    void Update(float dt) override {
        // The line and Quilla are optional and skipped until added. Within a frame the line moves
        // first, then Quilla, then the tables, so the tables see what both did in the same frame.
        if (mLine) mLine->Update(dt);
        if (mQuilla) mQuilla->Update(dt);
        for (const auto& table : mTables) table->Update(dt);
    }

    // Members are destroyed in reverse order: Quilla and the line go before the tables they were
    // given, and the kitchen goes last.
    Kitchen                             mKitchen;
    TPlaceHolder                        mNeighbours;
    std::vector<std::unique_ptr<Table>> mTables;
    std::unique_ptr<Line>               mLine;
    std::unique_ptr<Quilla>             mQuilla;
};

struct TLogRide : TFamilyOf<TLRCookingManager, TLRCustomerPlace, TLRCustomerQueue, TLRQuilla> {
    TLogRide() {
        TUserData::GetInstance()->mWorld = 2; // its menu; the files are the pirate ship's
        TiXmlDocument recipes;
        // Only meat, cola, snack and coffee get a recipe here; potato and dessert do not.
        OV51::ParseXml(
            &recipes,
            "<r><recipe><stage product='meat'/></recipe><recipe><stage product='cola'/></recipe>"
            "<recipe><stage product='snack'/></recipe><recipe><stage product='coffee'/></recipe></r>");
        mKitchen.Init(recipes.RootElement());
    }
    static TLRDish GetDish(EThing thing) {
        // Indexed by EThing, so the order must follow the enum: kDish is 1 and gives kProductMeat,
        // kCoffee is 6 and gives kProductCoffee. A new EThing needs an entry here, in kNames and
        // in kItems.
        constexpr eProduct kProducts[] = {kProductNone,  kProductMeat,    kProductPotato, kProductCola,
                                          kProductSnack, kProductDessert, kProductCoffee};
        TLRDish            dish;
        dish.AddToOrder(kProducts[thing]);
        return dish;
    }
    std::unique_ptr<TGuest> Make(EThing order) override {
        auto guest = std::make_unique<TLRCustomer>();
        // Both orders are the same thing, so a test knows what to bring whichever of the two is
        // being asked for.
        guest->mOrder = guest->mSecondOrder = GetDish(order);
        return guest;
    }
    bool Bring(TGuest& guest, EThing thing) override {
        return static_cast<TLRCustomer&>(guest).PutCustomerOrder(GetDish(thing));
    }
    bool Clear(TGuest& guest) override { return !static_cast<TLRCustomer&>(guest).GetDirtyItem().IsEmpty(); }
    bool IsOrderOpen() override { return mKitchen.FindInOrders(kProductMeat); }
    bool HitLine(const OV51::TPoint& point) override { return mLine->HitTest(point); }
    void LockLine(bool lock) override { mLine->SetLocked(lock); }
    bool BringToCar(EThing thing) override { return mLine->GetCar()->PutCustomerOrder(GetDish(thing)); }
    void Give(EThing thing, int column) override {
        const char* const kNames[] = {"", "meat", "potato", "cola", "snack", "dessert", "coffee"};
        TiXmlDocument     source;
        // The row is fixed at 15, the aisle that the fixture builds, so a column should lie
        // between 0 and 69.
        OV51::ParseXml(
            &source,
            ("<s control_pnt='" + std::to_string(column) + " 15' product='" + kNames[thing] + "'/>").c_str());
        // Each call makes a new source, even for the same thing, and keeps it, since Quilla is
        // handed only a plain pointer.
        mSources.push_back(std::make_unique<TLRSource>());
        mSources.back()->Init(source.RootElement(), source.RootElement());
        mQuilla->AddObject(mSources.back().get());
    }
    bool Holds(EThing thing) override {
        // Either hand will do; tests need not know which one she used.
        return mQuilla->GetHand(0).Compare(GetDish(thing)) || mQuilla->GetHand(1).Compare(GetDish(thing));
    }

    std::vector<std::unique_ptr<TLRSource>> mSources;
};

struct TPirateShip : TFamilyOf<TPSKitchenProcessor, TPSCustomerPlace, TPSCustomerQueue, TPSQuilla> {
    // Indexed by EThing like the log ride's tables, with 0 standing for kNothing.
    static constexpr int kItems[] = {
        0, 1100, 10100, sPSItemInfo::kCola, sPSItemInfo::kSnack, sPSItemInfo::kDessert, sPSItemInfo::kCoffee};

    std::unique_ptr<TGuest> Make(EThing order) override {
        auto guest = std::make_unique<TPSCustomer>();
        guest->mOrderId = kItems[order];
        return guest;
    }
    bool Bring(TGuest& guest, EThing thing) override {
        return static_cast<TPSCustomer&>(guest).SetItem({.id = kItems[thing]});
    }
    bool Clear(TGuest& guest) override {
        auto& customer = static_cast<TPSCustomer&>(guest);
        // The dirty check comes first and cuts the expression short, so a guest without dirty
        // dishes is never handed the empty item.
        return customer.GetItem().isDirty() && customer.SetItem({});
    }
    bool IsOrderOpen() override { return mKitchen.IsInList(sPSItemInfo::kLeftProduct); }
    bool HitLine(const OV51::TPoint& point) override { return mLine->HitTest(point, {}); }
    void LockLine(bool lock) override { mLine->mLocked = lock; }
    bool BringToCar(EThing thing) override { return mLine->GetCar()->SetItem({.id = kItems[thing]}); }
    void Give(EThing thing, int column) override {
        TiXmlElement supply("supply");
        supply.SetAttribute("item", kItems[thing]);
        supply.SetAttribute("control_pnt", (std::to_string(column) + " 15").c_str());
        mSupplies.push_back(std::make_unique<TPSSupplySt>(&supply));
        mQuilla->AddObject(mSupplies.back().get());
    }
    bool Holds(EThing thing) override { return mQuilla->HasItem(kItems[thing]); }

    std::vector<std::unique_ptr<TPSSupplySt>> mSupplies;
};

class BothFamilies : public testing::TestWithParam<bool> {
protected:
    // Files given here take precedence over the common ones. They reach the services in the
    // initialiser list, before the body builds a family or initialises the score.
    explicit BothFamilies(const std::map<std::string, std::string>& files = {})
        : mServices(AddCommon(files)) {
        std::string cells = "<path>"; // the kitchen aisle
        for (int x = 0; x < 70; ++x) cells += "<c x='" + std::to_string(x) + "' y='15'/>";
        OV51::ParseXml(&mPath, (cells + "</path>").c_str());
        // The user data gets a plain pointer into mPath, which is why the document is a member and
        // not a local.
        TUserData::GetInstance()->mPathElem = mPath.RootElement();
        Reopen();
        mScore.Init();
        // Starts well above zero, so that penalties show as plain differences: one of 50 leaves
        // 950.
        Level().levelscore = 1000;
    }
    void Reopen() { // an empty restaurant
        // The old family must be gone before the next is built. Assignment alone would construct
        // the new one first, and two kitchens would exist for a moment.
        mFamily.reset();
        if (GetParam())
            mFamily = std::make_unique<TLogRide>();
        else
            mFamily = std::make_unique<TPirateShip>();
    }

    static TLevelData& Level() { return TUserData::GetInstance()->mLevel; }

    // Type and colour are set before Init and the state after it, so Init runs on a guest that
    // already knows who he is.
    std::unique_ptr<TGuest> Make(int type = 0, EThing order = kDish, int color = kColorRed) {
        auto guest = mFamily->Make(order);
        guest->SetCustomerType(type);
        guest->SetColor(color);
        guest->Init();
        guest->SetState(kGuestAppears);
        return guest;
    }
    TWaitingLine& OpenLine(const std::string& timetable) {
        // The level element points into this document, so an earlier timetable is gone from here
        // on. The new root and the time left are set before the family opens its line.
        mTimetable.Clear();
        OV51::ParseXml(&mTimetable, ("<level>" + timetable + "</level>").c_str());
        TUserData::GetInstance()->mLevelElem = mTimetable.RootElement();
        TUserData::GetInstance()->mTimeLeft = 1000;
        return mFamily->OpenLine();
    }
    void RunFloor(double seconds) {
        // A 64th of a second is exact in binary, so the sum does not drift. The count of frames is
        // rounded up: 0.5 seconds make 32 frames, 2.3 seconds make 148, which is 2.3125 seconds.
        constexpr float kFrame = 1 / 64.0f;
        for (double t = 0; t < seconds; t += kFrame) mFamily->Update(kFrame);
    }

private:
    static std::map<std::string, std::string> AddCommon(std::map<std::string, std::string> files);

protected:
    // Declared before the family and the services and so destroyed after them, as the user data
    // holds pointers into both documents.
    TiXmlDocument            mPath, mTimetable;
    TRestaurantServices      mServices;
    TLRScoreSys              mScore;
    std::unique_ptr<TFamily> mFamily;
};

inline std::map<std::string, std::string> BothFamilies::AddCommon(std::map<std::string, std::string> files) {
    constexpr char kCustomers[] = R"(<customers
    fast_service_inc_mood_points="1" heart_inc_mood_points="1" coffee_inc_mood_points1="2" coffee_inc_mood_points2="4"
    mood_to_order_dessert="5" mood_for_bonus="5" sound_angry_delay="5"
    noise_reaction="1" happy_noise_reaction="2" double_order="3"
    off_from_chair_x="4" photo_left_off_x="-10" photo_right_off_x="50" photo_off_y="20" photo_layer="400">
  <time_stand_wait val="55"/> <time_sit_wait val="110"/> <time_sit_read val="3"/> <time_sit_wait_dessert val="8"/>
  <time_eat_dish val="6"/> <time_eat_donut val="4"/> <time_eat_dessert val="4"/> <time_eat_drink val="2"/>
  <time_gong val="10"/>
  <customer01/>
  <customer02 noise_reaction="0" deliver_inc_mood_time="5" pay_inc_mood_time="5"/>
  <customer04> <time_noise_delay val="4"/> <time_noise_active val="2"/> </customer04>
  <customer08> <time_photo_delay val="1"/> <time_photo_active val="5"/> </customer08>
  <customer09> <time_noise_delay val="4"/> <time_noise_active val="2"/> </customer09>
  <customer10 sound_angry_delay="7"> <time_sit_read min="1" max="2"/> </customer10>
</customers>)";

    // Seat n is at (100 n, 600); guests may be let go within 50 pixels of it.
    std::string seats = "<customer_places chair_move_speed='100'><set6>";
    for (int n = 1; n <= 10; ++n) {
        // Seat 3 reaches from 251 to 349 and seat 4 starts at 351, so neighbouring outlines never
        // touch and a point belongs to one seat at most.
        const std::string place = std::to_string(n), left = std::to_string(100 * n - 49),
                          right = std::to_string(100 * n + 49);
        // Corners run clockwise from the top left. The empty, busy and sitting boxes share this
        // one outline, so where a seat can be hit does not depend on its state.
        const std::string outline = " x1='" + left + "' y1='550' x2='" + right + "' y2='550' x3='" + right +
                                    "' y3='650' x4='" + left + "' y4='650'/>";
        seats += "<place" + place + " chair_pos='" + std::to_string(100 * n) + " 600' customer_layer='" +
                 std::to_string(300 + n) + "'><bbox_empty" + outline + "<bbox_busy" + outline +
                 "<bbox_sitting" + outline + "</place" + place + ">";
    }
    // Inserting into a map leaves existing keys alone, so a file passed in by a test wins over the
    // common one. It replaces the whole file: a test with its own scores must list each value it
    // needs.
    files.insert({
        {"assets/config/pirate_ship/c_customers.xml", kCustomers},
        {"assets/config/pirate_ship/scores.xml",
         "<scores donut='10' cola='20' dish='100' deliver='1' clear='2' penalty='-50' vip_penalty='-80'/>"},
        {"assets/config/c_customers_boxes.xml",
         "<customers_boxes><bbox_stand x1='-10' y1='-50' x2='10' y2='-50' x3='10' y3='0' x4='-10' y4='0'/>"
         "</customers_boxes>"},
        {"assets/config/curves/fx_bonus.xml",
         "<curves><curve name='scale'><point t='0' v='1'/><point t='8' v='1'/></curve></curves>"},
        {"assets/config/pirate_ship/c_customer_tables.xml", seats + "</set6></customer_places>"},
        {"assets/config/pirate_ship/c_customers_queue.xml",
         "<customers_queue num_places_in_queue='3' off_between_customers_x='40' off_between_customers_y='20' "
         "pos_x1='50' pos_y1='700' scale1='1' pos_x2='50' pos_y2='500' scale2='1' pos_x3='50' pos_y3='400' "
         "scale3='0.5' pairs_x='60'/>"},
        {"assets/config/pirate_ship/c_quilla.xml", "<quilla speed='640' speed_apprentice_modifier='1'/>"},
    });
    return files;
}

// Use it once for each suite derived from BothFamilies. The parameter true is the log ride, as in
// Reopen, and the names must agree with that; a test then reads like
// Families/Cars.PatienceEndsOnce/LogRide.
#define INSTANTIATE_FOR_BOTH_FAMILIES(suite)                                                                 \
    INSTANTIATE_TEST_SUITE_P(Families, suite, testing::Bool(),                                               \
                             [](const auto& info) { return info.param ? "LogRide" : "PirateShip"; })
