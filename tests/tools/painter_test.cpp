/*
 * Draws small pieces of SVG on 40 by 40 pixels and looks at single pixels, chosen well inside or
 * outside the shapes so that smoothed edges hardly matter. Mistakes in a drawing must throw. The
 * sheet test goes the whole way: it writes two pictures and an XML file, reads them back and finds
 * each frame by the numbers in the XML.
 */
#include "tools/painter/sheet.h"

#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

using namespace Painter;

// Cairo keeps a pixel as one 32-bit number with alpha in the highest byte and the colours already
// multiplied by alpha. The stride is in bytes, so the row is added before the cast. Nothing checks
// the range: x and y must lie in the picture.
static uint32_t Pixel(const TSurface& picture, int x, int y) { // alpha, red, green, blue
    return reinterpret_cast<const uint32_t*>(cairo_image_surface_get_data(picture.get()) +
                                             y * cairo_image_surface_get_stride(picture.get()))[x];
}

// The added <g> gives the text a single root, however many elements it has. The same root is read
// for definitions first and drawn afterwards, so that url(#...) can find clips, masks and filters
// in it.
static TSurface Draw(const std::string& content, ELook look = ELook::kColours) {
    TiXmlDocument document;
    document.Parse(("<g>" + content + "</g>").c_str());
    EXPECT_FALSE(document.Error()) << document.ErrorDesc();
    TDrawing drawing;
    drawing.AddDefinitions(*document.RootElement());
    return drawing.Draw(*document.RootElement(), 40, 40, look);
}

// The pixel at 20, 20 tells whether the shape is filled, the one at 6, 6 whether it is filled too
// far: the circle of radius 16 ends before the corner, whose pixel is about 19 from the centre. In
// the arc with radius 1, "0136" reads as the flags 0 and 1 and the number 36, and the radius must
// grow to 20.6, half the distance between its ends.
TEST(Painter, OutlinesOfEveryKindOfLineFillWhatTheyEnclose) {
    const struct {
        const char* d;
        bool        middle, corner; // of the 40 by 40 pixels
    } cases[] = {
        {"M4 4h32v32H4z", true, true},
        {"M20 4a16 16 0 1 1 0 32a16 16 0 1 1 0 -32z", true, false},
        {"M4 20a1 1 0 0136 20", true, false}, // flags without space, a radius that is too short
        {"M4 36Q20 -28 36 36T68 36z", true, false},
        {"M4 20C4 0 36 0 36 20S4 40 4 20z", true, false},
        {"m4 4l12 0l0 12l-12 0zm4 24h2v2h-2z", false, true},
    };
    for (const auto& [d, middle, corner] : cases) {
        const TSurface picture = Draw(std::string("<path fill='#f00' d='") + d + "'/>");
        EXPECT_EQ(Pixel(picture, 20, 20) == 0xffff0000, middle) << d;
        EXPECT_EQ(Pixel(picture, 6, 6) == 0xffff0000, corner) << d;
    }
}

TEST(Painter, LinesAreBrokenIntoTheirDashes) {
    // With "8,16" the line is drawn from 0 to 8 and from 24 to 32, so x = 4 and 28 are hit. A
    // single "8" counts for dash and gap alike, and dashes that add up to nothing leave the line
    // whole.
    const struct {
        const char* dashes;
        bool        at[4]; // x = 4, 12, 20, 28 of a line from 0 to 40
    } cases[] = {
        {"8 8", {true, false, true, false}}, {"8,16", {true, false, false, true}},
        {"8", {true, false, true, false}},   {"0 0", {true, true, true, true}},
        {"none", {true, true, true, true}},
    };
    for (const auto& [dashes, at] : cases) {
        const TSurface picture = Draw(std::string("<g stroke='#f00' stroke-width='4' stroke-dasharray='") +
                                      dashes + "'><path fill='none' d='M0 20H40'/></g>");
        for (int i = 0; i < 4; ++i)
            EXPECT_EQ(Pixel(picture, 4 + 8 * i, 20) != 0, at[i]) << dashes << " " << i;
    }
}

// The two blue shapes cover each other, so the group must be faded as a whole: half gives 128,
// while fading each shape would give about 191. The clip ends at x = 20 and the mask hides what is
// above y = 20, which is why row 16 of the green shape is empty and row 25 is full. The pixel at
// 20, 38 lies on the side of the blurred shape, where about half of the colour is left.
TEST(Painter, ClipsMasksBlursAndGroupsShapeWhatIsInThem) {
    const TSurface picture = Draw(R"svg(
        <clipPath id="left"><path d="M0 0H20V40H0z"/></clipPath>
        <mask id="lower"><rect width="40" height="40" fill="#fff"/><path d="M0 0H40V20H0z" fill="#000"/></mask>
        <filter id="soft"><feGaussianBlur stdDeviation="2"/></filter>
        <g clip-path="url(#left)" opacity=".5">
            <path d="M0 0H40V10H0z" fill="#00f"/><path d="M0 0H40V10H0z" fill="#00f"/>
        </g>
        <path mask="url(#lower)" d="M0 14H40V30H0z" fill="#0f0"/>
        <g fill="#f00" transform="translate(0 34)"><path filter="url(#soft)" d="M0 0H20V10H0z"/></g>)svg");
    EXPECT_EQ(Pixel(picture, 10, 5) >> 24, 128u) << "a group is one layer";
    EXPECT_EQ(Pixel(picture, 30, 5), 0u);
    EXPECT_EQ(Pixel(picture, 10, 16), 0u);
    EXPECT_EQ(Pixel(picture, 10, 25), 0xff00ff00);
    const uint32_t edge = Pixel(picture, 20, 38) >> 24;
    EXPECT_GT(edge, 60u);
    EXPECT_LT(edge, 190u);
}

// SVG fills a shape with black when no fill is given, so a misread colour could pass for a
// drawing. Each case is well-formed XML and must fail in the drawing itself: colours by name, a
// wrong number of digits, a letter that is no digit, references to nothing and an element that is
// not supported.
TEST(Painter, AMistakeIsNoBlackPicture) {
    for (const char* shape :
         {"fill='red'", "fill='#12'", "fill='#1234567'", "fill='#12345g'", "fill='url(#none)'",
          "fill='none' stroke='blue'", "mask='url(#none)'", "clip-path='url(#none)'"})
        EXPECT_THROW(Draw("<path " + std::string(shape) + " d='M0 0H40V40H0z'/>"), std::runtime_error)
            << shape;
    EXPECT_THROW(Draw("<circle r='20' fill='#f00'/>"), std::runtime_error);
}

// The point 50, 90 of the sheet element is the origin for every frame. The first shape runs from
// 40, 40 to 60, 90 and so from -10, -50 to 10, 0 around it; with one pixel of margin on each side,
// 20 by 50 becomes 22 by 52. The third frame draws the same without an anchor and must share the
// first one's place.
TEST(Painter, SheetKeepsEachFrameOnItsPointAndEqualFramesOnce) {
    OV51::TTempFolder folder;
    TiXmlDocument     document;
    document.Parse(R"(<sheet width="100" height="100" x="50" y="90">
        <frame><anchor name="donut" x="7" y="-8"/><path fill="#f00" d="M40 40H60V90H40z"/></frame>
        <frame><path fill="#00f" d="M50 80H80V90H50z"/></frame>
        <frame><path fill="#f00" d="M40 40H60V90H40z"/></frame>
        <frame/>
        <timeline name="eat" frametime="80"><keyframe frame="3"/></timeline></sheet>)");
    const TiXmlElement& source = *document.RootElement();
    TSheet(source, TDrawing(), ELook::kColours).Write("sheet", source);

    const TSurface sheet(cairo_image_surface_create_from_png("sheet.png")),
        fine(cairo_image_surface_create_from_png("sheet@2x.png"));
    TiXmlDocument written;
    ASSERT_TRUE(written.LoadFile("sheet.xml"));
    const TiXmlElement* frame =
        written.RootElement()->FirstChildElement("framelist")->FirstChildElement("frame");
    // Reads from whatever frame points to at the time, so moving frame on also moves this and at()
    // to the next frame. A missing attribute gives -1.
    const auto number = [&](const char* name) {
        int value = -1;
        frame->QueryIntAttribute(name, &value);
        return value;
    };
    // x plus regx, and y plus regy, is where the origin of the frame lies on the sheet.
    const auto at = [&](int x, int y) {
        return Pixel(sheet, number("x") + number("regx") + x, number("y") + number("regy") + y);
    };
    EXPECT_EQ(at(-10, -50), 0xffff0000);
    EXPECT_EQ(at(9, -1), 0xffff0000);
    EXPECT_EQ(number("w") * number("h"), 22 * 52) << "cut out closely";
    EXPECT_STREQ(frame->FirstChildElement("anchor")->Attribute("x"), "7");
    const int firstX = number("x"), firstY = number("y");
    frame = frame->NextSiblingElement();
    EXPECT_EQ(at(0, -10), 0xff0000ff);
    EXPECT_EQ(at(29, -1), 0xff0000ff);
    // The large picture has the same layout with all numbers doubled: the 30 by 10 shape covers 60
    // by 20 pixels, so its last one is at left + 59, top + 19.
    const int left = 2 * (number("x") + number("regx")), top = 2 * (number("y") + number("regy") - 10);
    EXPECT_EQ(Pixel(fine, left, top), 0xff0000ff) << "the same frames, twice as large";
    EXPECT_EQ(Pixel(fine, left + 59, top + 19), 0xff0000ff);
    EXPECT_EQ(Pixel(fine, left - 1, top) >> 24, 0u);
    frame = frame->NextSiblingElement();
    EXPECT_TRUE(number("x") == firstX && number("y") == firstY);
    frame = frame->NextSiblingElement();
    EXPECT_EQ(at(0, 0), 0u);
    EXPECT_STREQ(written.RootElement()->FirstChildElement("timeline")->Attribute("name"), "eat");
}

// A tint of .5 becomes the opaque grey 0x80, whatever the fill. The second shape has no tint and
// is drawn black over the first, so it hides the cloth beneath it.
TEST(Painter, TintIsWhereClothIsSeen) {
    const TSurface tint =
        Draw(R"(<path fill="#444" tint=".5" d="M0 0H40V40H0z"/><path fill="#fff" d="M20 0H40V40H20z"/>)",
             ELook::kTint);
    EXPECT_EQ(Pixel(tint, 10, 10), 0xff808080);
    EXPECT_EQ(Pixel(tint, 30, 10), 0xff000000);
}
