/*
 * Turns the JSON of scenes and templates into object trees and resolves the references inside
 * them. A SceneBuilder first creates objects recursively and queues the JSON of their components,
 * then fills the fields through an ObjectReader, calls AfterRead and hands the roots to the
 * caller. Objects with faults are collected on the way and discarded in Finish, so that the rest
 * of the file still loads. Builders of files that refer to each other form a chain through
 * s_Innermost, which lets a reference reach a template that is still being read.
 */
#include "engine/data/scene_file.h"

#include "engine/basics/console.h"
#include "engine/data/after_read.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "engine/objects/copy.h"
#include "engine/objects/layers.h"

namespace engine {

namespace {

// A parsed component name: "Snapper 2" is the second component of class Snapper.
struct ComponentName {
    // Points into the text given to the constructor, which must outlive this object.
    std::string_view type;
    int number = 1;

    // "Snapper 2" splits at its last blank into the type "Snapper" and the number 2. Without a
    // blank, or if no number follows it, the whole text stays the type and the number stays 1.
    explicit ComponentName(std::string_view text)
        : type(text) {
        size_t blank = text.rfind(' ');
        if (blank == std::string_view::npos) return;
        std::string_view digits = text.substr(blank + 1);
        if (std::from_chars(digits.data(), digits.data() + digits.size(), number).ec == std::errc())
            type = text.substr(0, blank);
    }
    // Counts only components of the same class name, so "Snapper 2" is the second Snapper even if
    // other classes stand between. Returns null if there are fewer.
    Component* FindOn(const SceneObject& object) const {
        int count = 0;
        for (Component* component : object.Components())
            if (component->GetClass().name == type && ++count == number) return component;
        return nullptr;
    }
};

// Returns the object itself, or its component of the field's type.
Object* Fitting(SceneObject* object, const LinkType& type) {
    // The object itself is preferred to its components, and null is passed through.
    if (!object || type.cast(object)) return object;
    for (Component* component : object->Components())
        if (type.cast(component)) return component;
    return nullptr;
}

// Searches depth first, each object before its children, so the first match in that order wins if
// names repeat.
SceneObject* FindNamed(SceneObject& object, std::string_view name) {
    if (object.Name() == name) return &object;
    for (SceneObject* child : object.Children())
        if (SceneObject* found = FindNamed(*child, name)) return found;
    return nullptr;
}

// Made for a single Record call on one component: it keeps references to the roots and the host,
// which must outlive it.
class ObjectReader final : public AssetReader {
public:
    ObjectReader(JsonValue value, Faults* faults, const std::vector<SceneObject*>& roots, SceneObject& host)
        : AssetReader(value, faults)
        , m_Roots(roots)
        , m_Host(host) {}

protected:
    Object* FindObject(std::string_view path, const LinkType& type) override;

private:
    const std::vector<SceneObject*>& m_Roots; // where names are looked up
    SceneObject& m_Host;
};

// Creates all objects and components first, then fills the fields, so that references can point forwards.
class SceneBuilder {
public:
    // Makes this the innermost builder and remembers the previous one. The destructor restores it,
    // so builders must be destroyed in reverse order, as local variables are.
    explicit SceneBuilder(const std::filesystem::path& file)
        : m_File(file)
        , m_Outer(std::exchange(s_Innermost, this)) {}
    ~SceneBuilder() { s_Innermost = m_Outer; }

    void Build(JsonValue objects) {
        for (JsonValue object : objects) AddRoot(object);
        Finish();
    }
    void BuildOne(JsonValue object) {
        AddRoot(object);
        Finish();
    }
    // Returns the root of a template whose file is still being read, or null. Two templates can refer to each other
    // this way: all objects and components exist before the first field is filled.
    static SceneObject* FindUnfinished(std::string_view path) {
        // An unknown path gives an empty optional, which equals no builder's file, so the search
        // ends in null.
        auto file = Resources::FileOf("templates", path);
        // Walks from the file being read now outwards. A builder has no roots while it is still
        // creating its first object, because AddRoot stores the root only after BuildObject
        // returns.
        for (const SceneBuilder* builder = s_Innermost; builder; builder = builder->m_Outer)
            if (builder->m_File == file && !builder->m_Roots.empty()) return builder->m_Roots.front();
        return nullptr;
    }
    const std::vector<SceneObject*>& Roots() const { return m_Roots; }

    void Report(JsonValue place, const std::string& message) const {
        Report("line " + std::to_string(place.Line()) + ": " + message);
    }
    void Report(const std::string& message) const { Console::Write(Severity::Error, m_File.string() + ": " + message); }

private:
    // A faulty root is stored too; DiscardFaulty takes it out again.
    void AddRoot(JsonValue object) {
        if (SceneObject* built = BuildObject(object, nullptr, nullptr)) m_Roots.push_back(built);
    }
    void Finish() {
        for (auto& [value, component] : m_ToFill) Fill(value, *component);
        // The first call keeps AfterRead away from objects that couldn't be built or filled, the
        // second removes those whose AfterRead failed.
        DiscardFaulty();
        for (SceneObject* root : m_Roots)
            root->ForEach<IAfterRead>(In::Below, [this](IAfterRead& one) { CallAfterRead(one); });
        DiscardFaulty();
    }

    // Makes a new object below `parent`, or changes `existing`, a child that came with a template.
    // Returns null if it could do neither. An object with faulty content is still returned, and is
    // discarded later.
    SceneObject* BuildObject(JsonValue value, SceneObject* parent, SceneObject* existing) {
        if (!value.Is(JsonKind::Record)) {
            Report(value, "expected an object");
            return nullptr;
        }
        // Begin is skipped for an existing child, so its "from" would otherwise be ignored
        // silently.
        if (existing && value["from"]) {
            Report(value["from"], "the template has a child of this name");
            return nullptr;
        }
        SceneObject* object = existing ? existing : Begin(value, parent);
        if (!object) return nullptr;
        // An error ends the reading of this object only: nested calls catch their own, so a faulty
        // child doesn't make its parent faulty.
        try {
            ReadPlace(value, *object);
            for (JsonValue component : value["components"]) ReadComponent(component, *object);
            // Copied before the loop adds children. Two new children of the same name therefore
            // become two objects, instead of the second changing the first.
            std::vector<SceneObject*> inherited = object->Children();
            for (JsonValue child : value["children"]) {
                if (child["name"].Text().find('/') != std::string_view::npos) {
                    ChangeDescendant(child, *object);
                    continue;
                }
                auto same = std::ranges::find(inherited, child["name"].Text(), &SceneObject::Name);
                BuildObject(child, object, same == inherited.end() ? nullptr : *same);
            }
        } catch (const FormatError& error) {
            Report(error.what());
            m_Faulty.push_back(object);
        }
        return object;
    }

    // Sees what exists at this point: inherited descendants and children listed earlier. A missing
    // one is reported, but `object` isn't marked as faulty.
    void ChangeDescendant(JsonValue value, SceneObject& object) {
        std::string path(value["name"].Text());
        SceneObject* descendant = object.Find(path);
        if (!descendant) return Report(value["name"], object.Name() + " has no child \"" + path + "\"");
        BuildObject(value, descendant->Parent(), descendant);
    }

    // Makes an empty object or a copy of the "from" template, which keeps the template's name if
    // the entry has none. Returns null after reporting a fault.
    SceneObject* Begin(JsonValue value, SceneObject* parent) {
        std::string name(value["name"].Text());
        JsonValue from = value["from"];
        if (!from) {
            if (name.empty()) {
                Report(value, "expected a \"name\"");
                return nullptr;
            }
            return &World::CreateTemplate(name, parent);
        }
        Ref<SceneObject> original = Resources::LoadTemplate(from.Text());
        if (!original) {
            Report(from, "no such template: " + std::string(from.Text()));
            return nullptr;
        }
        // The entry's changes go to a copy, so the loaded template stays as it is for others.
        SceneObject& copy = CopyRun().Copy(*original);
        if (!name.empty()) copy.SetName(name);
        // This call gives the copy its parent. A root has none and is left alone here.
        if (parent) World::MakeLive({&copy}, parent, nullptr);
        return &copy;
    }

    static bool ReadBool(JsonValue value) {
        if (!value.IsBool()) throw JsonError("expected true or false", value.Line());
        return value.Bool();
    }

    // `fallback` is a copy that doubles as the buffer: the reader writes to its three floats,
    // which must lie next to each other. The first fault is thrown, so that BuildObject reports it
    // and marks the object.
    static Vector3 Numbers(JsonValue value, Vector3 fallback) {
        if (!value) return fallback;
        Faults faults;
        DocumentReader reader(value, &faults);
        reader.Numbers({&fallback.x, 3}, "xyz");
        if (!faults.empty()) throw FormatError(faults.front());
        return fallback;
    }

    void ReadPlace(JsonValue value, SceneObject& object) {
        static constexpr std::string_view known[] = {"name", "from", "tag",   "layer",      "active",
                                                     "at",   "turn", "scale", "components", "children"};
        // Checked before anything is set, so a misspelt member is an error rather than a setting
        // without effect.
        for (JsonValue member : value)
            if (std::ranges::find(known, member.Name()) == std::end(known))
                throw JsonError("an object has no \"" + std::string(member.Name()) + "\"", member.Line());
        // Absent members leave the values that a template copy brought along.
        if (JsonValue tag = value["tag"]) object.m_Tag = tag.Text();
        if (JsonValue layer = value["layer"]) {
            // A negative index means an unknown layer. It stays in m_Layer, but the throw gets the
            // object discarded.
            object.m_Layer = Layers::Find(layer.Text());
            if (object.m_Layer < 0) throw JsonError("no such layer: " + std::string(layer.Text()), layer.Line());
        }
        if (JsonValue active = value["active"]) object.SetActive(ReadBool(active));
        object.SetLocalPosition(Numbers(value["at"], object.LocalPosition()));
        JsonValue turn = value["turn"], scale = value["scale"];
        // A single number turns about z and scales x and y: "turn": 30 gives the angles (0, 0, 30)
        // and "scale": 0.5 gives (0.5, 0.5, 1). Anything else is read as a list, starting from
        // zero angles or a scale of one instead of the present values.
        float single = 0;
        if (turn) object.SetLocalAngles(turn.Number(single) ? Vector3(0, 0, single) : Numbers(turn, {}));
        if (scale)
            object.SetLocalScale(scale.Number(single) ? Vector3(single, single, 1) : Numbers(scale, Vector3::One()));
    }

    // A name without a match adds one component, whatever its number, so "Snapper" has to stand
    // before "Snapper 2" in the file.
    void ReadComponent(JsonValue value, SceneObject& object) {
        ComponentName name(value.Name());
        Component* component = name.FindOn(object);
        if (value.Is(JsonKind::Null)) {
            // Removing a component that the object doesn't have is no fault.
            if (component) World::Discard(*component);
            return;
        }
        if (!component) {
            const ComponentClass* type = FindComponentClass(name.type);
            if (!type) throw JsonError("no such component: " + std::string(name.type), value.Line());
            component = &World::AddTo(object, *type);
        }
        if (JsonValue enabled = value["$enabled"]) component->SetEnabled(ReadBool(enabled));
        // Finish reads these values later; ReadReported keeps the JSON document alive until then.
        m_ToFill.emplace_back(value, component);
    }

    // Reports each fault with the component's class, but one is enough to have the whole host
    // object discarded.
    void Fill(JsonValue value, Component& component) {
        Faults faults;
        ObjectReader(value, &faults, m_Roots, component.Host()).Record(component.GetClass().fields, &component);
        for (const std::string& fault : faults) Report(component.GetClass().name + ", " + fault);
        if (!faults.empty()) m_Faulty.push_back(&component.Host());
    }

    void CallAfterRead(IAfterRead& one) {
        // The cast throws if an IAfterRead isn't also a Component.
        auto& component = dynamic_cast<Component&>(one);
        if (!World::Guard(component, [&one] { one.AfterRead(); })) m_Faulty.push_back(&component.Host());
    }

    void DiscardFaulty() {
        // Emptied by the exchange, so the next call sees only new faults. An object is listed once
        // for each faulty component, and may be gone already with its parent; null entries are
        // skipped for this.
        for (const Ref<SceneObject>& faulty : std::exchange(m_Faulty, {})) {
            if (!faulty) continue;
            // m_Roots holds plain pointers, so the object has to leave it before it is discarded.
            std::erase(m_Roots, faulty.Get());
            World::Discard(*faulty);
        }
    }

    // The head of the chain linked by m_Outer; null while no file is being read.
    static inline const SceneBuilder* s_Innermost = nullptr;
    std::filesystem::path m_File;
    const SceneBuilder* m_Outer; // the builder of the file that refers to this one, if any
    std::vector<SceneObject*> m_Roots;
    std::vector<std::pair<JsonValue, Component*>> m_ToFill;
    std::vector<Ref<SceneObject>> m_Faulty;
};

// Splits "Shelf/Board:Snapper 2" into the way "Shelf/Board" and the component "Snapper 2". Without
// a colon the way is the whole text.
Object* ObjectReader::FindObject(std::string_view path, const LinkType& type) {
    size_t colon = std::min(path.find(':'), path.size());
    std::string_view way = path.substr(0, colon);
    // Cuts the first part off `way`: "Shelf/Board" gives "Shelf" and leaves "Board". After the
    // last part `way` is empty.
    auto step = [&way] {
        size_t end = std::min(way.find('/'), way.size());
        std::string_view first = way.substr(0, end);
        way.remove_prefix(std::min(end + 1, way.size()));
        return first;
    };
    SceneObject* at = nullptr;
    if (way.starts_with('.')) {
        at = &m_Host;
        // ".." goes up one level and "." stays, so "../Door" moves to the parent and leaves
        // "Door". Going above the root gives null and ends the loop.
        while (at && way.starts_with('.'))
            if (step() == "..") at = at->Parent();
    } else {
        std::string_view first = step();
        // Only the first part is searched for at any depth. The rest must lie below that match;
        // other objects of the same name aren't tried.
        for (SceneObject* root : m_Roots)
            if ((at = FindNamed(*root, first))) break;
    }
    SceneObject* object = at ? at->Find(way) : nullptr;
    if (!object || colon == path.size()) return Fitting(object, type);
    return ComponentName(path.substr(colon + 1)).FindOn(*object);
}

// Holds the builder and the document during `read`, and turns a FormatError into a log entry and
// an empty result. A file that can't be read is parsed as empty text.
template <class Result, class Read>
Result ReadReported(const std::filesystem::path& file, Read&& read) {
    SceneBuilder builder(file);
    try {
        Json json(ReadFile(file).value_or(""));
        return read(json.Root(), builder);
    } catch (const FormatError& error) {
        builder.Report(error.what());
        return {};
    }
}

} // namespace

// A plain AssetReader has no objects to search, so Link reports a fault for references to them.
Object* AssetReader::FindObject(std::string_view, const LinkType&) { return nullptr; }

void AssetReader::Link(RefBase& link, const LinkType& type) {
    // Cleared first, so that a fault doesn't leave the old target. Null and "" mean no reference
    // and are no faults.
    link = {};
    if (At().Is(JsonKind::Null) || (At().Is(JsonKind::Text) && At().Text().empty())) return;
    Object* object = nullptr;
    if (JsonValue path = At()["template"]) {
        SceneObject* root = Resources::LoadTemplate(path.Text()).Get();
        // An unfinished root may still lack its field values, but linking needs only its address
        // and type.
        object = Fitting(root ? root : SceneBuilder::FindUnfinished(path.Text()), type);
    } else if (Resources::IsAssetKind(*type.assetKind)) {
        object = Resources::LoadAsset(*type.assetKind, At().Text());
    } else {
        object = FindObject(At().Text(), type);
    }
    // Null both for a target that wasn't found and for one of the wrong type.
    void* typed = object ? type.cast(object) : nullptr;
    if (!typed) return Fault("a reference to a " + ReadableName(*type.type));
    link = RefBase(typed, object);
}

// Uses the top of the component's tree as the only root. Unlike Fill, it neither logs faults nor
// discards the object; the caller gets the faults.
Faults ReadFields(JsonValue record, Component& component) {
    std::vector<SceneObject*> roots{&component.Host()};
    while (roots[0]->Parent()) roots[0] = roots[0]->Parent();
    Faults faults;
    ObjectReader(record, &faults, roots, component.Host()).Record(component.GetClass().fields, &component);
    return faults;
}

Component* FindComponent(const SceneObject& object, std::string_view name) {
    return ComponentName(name).FindOn(object);
}

SceneObject* ReadTemplateFile(const std::filesystem::path& file) {
    return ReadReported<SceneObject*>(file, [](JsonValue root, SceneBuilder& builder) -> SceneObject* {
        builder.BuildOne(root);
        return builder.Roots().empty() ? nullptr : builder.Roots().front();
    });
}

std::vector<SceneObject*> ReadSceneFile(const std::filesystem::path& file) {
    return ReadReported<std::vector<SceneObject*>>(file, [](JsonValue root, SceneBuilder& builder) {
        // Thrown before any object is built, so the caller gets an empty list.
        if (!root["objects"].Is(JsonKind::List)) throw FormatError("expected {\"objects\": [ ... ]}");
        builder.Build(root["objects"]);
        return builder.Roots();
    });
}

} // namespace engine
