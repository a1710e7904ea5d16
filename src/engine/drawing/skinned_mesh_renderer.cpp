#include "engine/drawing/skinned_mesh_renderer.h"

#include "engine/drawing/mesh_renderer.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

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
    m_Holds.clear();
    if (!mesh) return;
    std::vector<Vector3> joints;
    for (const BindPose& pose : m_BindPoses) joints.push_back(pose.ToBone().Inverse().origin);
    for (Vector3 vertex : mesh->m_Vertices) m_Holds.push_back(Nearest(vertex, joints));
}

void SkinnedMeshRenderer::Bind() {
    m_BindPoses.clear();
    for (const Ref<SceneObject>& bone : m_Bones) {
        Matrix pose = bone ? bone->ToLocal() * Host().ToWorld() : Matrix{};
        m_BindPoses.push_back({pose.x, pose.y, pose.z, pose.origin});
    }
}

// Weights the two nearest bones by how much their pull exceeds the third's. A bone's weight is thus 0 where another
// replaces it, so the mesh doesn't tear there.
SkinnedMeshRenderer::Hold SkinnedMeshRenderer::Nearest(Vector3 vertex, const std::vector<Vector3>& joints) {
    if (joints.size() < 2) return {};
    std::array<float, 3> pulls{}; // strongest first
    Hold nearest;
    for (size_t bone = 0; bone < joints.size(); bone++) {
        float squared = (joints[bone].XY() - vertex.XY()).SquaredLength();
        float pull = 1 / std::max(squared * squared, 1e-12f);
        if (pull > pulls[0]) {
            pulls = {pull, pulls[0], pulls[1]};
            nearest.bones = {bone, nearest.bones[0]};
        } else if (pull > pulls[1]) {
            pulls = {pulls[0], pull, pulls[1]};
            nearest.bones[1] = bone;
        } else
            pulls[2] = std::max(pulls[2], pull);
    }
    float first = pulls[0] - pulls[2], second = pulls[1] - pulls[2];
    if (first > 0) nearest.weights = {first / (first + second), second / (first + second)};
    return nearest;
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
    moved = m_Mesh->m_Vertices;
    for (size_t i = 0; i < moved.size(); i++) {
        Hold held = i < m_Holds.size() ? m_Holds[i] : Hold{}; // the mesh may have grown since
        auto by = [&](size_t k) { return bones[std::min(held.bones[k], bones.size() - 1)].Point(moved[i]); };
        moved[i] = held.weights[1] > 0 ? by(0) * held.weights[0] + by(1) * held.weights[1] : by(0);
    }
    DrawMesh(list, *m_Mesh, moved, ShownMaterial(), m_Color, {});
}

COMPONENTS(SkinnedMeshRenderer)

} // namespace engine
