#pragma once

// The class registry. Scripts create objects by type name and code casts them safely, both through class
// ids. The id of a class is the address of its factory, a free function named after the class
// (TButtonDynamicCreate), so an id tells a class apart and can make one.
//
//   class TButton : public TWindow {
//       OV_CLASS(TButton, TWindow)
//       ...
//   OV_DYNAMIC_CREATE(TButton, TWindow)      in the .cpp; the second name is the root of the family
//   OV_NOT_CREATABLE(TAsset)                 for a class that is never made by name

namespace OV51 {

using TClassId = void* (*)();

} // namespace OV51

// The root of a family declares the registry's operations...
#define OV_ROOT_CLASS(Type)                                                                                  \
public:                                                                                                      \
    static OV51::TClassId ClassId();                                                                         \
    virtual const char*   GetTypeName() const {                                                              \
          return #Type;                                                                                      \
    }                                                                                                        \
    virtual bool IsKindOf(OV51::TClassId id) const {                                                         \
        return _IsKindOf(id);                                                                                \
    }                                                                                                        \
    virtual bool _IsKindOf(OV51::TClassId id) const {                                                        \
        return id == Type::ClassId();                                                                        \
    }

// ...and each class below it answers for itself and its bases.
#define OV_CLASS(Type, Base)                                                                                 \
public:                                                                                                      \
    static OV51::TClassId ClassId();                                                                         \
    const char*           GetTypeName() const override {                                                     \
        return #Type;                                                                              \
    }                                                                                                        \
    bool _IsKindOf(OV51::TClassId id) const override {                                                       \
        return id == Type::ClassId() || Base::_IsKindOf(id);                                                 \
    }

// The factory hands out a pointer to the family's root, which is what callers cast it back to.
#define OV_DYNAMIC_CREATE(Type, Root)                                                                        \
    void* Type##DynamicCreate() {                                                                            \
        return static_cast<Root*>(new Type);                                                                 \
    }                                                                                                        \
    OV51::TClassId Type::ClassId() {                                                                         \
        return &Type##DynamicCreate;                                                                         \
    }

#define OV_NOT_CREATABLE(Type)                                                                               \
    void* Type##DynamicCreate() {                                                                            \
        return nullptr;                                                                                      \
    }                                                                                                        \
    OV51::TClassId Type::ClassId() {                                                                         \
        return &Type##DynamicCreate;                                                                         \
    }
