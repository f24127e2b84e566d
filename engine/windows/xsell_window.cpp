/*
 * Picks one game at random from an XML list when the window is initialised, shows its picture and
 * keeps its address for the browser.
 */
#include "engine/windows/xsell_window.h"

#include "engine/files/file.h"
#include "engine/files/xml.h"
#include "engine/render/texture.h"

namespace OV51 {

OV_DYNAMIC_CREATE(TXSellWindow, TWindow)

void TXSellWindow::Init(TWindowStyle& style) {
    TImage::Init(style);
    TiXmlDocument document;
    const char*   file = "xsell/xsell.xml";
    if (!TFile::Exists(file) || !LoadXml(&document, file) || !document.RootElement()) return;
    std::vector<const TiXmlElement*> games;
    for (const TiXmlElement* game = document.RootElement()->FirstChildElement("game"); game;
         game = game->NextSiblingElement("game"))
        games.push_back(game);
    // Leaving early keeps mUrl empty, and with that both mouse methods return false.
    if (games.empty()) return;
    const TiXmlElement* game = games[size_t(TPlatform::GetInstance()->RandRange(0, int(games.size()) - 1))];
    mUrl = XmlAttribute(game, "url");
    SetTexture(LoadPicture(XmlAttribute(game, "image")), mScale);
    SizeToPicture(style, mTexture, mScale);
}

bool TXSellWindow::OnMouseUp(const TPoint& point) {
    if (!mUrl.empty() && IsInside(point)) TPlatform::GetInstance()->OpenBrowser(mUrl);
    // A release outside opens nothing but still counts as handled, because OnMouseDown took the
    // press.
    return !mUrl.empty();
}

} // namespace OV51
