#include "engine/data/document.h"

#include <benchmark/benchmark.h>

namespace engine {

namespace {

struct Place {
    double x = 0, y = 0, z = 0;
    RECORD(NoBase, x, y, z)
};
struct Thing {
    std::string m_Id, m_Path;
    Place m_Position, m_GlobalPosition, m_Rotation, m_Scale;
    RECORD(NoBase, m_Id, m_Position, m_GlobalPosition, m_Rotation, m_Scale, m_Path)
};
struct State {
    std::string m_Path, m_Type, m_Json;
    int32_t m_Component = 0;
    RECORD(NoBase, m_Path, m_Component, m_Type, m_Json)
};
struct Save {
    std::vector<Thing> m_Things;
    std::vector<State> m_States;
    RECORD(NoBase, m_Things, m_States)
};

// Returns 1,000 objects with five states each: 1.1 MB, as a player may have after weeks.
Save FullSave() {
    Save save;
    for (int i = 0; i < 1000; i++) {
        std::string number = std::to_string(i);
        Place place{i * 0.017 - 8, i * 0.003, 1.25};
        save.m_Things.push_back(
            {"Prefabs/Toys/Ball%1735128000_" + number, "Floors/Floor1/Shelf", place, place, {0, 0, 270}, {1, 1, 1}});
        for (int state = 0; state < 5; state++)
            save.m_States.push_back({"Body/Hand", "BehaviourModelBaseMicroSaveData",
                                     "{\"m_Model\":\"IdleAfterSnap\",\"m_Id\":\"Prefabs/Toys/Ball%1735128000_" +
                                         number + "\",\"m_On\":true}",
                                     state});
    }
    return save;
}

void WriteSave(benchmark::State& state) {
    Save save = FullSave();
    size_t size = 0;
    for (auto _ : state) size = ToDocument(save).size();
    state.counters["bytes"] = static_cast<double>(size);
}
BENCHMARK(WriteSave)->Unit(benchmark::kMillisecond);

void ReadSave(benchmark::State& state) {
    std::string text = ToDocument(FullSave());
    for (auto _ : state) benchmark::DoNotOptimize(FromDocument<Save>(text));
}
BENCHMARK(ReadSave)->Unit(benchmark::kMillisecond);

// The baseline for both: reads and copies each character once.
void CopyCharacters(benchmark::State& state) {
    std::string text = ToDocument(FullSave());
    for (auto _ : state) {
        std::string copy;
        for (char c : text) copy += c;
        benchmark::DoNotOptimize(copy);
    }
}
BENCHMARK(CopyCharacters)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace engine
