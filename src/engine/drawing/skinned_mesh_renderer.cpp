#include "engine/drawing/skinned_mesh_renderer.h"

#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

#include <cmath>

namespace engine {

FIELDS(SkinnedMeshRenderer, Renderer, m_Bones, m_Area, m_Columns, m_Rows, m_BindPoses)

void SkinnedMeshRenderer::CreationStep() {
    if (m_BindPoses.size() != m_Bones.size()) Bind();
    if (!m_Mesh && m_Area.width > 0) {
        m_Grid.reset(Mesh::Grid(m_Area, m_Columns, m_Rows));
        m_Mesh = m_Grid.get();
    }
    SetSharedMesh(m_Mesh.Get()); // a mesh set earlier has no bone weights yet
}

void SkinnedMeshRenderer::SetSharedMesh(Mesh* mesh) {
    m_Mesh = mesh;
    m_Weights.clear();
    if (!mesh) return;
    std::vector<Vector3> joints;
    for (const BindPose& pose : m_BindPoses) joints.push_back(pose.ToBone().Inverse().origin);
    for (Vector3 vertex : mesh->m_Vertices) m_Weights.push_back(WeightsAt(vertex, joints));
}

void SkinnedMeshRenderer::Bind() {
    m_BindPoses.clear();
    for (const Ref<SceneObject>& bone : m_Bones) {
        Matrix pose = bone ? bone->ToLocal() * Host().ToWorld() : Matrix{};
        m_BindPoses.push_back({pose.x, pose.y, pose.z, pose.origin});
    }
}

namespace {

// The two neighbours of a position among some values. Beyond the values, both are the last one.
struct Neighbours {
    float below = -INFINITY, above = INFINITY;
    float share = 0; // of the one above: 0 to 1, changing most slowly near either

    Neighbours(float position, const std::vector<float>& values) {
        for (float value : values) {
            if (value <= position) below = std::max(below, value);
            if (value >= position) above = std::min(above, value);
        }
        if (std::isinf(below)) below = above;
        if (std::isinf(above)) above = below;
        if (below == above) return;
        float t = (position - below) / (above - below);
        share = t * t * (3 - 2 * t);
    }
    float ShareOf(float value) const { return value == below ? 1 - share : value == above ? share : 0; }
};

// Joints at the same height, to a hundredth of a unit, are in one row.
float RowOf(Vector3 joint) { return std::round(joint.y * 100) / 100; }

} // namespace

SkinnedMeshRenderer::Weights SkinnedMeshRenderer::WeightsAt(Vector3 vertex, const std::vector<Vector3>& joints) {
    if (joints.empty()) return {1};
    std::vector<float> rows;
    for (Vector3 joint : joints) rows.push_back(RowOf(joint));
    Neighbours vertical(vertex.y, rows);
    Weights weights;
    float sum = 0; // more than 1 if joints coincide
    for (size_t bone = 0; bone < joints.size(); bone++) {
        std::vector<float> row; // of this bone
        for (size_t other = 0; other < joints.size(); other++)
            if (rows[other] == rows[bone]) row.push_back(joints[other].x);
        weights.push_back(vertical.ShareOf(rows[bone]) * Neighbours(vertex.x, row).ShareOf(joints[bone].x));
        sum += weights.back();
    }
    for (float& weight : weights) weight /= sum;
    return weights;
}

// Returns the mesh-to-world matrix of each bound bone. A missing bone uses the renderer's own transform.
std::vector<Matrix> SkinnedMeshRenderer::BoneMatrices() const {
    std::vector<Matrix> matrices;
    for (size_t i = 0; i < std::min(m_Bones.size(), m_BindPoses.size()); i++) {
        Ref<SceneObject> bone = m_Bones[i];
        matrices.push_back(bone ? bone->ToWorld() * m_BindPoses[i].ToBone() : Host().ToWorld());
    }
    if (matrices.empty()) matrices.push_back(Host().ToWorld());
    return matrices;
}

Bounds SkinnedMeshRenderer::WorldBounds() const {
    if (!m_Mesh) return Around(Bounds{}, Host().ToWorld());
    std::vector<Matrix> bones = BoneMatrices();
    Bounds all = Around(m_Mesh->m_Bounds, bones[0]);
    for (size_t i = 1; i < bones.size(); i++) all = all.Joined(Around(m_Mesh->m_Bounds, bones[i]));
    return all;
}

void SkinnedMeshRenderer::Draw(DrawList& list) const {
    if (!m_Mesh) return;
    static std::vector<Vector3> moved; // static to reuse its memory
    std::vector<Matrix> bones = BoneMatrices();
    static const Weights FirstBone{1};
    moved.clear();
    for (Vector3 vertex : m_Mesh->m_Vertices) {
        size_t i = moved.size();
        const Weights& weights = i < m_Weights.size() ? m_Weights[i] : FirstBone; // the mesh may have grown since
        moved.emplace_back();
        for (size_t bone = 0; bone < std::min(weights.size(), bones.size()); bone++)
            if (weights[bone] > 0) moved[i] += bones[bone].Point(vertex) * weights[bone];
    }
    DrawMesh(list, *m_Mesh, moved, ShownMaterial(), m_Color, {});
}

COMPONENTS(SkinnedMeshRenderer)

} // namespace engine
