/*
 * Implements the trackers that own disposables and end them together. `DisposableTracker` holds
 * the items and guards its set with a flag while it walks them; `DisposableOneUseTracker` forwards
 * to an inner one until its first disposal finishes, then reports late calls. The free `Track`
 * functions turn an action or an object into a subscription that a tracker can hold.
 */
#include "library/reactive/trackers.h"

#include "engine/basics/errors.h"
#include "engine/objects/world.h"
#include "library/core/log.h"

namespace library {

namespace {

std::string ClassName(const IDisposable& disposable) { return ReadableName(typeid(disposable)); }
std::string Place(const CallerData& caller) {
    return std::string(caller.filePath) + ":" + std::to_string(caller.lineNumber) + " in " +
           std::string(caller.memberName);
}

// Cleared before the log's listeners are destroyed: a static tracker that is destroyed later must not log.
bool g_CanLog = true;
// The flag is a plain bool with no destructor, so it can still be read after this object is gone.
struct EndOfLogging {
    ~EndOfLogging() { g_CanLog = false; }
} g_EndOfLogging;

} // namespace

DisposableTracker::DisposableTracker(CallerData caller)
    : m_Caller(caller) {}

DisposableTracker::~DisposableTracker() {
    if (m_Items.Empty() || !g_CanLog) return;
    Log::Error("DisposableTracker had not disposed things upon finalization (when it was collected by the garbage "
               "collector). This should never be the case, as you should always dispose of the tracker before losing a "
               "reference.  Called from: " +
               Place(m_Caller));
}

void DisposableTracker::Track(const Disposable& disposable) {
    // `Dispose` is iterating over `m_Items`, and adding to the set now could invalidate that loop.
    if (m_IsDisposing) {
        Log::Error("Tried to track " + ToText(TrackedDisposable{disposable}) +
                   " while disposing, auto-disposing the disposable!");
        disposable->Dispose();
        return;
    }
    m_Items.Add(disposable);
}

void DisposableTracker::Untrack(const Disposable& a) {
    // Subscriptions untrack themselves as they end, so this is also called from within the loop in
    // `Dispose`; the set must not change there.
    if (!m_IsDisposing) m_Items.Remove(a);
}

void DisposableTracker::Dispose() {
    if (m_IsDisposing) {
        Log::Exception(
            std::make_exception_ptr(Exception("Dispose() invoked while inside of Dispose(), for " + Description() +
                                              ", this will lead to endless-loop and a stack overflow!")));
        return;
    }
    m_IsDisposing = true;
    for (const Disposable& item : m_Items) DisposeItem(item);
    // Reset before the items are released: whatever their destructors track then lands in the
    // emptied set and waits for the next `Dispose`.
    m_IsDisposing = false;
    auto released = std::exchange(m_Items, {}); // their destructors may track or untrack again
}

void DisposableTracker::DisposeItem(const Disposable& item) const {
    // Nothing may escape: an exception would skip the remaining items and leave `m_IsDisposing`
    // set, so that later `Dispose` calls would be refused.
    try {
        item->Dispose();
    } catch (...) {
        auto error = std::current_exception();
        Log::Error("Disposing of a tracker which failed with an exception! See next exception in log! source=" +
                   Place(m_Caller) + "\n\n" + ToText(error));
        Log::Exception(error);
    }
}

std::vector<TrackedDisposable> DisposableTracker::trackedDisposables() const {
    std::vector<TrackedDisposable> items;
    for (const Disposable& item : m_Items) items.push_back({item});
    return items;
}

void DisposableOneUseTracker::Track(const Disposable& disposable) {
    if (!m_IsDisposed) return m_Tracker.Track(disposable);
    ReportLate("track", disposable);
    disposable->Dispose();
}

void DisposableOneUseTracker::Untrack(const Disposable& a) {
    if (!m_IsDisposed) return m_Tracker.Untrack(a);
    ReportLate("untrack", a);
}

void DisposableOneUseTracker::Dispose() {
    if (m_IsDisposed) return;
    // The flag is set afterwards so that items which untrack themselves while being disposed reach
    // the inner tracker, which ignores them, instead of being logged as late.
    m_Tracker.Dispose();
    m_IsDisposed = true;
}

// `disposable` must not be null, since it is dereferenced to log the class name of the actual
// object.
void DisposableOneUseTracker::ReportLate(std::string_view what, const Disposable& disposable) const {
    Log::Error("Trying to " + std::string(what) + " " + ClassName(*disposable) + " in " + Description() +
               " which has already been disposed, this is an error!");
}

inline namespace TrackerExts {

// The tracker holds the only handle, so the action can't be cancelled separately.
void Track(ITracker& tracker, Action<> action) { tracker.Track(Subscription(std::move(action))); }

void Track(ITracker& tracker, const Ref<Object>& obj) {
    Track(tracker, [obj] { World::Destroy(obj); });
}

} // namespace TrackerExts

} // namespace library
