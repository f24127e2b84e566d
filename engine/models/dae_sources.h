#pragma once

#include "engine/core/matrix.h"
#include "engine/core/str.h"
#include "engine/files/xml.h"

#include <map>
#include <set>
#include <vector>

namespace OV51 {

// What every part of the COLLADA reader reads a document with. Elements may be null: they have no children and no
// text then.

const TiXmlElement*              Child(const TiXmlElement* parent, const char* name); // the first; null: none
std::vector<const TiXmlElement*> Children(const TiXmlElement* parent, const char* name);

str XmlText(const TiXmlElement* element);
str XmlReference(const TiXmlElement* element, const char* attribute); // the id in "#id"

// Numbers with any white space between them. What is no number reads as 0.
std::vector<float> ReadFloats(const str& text);
std::vector<int>   ReadInts(const str& text);
// As many as wanted: the rest is dropped, and what is missing is 0. Empty when that can only be a damaged count.
std::vector<int> ReadInts(const str& text, int64_t count);

// Sixteen numbers, row by row, with the translation in the last column, as bones have them. The scale is that of
// lengths. False: there are fewer.
bool ScanMatrix(const TiXmlElement* element, float scale, TMat4* matrix);

// A table over one of the document's arrays: elements of some components each. Whatever lies outside is empty.
template <class T>
class ArrayAccessor {
public:
    ArrayAccessor(const TiXmlElement* accessor, const std::vector<T>* array);

    bool   IsInArray() const; // all of it
    size_t GetCount() const { return mArray ? mCount : 0; }
    size_t GetComponents() const { return mComponents.size(); }
    T      operator()(size_t element, size_t component) const {
             return element < GetCount() && component < GetComponents()
                        ? (*mArray)[element * mStride + mOffset + mComponents[component]]
                        : T();
    }

private:
    const std::vector<T>* mArray;
    size_t                mCount, mStride, mOffset;
    std::vector<size_t>   mComponents; // places within an element
};

using TFloatSource = ArrayAccessor<float>;
using TNameSource = ArrayAccessor<str>;

// The numbers and names of a document, by their ids. Each is read once, however many use it.
class TDaeSources {
public:
    bool Parse(const TiXmlElement* source); // a "source" element; false: faulty
    bool ParseAllIn(const TiXmlElement* parent);

    const TFloatSource*
    GetFloats(const TiXmlElement* input) const; // what an "input" names; null: nothing such
    const TNameSource* GetNames(const TiXmlElement* input) const;

private:
    bool AddFloats(const TiXmlElement* array);
    bool AddNames(const TiXmlElement* array);
    bool AddSource(const TiXmlElement* source, const str& lastArray);

    std::map<str, std::vector<float>> mFloatArrays;
    std::map<str, std::vector<str>>   mNameArrays;
    std::set<str>                     mIntArrays; // allowed, but nothing that is read uses any
    std::map<str, TFloatSource>       mFloats;
    std::map<str, TNameSource>        mNames;
};

// Sixteen components of each element, as ScanMatrix reads them
std::vector<TMat4> ReadMat4s(const TFloatSource& source, float scale);

} // namespace OV51
