/*
 * Holds what is common to the helper cooks: Init reads the table, tickets, figure, targets and
 * order buttons, and SetPosition and SetLayer keep them together. A pressed button puts its
 * product on mTickets, and a derived cook works these off in UpdateWork with FindFree, WalkTo and
 * WalkBack. The offsets read in Init take effect only at the next SetPosition.
 */
#include "game/log_ride/lr_helper_cook.h"

#include "engine/files/xml.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_product_files.h"
#include "game/progress/user_data.h"

using namespace OV51;

// mFast is read once, so an upgrade bought later shows only in a cook created afterwards.
TLRHelperCook::TLRHelperCook(unsigned level, const TStyle& style)
    : mLevel(level)
    , mFast(TUserData::GetInstance()->mLevel.upgyolvie >= 2)
    , mStyle(style)
    , mTable(mPictures.Add(TSprite::Create(0), 1)) {}

void TLRHelperCook::Init(const TiXmlElement* level, const TiXmlElement* root) {
    TLRObject::Init(level, root);
    // Kept as a bare pointer and read again for each cook sound, so the document must outlive the
    // cook.
    mRoot = root;
    mTickets.Init(root);
    mFigure.Init(root);
    mTable->SetTexture(
        TResourceManager::GetInstance()->GetTexture(XmlAttribute(root, "texture_table"), true));
    mHomeOffset = XmlVec2(root, "offset_granny");
    // Without this attribute the work offset equals the home offset, and WalkBack leads to the
    // spot where SetPosition first stood her.
    const bool walks = !XmlAttribute(root, "offset_granny_work").empty();
    mWorkOffset = walks ? XmlVec2(root, "offset_granny_work") : mHomeOffset;
    // Where her skill matters there is a time for each level of it.
    mCookingTime = XmlFloat(root, str::getFormatted("cooking_time%d", mLevel).get_utf8(),
                            XmlFloat(root, "cooking_time"));

    // NewTarget is virtual and fills the derived cook's own list, so it is called here and not in
    // the constructor. A null level gives no targets.
    for (auto* element = level ? level->FirstChildElement(mStyle.targets) : nullptr; element;
         element = element->NextSiblingElement(mStyle.targets))
        mTargets.push_back({NewTarget(element), XmlVec2(element, "offset")});
    for (auto* element = root ? root->FirstChildElement("order_button") : nullptr; element;
         element = element->NextSiblingElement("order_button"))
        AddButton(element);
}

// Orders

void TLRHelperCook::AddButton(const TiXmlElement* element) {
    TLRTrigger* trigger = NewChildObject<TLRTrigger>();
    trigger->Init(element, element);
    trigger->SetActive(true);
    mButtons.push_back({trigger, XmlVec2(element, "offset"),
                        trigger->mOrdered.Listen(new MethodDelegate1(this, &TLRHelperCook::OnOrderTrigger))});
}

void TLRHelperCook::ActivateProductTrigger(eProduct product, bool active) {
    for (const TButton& button : mButtons)
        if (button.trigger->GetProductType() == product) button.trigger->SetActive(active);
    // SetPosition is what moves a button off screen or back, so it has to run again after the
    // switch. It also stands the figure at her home offset.
    SetPosition(GetPosition());
}

bool TLRHelperCook::HasButton(eProduct product) const {
    return std::any_of(mButtons.begin(), mButtons.end(),
                       [&](const TButton& button) { return button.trigger->GetProductType() == product; });
}

void TLRHelperCook::FilterProducts(TLROrder& order) const {
    // Collected apart, because order is still being read in the loop. If one of two products
    // already has a ticket, only the other can remain.
    TLROrder wanted;
    for (const eProduct product : order.GetProducts())
        if (!IsOrdered(product) && IsWanted(product)) wanted.AddToOrder(product);
    order = wanted;
}

// Her way

size_t TLRHelperCook::FindFree() const {
    // The lowest free index wins, so the order of the elements in her file decides which target
    // she prefers.
    for (size_t i = 0; i < mTargets.size(); ++i)
        if (IsFree(i)) return i;
    return kNoTarget;
}

void TLRHelperCook::WalkTo(const TLRObject& target) {
    // Only x comes from the target. With her y at 300 and a work offset of -20 she walks at 280,
    // however high the target stands.
    mFigure.WalkTo({target.GetPosition().x, GetPosition().y + mWorkOffset.y});
}

void TLRHelperCook::WalkBack() {
    mFigure.WalkTo(GetPosition() + mWorkOffset);
}

void TLRHelperCook::PlayCookSound(const char* prefix, eProduct product) const {
    TAudioManager::Play(XmlOfProduct(mRoot, prefix, product));
}

// Place

void TLRHelperCook::SetPosition(const TVec2& position) {
    static constexpr TVec2 kOffScreen(10000, 10000);
    TLRObject::SetPosition(position);
    mTickets.SetPosition(position);
    mFigure.Stand(position + mHomeOffset);
    for (const TTarget& target : mTargets) target.object->SetPosition(position + target.offset);
    for (const TButton& button : mButtons)
        button.trigger->SetPosition(position + (button.trigger->Active() ? button.offset : kOffScreen));
}

void TLRHelperCook::SetLayer(int layer) {
    // Targets lie a fixed 10 above her layer, the rest follows the style. With buttonLayer 2 and
    // ticketLayer 3, a cook on layer 5 has buttons on 7, tickets on 8 and targets on 15.
    constexpr int kTargets = 10;
    TLRObject::SetLayer(layer);
    mFigure.SetLayer(layer); // behind her table
    mTickets.SetLayer(layer + mStyle.ticketLayer);
    for (const TTarget& target : mTargets) target.object->SetLayer(layer + kTargets);
    for (const TButton& button : mButtons) button.trigger->SetLayer(layer + mStyle.buttonLayer);
}
