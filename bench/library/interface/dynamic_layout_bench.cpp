#include "engine/data/scene_file.h"
#include "engine/interface/canvas.h"
#include "engine/interface/label.h"
#include "engine/play/frame.h"
#include "library/interface/lists/layout_entries.h"

#include <benchmark/benchmark.h>

using namespace library;

static constexpr int Count = 1000;

// A whole frame, without drawing, in which a list of labelled entries moves by about one row.
static void ScrollList(benchmark::State& state, std::string placement) {
    SceneObject& host = World::Create("List", &World::Create("Canvas").Add<Canvas>().Host());
    host.SetActive(false);
    host.Add<Rectangle>().SetSizeDelta({400, 520});
    auto& view = host.Add<ScrollView>();
    view.m_Content = &World::Create("Content", &host).Add<Rectangle>();
    view.m_Content->SetPivot({0, 1});
    Ref entry = &World::Create("Entry").Add<Label>();
    entry->Get<Rectangle>()->SetSizeDelta({400, 60});
    auto& layout = host.Add<DynamicLayout>();
    ReadFields(
        Json(R"({"_scrollView": ".", "_placementLogic": {"$type": "DynamicLayout.)" + placement + R"("}})").Root(),
        layout);
    host.SetActive(true);
    for (int i = 0; i < Count; i++)
        layout.Add(DynamicLayout::WrappedItem<>::A(i, entry,
                                                   [](int n, Label& label, ITracker&) { label.m_Text = ToText(n); }));

    int frame = 0;
    for (auto _ : state) {
        view.SetNormalizedAlong(Axis::Vertical, static_cast<float>(frame++ % Count) / Count);
        RunFrame(1.0 / 60);
    }
    state.counters["visuals"] = static_cast<double>(view.m_Content->Host().Children().size());
    World::Clear();
}
BENCHMARK_CAPTURE(ScrollList, Simple, "Simple")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ScrollList, PackRects, "PackRects")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ScrollList, Masonry, "Masonry")->Unit(benchmark::kMicrosecond);
