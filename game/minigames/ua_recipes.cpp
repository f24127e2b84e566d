/*
 * Reads a world's products and recipes once, in the constructor, into a numbered list and a map
 * from dish to three product numbers. The products must be read first, because the names in a
 * recipe are looked up in that list.
 */
#include "game/minigames/ua_recipes.h"

#include "engine/files/xml.h"
#include "game/data/xml_values.h"

#include <algorithm>

using namespace OV51;

TZVUaRecipes::TZVUaRecipes() {
    const TiXmlElement* root = FindConfig("config/minigame_up_in_the_air/recipes_{world}.xml");
    const auto          children = [&](const char* name, auto action) {
        const TiXmlElement* parent = XmlChild(root, name);
        for (auto* e = parent ? parent->FirstChildElement() : nullptr; e; e = e->NextSiblingElement())
            action(e);
    };
    children("products", [this](const TiXmlElement* product) { mProducts.push_back(product->Value()); });
    children("recipes", [this](const TiXmlElement* recipe) {
        TDish dish{};
        for (size_t i = 0; i < dish.size(); ++i) {
            const str  name = XmlAttribute(recipe, ("product" + std::to_string(i + 1)).c_str());
            // The index is the number: with bun and patty listed after "empty", "patty" gives 2. A
            // name that isn't found leaves 0.
            const auto found = std::find(mProducts.begin(), mProducts.end(), name);
            if (found != mProducts.end()) dish[i] = int(found - mProducts.begin());
        }
        mRecipes[XmlAttribute(recipe, "dish")] = dish;
    });
}

TZVUaRecipes::TDish TZVUaRecipes::Get(const str& dish) const {
    const auto found = mRecipes.find(dish);
    return found == mRecipes.end() ? TDish{} : found->second;
}
