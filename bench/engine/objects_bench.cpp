#include "engine/objects/world.h"

#include <benchmark/benchmark.h>

#include <array>

namespace engine {

namespace {

// Eight classes, so that the CPU can't predict which step comes next.
template <int N>
class Worker : public Component {
public:
    float m_Speed = 1, m_Way = 0;
    std::string m_Name = "worker";
    Ref<SceneObject> m_Target;
    void FrameStep() override { m_Way += m_Speed * N; }
    void Fields(FieldList& list) override {
        list("m_Speed, m_Way, m_Name, m_Target", {m_Speed, m_Way, m_Name, m_Target});
    }
};

constexpr int Workers = 5000;

Component& AddWorker(SceneObject& object, int kind) {
    switch (kind % 8) {
    case 0: return object.Add<Worker<0>>();
    case 1: return object.Add<Worker<1>>();
    case 2: return object.Add<Worker<2>>();
    case 3: return object.Add<Worker<3>>();
    case 4: return object.Add<Worker<4>>();
    case 5: return object.Add<Worker<5>>();
    case 6: return object.Add<Worker<6>>();
    default: return object.Add<Worker<7>>();
    }
}

void StepFiveThousand(benchmark::State& state) {
    for (int i = 0; i < Workers; i++) AddWorker(World::Create("worker"), i * i);
    for (auto _ : state) World::StepFrame();
    World::Clear();
}
BENCHMARK(StepFiveThousand)->Unit(benchmark::kMicrosecond);

// The baseline: the same calls in a plain loop.
void CallFiveThousand(benchmark::State& state) {
    std::vector<Component*> workers;
    for (int i = 0; i < Workers; i++) workers.push_back(&AddWorker(World::Create("worker"), i * i));
    for (auto _ : state)
        for (Component* worker : workers) worker->FrameStep();
    World::Clear();
}
BENCHMARK(CallFiveThousand)->Unit(benchmark::kMicrosecond);

constexpr int Copies = 1000; // per frame

// An object with three children and three components on each, some of which refer to each other. Destroying the copies
// isn't timed.
void CopyTemplate(benchmark::State& state) {
    SceneObject& original = World::Create("original");
    original.SetActive(false);
    for (int i = 0; i < 4; i++) {
        SceneObject& object = i == 0 ? original : World::Create("part", &original);
        for (int kind = 0; kind < 3; kind++) AddWorker(object, i + kind);
    }
    original.Get<Worker<0>>()->m_Target = original.Child(2);
    World::Copy(original).SetActive(true);
    for (auto _ : state) {
        for (int i = 0; i < Copies; i++) benchmark::DoNotOptimize(World::Copy(original));
        state.PauseTiming();
        while (World::TargetScene().Roots().size() > 2) World::DestroyNow(World::TargetScene().Roots().back());
        World::EndFrame();
        state.ResumeTiming();
    }
    state.SetItemsProcessed(state.iterations() * Copies);
    World::Clear();
}
BENCHMARK(CopyTemplate)->Unit(benchmark::kMicrosecond);

// The baseline: allocates and fills the same amount of memory.
void CopyMemory(benchmark::State& state) {
    struct Parts {
        std::array<std::unique_ptr<std::array<char, sizeof(SceneObject)>>, 4> objects;
        std::array<std::unique_ptr<std::array<char, sizeof(Worker<0>)>>, 12> components;
    };
    std::vector<Parts> copies(Copies);
    Parts original;
    for (auto& object : original.objects) object = std::make_unique<std::array<char, sizeof(SceneObject)>>();
    for (auto& component : original.components) component = std::make_unique<std::array<char, sizeof(Worker<0>)>>();
    for (auto _ : state) {
        for (Parts& copy : copies) {
            for (size_t i = 0; i < 4; i++)
                copy.objects[i] = std::make_unique<std::array<char, sizeof(SceneObject)>>(*original.objects[i]);
            for (size_t i = 0; i < 12; i++)
                copy.components[i] = std::make_unique<std::array<char, sizeof(Worker<0>)>>(*original.components[i]);
        }
        state.PauseTiming();
        for (Parts& copy : copies) copy = {};
        state.ResumeTiming();
    }
    state.SetItemsProcessed(state.iterations() * Copies);
}
BENCHMARK(CopyMemory)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace engine
