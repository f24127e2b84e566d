/*
 * Reads a dish's stages from XML and ticks products off them: only the front stage accepts
 * products and it is erased once empty, while mProducts keeps the full list.
 */
#include "game/log_ride/lr_recipe.h"

#include "engine/files/xml.h"

void TLRRecipe::Init(const TiXmlElement* recipe) {
    for (const TiXmlNode* node = recipe->FirstChild("stage"); node && node->ValueStr() == "stage";
         node = node->NextSibling()) {
        TLROrder stage;
        if (node->ToElement()) stage.Init(node->ToElement());
        // AddProduct erases a stage only after a successful Remove, so an empty one stored here
        // would block those behind it.
        if (stage.IsEmpty()) continue;
        for (const eProduct product : stage.GetProducts()) mProducts.AddToOrder(product);
        mStages.push_back(stage);
    }
}

bool TLRRecipe::AddProduct(eProduct product) {
    if (mStages.empty() || !mStages.front().Remove(product)) return false;
    if (mStages.front().IsEmpty()) mStages.erase(mStages.begin());
    return true;
}

bool TLRRecipe::operator<(const TLRRecipe& other) const {
    return mStages.size() != other.mStages.size() ? mStages.size() < other.mStages.size()
                                                  : mStages < other.mStages;
}
