#pragma once

#include "engine/basics/ordered.h"
#include "library/core/pools.h"
#include "library/values/option.h"
#include "library/values/seq.h"

#include <algorithm>
#include <memory>
#include <span>

namespace library {

// A tree of entries by path: paths with a common prefix share branches.
//
//     auto root = Tree<>::create(files, &File::Folders, folderOf, None::_);
template <class Entry = void, class Segment = void, class BranchData = void>
class Tree {
public:
    class Branch;

    class NodeBase {
    public:
        uint32_t branchesCount() const { return static_cast<uint32_t>(m_Branches.size()); }
        uint32_t valuesCount() const { return static_cast<uint32_t>(m_Values.Size()); }
        // Returns the entries whose path ends at this node.
        const OrderedSet<Entry>& allValues() const { return m_Values; }
        // Counts this node's entries and those of all descendants.
        uint32_t nestedCount() const {
            uint32_t count = valuesCount();
            for (auto& [segment, branch] : m_Branches) count += branch->nestedCount();
            return count;
        }
        // Removes the entry from this node and its direct branches, but not from deeper ones.
        void removeValue(const Entry& value) {
            for (auto& [segment, branch] : m_Branches) branch->m_Values.Remove(value);
            m_Values.Remove(value);
        }

    protected:
        // Visits the branches in the order of their segments, then the entries.
        template <class Data, class Scope, class Before, class After, class ForValue>
        void VisitInside(Data& data, const Scope& scope, Before& actionBeforeBranch, After& actionAfterBranch,
                         ForValue& actionForValue) const {
            auto ordered = StackPool<const std::pair<Segment, std::unique_ptr<Branch>>*>::Get();
            for (auto& one : m_Branches) ordered->push_back(&one);
            std::ranges::stable_sort(*ordered, {}, [](auto* one) -> const Segment& { return one->first; });
            for (auto* one : *ordered)
                one->second->visit(data, one->first, actionBeforeBranch, actionAfterBranch, actionForValue, scope);
            for (const Entry& value : m_Values) actionForValue(value, data, scope);
        }

    private:
        friend class Tree;
        Branch* FindBranch(const Segment& wanted) const {
            for (auto& [segment, branch] : m_Branches)
                if (segment == wanted) return branch.get();
            return nullptr;
        }
        void Order(const std::function<bool(const Entry&, const Entry&)>& less) {
            std::vector<Entry> values;
            for (const Entry& value : m_Values) values.push_back(value);
            std::ranges::stable_sort(values, less);
            m_Values.Clear();
            for (Entry& value : values) m_Values.Add(std::move(value));
            for (auto& [segment, branch] : m_Branches) branch->Order(less);
        }
        std::vector<std::pair<Segment, std::unique_ptr<Branch>>> m_Branches;
        OrderedSet<Entry> m_Values;
    };

    class Branch : public NodeBase {
    public:
        explicit Branch(BranchData data)
            : data(std::move(data)) {}
        BranchData data;

        // Passes the result of `actionBeforeBranch` to everything in the branch, and to `actionAfterBranch`.
        template <class Data, class Scope, class Before, class After, class ForValue>
        void visit(Data& data, const Segment& pathSegment, Before& actionBeforeBranch, After& actionAfterBranch,
                   ForValue& actionForValue, const Scope& previousResult) const {
            const Scope scope = actionBeforeBranch(pathSegment, data, *this, previousResult);
            this->VisitInside(data, scope, actionBeforeBranch, actionAfterBranch, actionForValue);
            actionAfterBranch(pathSegment, data, *this, scope);
        }
    };

    class Root : public NodeBase {
    public:
        template <class Data, class BeforeRoot, class AfterRoot, class Before, class After, class ForValue>
        void visit(Data&& data, BeforeRoot&& actionBeforeRoot, AfterRoot&& actionAfterRoot, Before&& actionBeforeBranch,
                   After&& actionAfterBranch, ForValue&& actionForValue) const {
            const auto scope = actionBeforeRoot(data, *this);
            this->VisitInside(data, scope, actionBeforeBranch, actionAfterBranch, actionForValue);
            actionAfterRoot(data, scope, *this);
        }
    };

    // Builds a tree. `createBranchData` receives the entry that needs a new branch and the path to it, valid only
    // during that call. A node's entries are visited in the order of `orderValues` (a less-than comparison), or else as
    // given.
    template <class Entries, class Path, class MakeData>
    static Root create(const Entries& values, Path&& getPathSegments, MakeData&& createBranchData,
                       const Option<std::function<bool(const Entry&, const Entry&)>>& orderValues = None::_) {
        Root root;
        for (auto&& entry : values) {
            auto path = StackPool<Segment>::Get();
            for (auto&& segment : std::invoke(getPathSegments, entry)) path->push_back(segment);
            NodeBase* node = &root;
            for (size_t i = 0; i < path->size(); i++) {
                Branch* branch = node->FindBranch((*path)[i]);
                if (!branch) {
                    auto made = std::make_unique<Branch>(createBranchData(entry, std::span(path->data(), i + 1)));
                    branch = node->m_Branches.emplace_back((*path)[i], std::move(made)).second.get();
                }
                node = branch;
            }
            node->m_Values.Add(entry);
        }
        orderValues.IfSome([&](auto& less) { root.Order(less); });
        return root;
    }
};

template <>
class Tree<void, void, void> {
public:
    template <class Entries, class Path, class MakeData, class Order = None>
    static auto create(const Entries& values, Path&& getPathSegments, MakeData&& createBranchData,
                       const Order& orderValues = {}) {
        using Entry = ItemOf<Entries>;
        using Segment = ItemOf<std::invoke_result_t<Path&, const Entry&>>;
        using Data = std::decay_t<std::invoke_result_t<MakeData&, const Entry&, std::span<const Segment>>>;
        return Tree<Entry, Segment, Data>::create(values, getPathSegments, createBranchData, orderValues);
    }
};

} // namespace library
