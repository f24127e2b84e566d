#pragma once

#include "engine/core/system.h"

#include <iterator>
#include <list>
#include <memory>
#include <utility>
#include <vector>

namespace OV51 {

// Lists that an interface can take without saying how they are stored, and from which a loop may drop elements
// while it walks:
//
//   for (auto it = list.GetIter(); it.HasNext();)
//       if (IsDone(it.Peek())) list.Remove(it);
//       else it.GetNext();
//
// Elements are held by value: a list of shared pointers releases them, a list of raw pointers deletes nothing.
// An iterator must not outlive its list.

template <class T>
class TIteratorData {
public:
    virtual std::unique_ptr<TIteratorData> Clone() const = 0;
    virtual std::unique_ptr<TIteratorData> GetReversed() const = 0;
    virtual ~TIteratorData() = default;
    virtual bool HasNext() const = 0;
    virtual T&   GetNext() = 0;
    virtual T&   Peek() const = 0;
};

template <class T>
class TQkList {
public:
    // A place between two elements. Copies walk on their own.
    class iterator {
    public:
        explicit iterator(std::unique_ptr<TIteratorData<T>> data)
            : mData(std::move(data)) {}
        iterator(const iterator& other)
            : mData(other.mData->Clone()) {}
        iterator& operator=(iterator other) {
            std::swap(mData, other.mData);
            return *this;
        }

        bool     HasNext() const { return mData->HasNext(); }
        T&       GetNext() { return mData->GetNext(); }
        T&       Peek() const { return mData->Peek(); }
        iterator GetReversed() const { return iterator(mData->GetReversed()); } // back over what was returned

        TIteratorData<T>& Data() { return *mData; }

    private:
        std::unique_ptr<TIteratorData<T>> mData;
    };

    virtual iterator GetIter() const = 0;
    virtual bool     IsEmpty() const = 0;
    virtual bool     Add(const T& value) = 0;
    virtual bool     Remove(iterator& it) = 0; // the element that it returns next; it then stands behind it
    virtual bool     RemoveAll() = 0;
    virtual bool     AddList(const TQkList& other) = 0;
    virtual int      Size() const = 0;
    virtual ~TQkList() = default;
};

// The ends must exist: ask IsEmpty first.
template <class T>
class TQkOrderedList : public TQkList<T> {
public:
    using typename TQkList<T>::iterator;

    virtual bool     PushFront(const T& value) = 0;
    virtual bool     PushBack(const T& value) = 0;
    virtual bool     PopFront() = 0;
    virtual bool     PopBack() = 0;
    virtual T&       GetFront() const = 0;
    virtual T&       GetBack() const = 0;
    virtual iterator GetReverseIter() const = 0;
    virtual bool     AddBefore(iterator& it, const T& value) = 0; // it still returns the same element next
};

// What both kinds of list share: a standard container and places in it.
template <class T, class Container>
class TQkStlList : public TQkOrderedList<T> {
public:
    using typename TQkList<T>::iterator;
    using Place = typename Container::iterator;

    class TQkStlIter : public TIteratorData<T> {
    public:
        TQkStlIter(Container& items, Place place)
            : mItems(&items)
            , mPlace(place) {}
        virtual Place GetStlIterFromQkIter() const = 0; // of the element returned next

        T& Peek() const override { return *GetStlIterFromQkIter(); }

    protected:
        friend TQkStlList;
        Container* mItems;
        Place      mPlace;
    };

    class TForwardIter : public TQkStlIter {
    public:
        using TQkStlIter::mItems;
        using TQkStlIter::mPlace;
        using TQkStlIter::TQkStlIter;

        Place                             GetStlIterFromQkIter() const override { return mPlace; }
        bool                              HasNext() const override { return mPlace != mItems->end(); }
        T&                                GetNext() override { return *mPlace++; }
        std::unique_ptr<TIteratorData<T>> Clone() const override {
            return std::make_unique<TForwardIter>(*this);
        }
        std::unique_ptr<TIteratorData<T>> GetReversed() const override {
            const bool fresh = mPlace == mItems->begin();
            return std::make_unique<TReverseIter>(*mItems, fresh ? mPlace : std::prev(mPlace));
        }
    };

    // Keeps the place behind the element that it returns next, like the standard reverse iterators.
    class TReverseIter : public TQkStlIter {
    public:
        using TQkStlIter::mItems;
        using TQkStlIter::mPlace;
        using TQkStlIter::TQkStlIter;

        Place GetStlIterFromQkIter() const override { return HasNext() ? std::prev(mPlace) : mPlace; }
        bool  HasNext() const override { return mPlace != mItems->begin(); }
        T&    GetNext() override { return *--mPlace; }
        std::unique_ptr<TIteratorData<T>> Clone() const override {
            return std::make_unique<TReverseIter>(*this);
        }
        std::unique_ptr<TIteratorData<T>> GetReversed() const override {
            return std::make_unique<TForwardIter>(*mItems, HasNext() ? std::prev(mPlace) : mItems->end());
        }
    };

    iterator GetIter() const override {
        return iterator(std::make_unique<TForwardIter>(mItems, mItems.begin()));
    }
    iterator GetReverseIter() const override {
        return iterator(std::make_unique<TReverseIter>(mItems, mItems.end()));
    }
    bool IsEmpty() const override { return mItems.empty(); }
    int  Size() const override { return int(mItems.size()); }
    T&   GetFront() const override { return mItems.front(); }
    T&   GetBack() const override { return mItems.back(); }

    bool Add(const T& value) override {
        mItems.push_back(value);
        return true;
    }
    bool PushBack(const T& value) override { return this->Add(value); }
    bool PopBack() override {
        mItems.pop_back();
        return true;
    }
    bool RemoveAll() override {
        mItems.clear();
        return true;
    }
    bool AddList(const TQkList<T>& other) override {
        // Copied first, so that a list can be added to itself.
        std::vector<T> values;
        for (auto it = other.GetIter(); it.HasNext();) values.push_back(it.GetNext());
        for (const T& value : values)
            if (!this->Add(value)) return false;
        return true;
    }
    bool Remove(iterator& it) override {
        auto& at = static_cast<TQkStlIter&>(it.Data());
        at.mPlace = mItems.erase(at.GetStlIterFromQkIter());
        return true;
    }
    bool AddBefore(iterator& it, const T& value) override {
        auto&      at = static_cast<TQkStlIter&>(it.Data());
        const auto next = at.GetStlIterFromQkIter();
        const int  ahead = at.mPlace == next ? 1 : 2;
        at.mPlace = std::next(mItems.insert(next, value), ahead);
        return true;
    }

protected:
    mutable Container mItems; // a walk over a constant list hands out its elements as they are
};

template <class T>
class TQkLinkList : public TQkStlList<T, std::list<T>> {
public:
    using TQkLinkListIter = typename TQkStlList<T, std::list<T>>::TForwardIter;
    using TQkLinkListReverseIter = typename TQkStlList<T, std::list<T>>::TReverseIter;

    bool PushFront(const T& value) override {
        this->mItems.push_front(value);
        return true;
    }
    bool PopFront() override {
        this->mItems.pop_front();
        return true;
    }
};

// Insertions make its iterators useless, and it has no front operations.
template <class T>
class TQkVectorList : public TQkStlList<T, std::vector<T>> {
public:
    using TQkVectorListIter = typename TQkStlList<T, std::vector<T>>::TForwardIter;
    using TQkVectorListReverseIter = typename TQkStlList<T, std::vector<T>>::TReverseIter;

    bool PushFront(const T&) override {
        qkWriteDbg("PushFront not implemented for TQkVectorList.");
        return false;
    }
    bool PopFront() override {
        qkWriteDbg("PopFront not implemented for TQkVectorList.");
        return false;
    }
};

} // namespace OV51
