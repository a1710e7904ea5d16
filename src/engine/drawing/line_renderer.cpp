/*
 * Turns a list of points into a ribbon of triangles with round caps, coloured by a gradient, and
 * adds it to a draw list. Drawing first drops repeated points and measures how far along the line
 * each one is, then walks the segments, joining gentle turns with a shared slanted edge and sharp
 * ones with a fan. The resulting points stay in the line's own units; the matrix given to the list
 * places them, and the bounds use the same matrix.
 */
#include "engine/drawing/line_renderer.h"

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

namespace engine {

FIELDS(LineRenderer, Renderer, m_Points, m_InWorld, m_StartWidth, m_EndWidth, m_Gradient)

namespace {

constexpr float SharpTurn = 0.3f; // cosine; sharper corners are round
constexpr float FanStep = Pi / 8;

// A quarter turn anticlockwise: (1, 0) becomes (0, 1).
Vector2 Leftwards(Vector2 direction) { return {-direction.y, direction.x}; }
Vector2 Turned(Vector2 v, float angle) {
    float s = std::sin(angle), c = std::cos(angle);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}

// Builds the triangles of one line. `left` is the vector from the line to its left edge, for a width of 2.
class Ribbon {
public:
    struct End {
        Vector2 at, left;
        float time; // 0 to 1 along the whole line
    };
    Ribbon(const LineRenderer& line, Color color)
        : m_Line(line)
        , m_Color(color) {}

    // Adds a segment, split at each gradient key so that colour steps stay sharp.
    void Stretch(const End& from, const End& to) {
        std::vector<float> cuts{from.time, to.time};
        auto cut = [&](float time) {
            // Keys on the ends are left out, as those cuts exist already. A colour key and an
            // alpha key at the same time make a piece without length, which covers nothing.
            if (time > from.time && time < to.time) cuts.push_back(time);
        };
        for (const ColorKey& key : m_Line.m_Gradient.ColorKeys()) cut(key.time);
        for (const AlphaKey& key : m_Line.m_Gradient.AlphaKeys()) cut(key.time);
        std::ranges::sort(cuts);
        for (size_t i = 0; i + 1 < cuts.size(); i++) {
            // Each piece has its own two rows, so at a key two rows share a place but not a
            // colour. With a key at 0.5 on a line from 0 to 1, the rows there take their colours
            // from 0.4995 and 0.5005.
            float inside = (cuts[i + 1] - cuts[i]) * 0.001f; // beside a key, not on it
            Row(from, to, cuts[i], cuts[i] + inside);
            Row(from, to, cuts[i + 1], cuts[i + 1] - inside);
            // The two rows just added: left and right at the start, then left and right at the
            // end.
            int at = static_cast<int>(points.size()) - 4;
            corners.insert(corners.end(), {at, at + 1, at + 2, at + 2, at + 1, at + 3});
        }
    }
    // Adds a circular sector, starting at the left edge of `end`.
    void Fan(const End& end, float angle) {
        // One step per 22.5 degrees, rounded: 8 for a half circle, 4 for a right angle, and at
        // least 1. The rim has one point more than there are steps and follows the middle in the
        // list. A negative angle turns clockwise.
        int middle = static_cast<int>(points.size()),
            steps = std::max(static_cast<int>(std::abs(angle) / FanStep + 0.5f), 1);
        Point(end, {}, end.time);
        for (int i = 0; i <= steps; i++) {
            Point(end, Turned(end.left, angle * static_cast<float>(i) / static_cast<float>(steps)), end.time);
            if (i > 0) corners.insert(corners.end(), {middle, middle + i, middle + i + 1});
        }
    }
    std::vector<DrawPoint> points;
    std::vector<int32_t> corners;

private:
    float HalfWidth(float time) const { return Lerp(m_Line.m_StartWidth, m_Line.m_EndWidth, time) / 2; }
    void Row(const End& from, const End& to, float time, float colorTime) {
        float t = (time - from.time) / (to.time - from.time);
        Vector2 at = Lerp(from.at, to.at, t);
        // Blends the finished edge vectors rather than width and direction separately, so that the
        // edges stay straight however often the segment is cut.
        Vector2 left = Lerp(from.left * HalfWidth(from.time), to.left * HalfWidth(to.time), t);
        Color32 color = m_Color * m_Line.m_Gradient.Evaluate(colorTime);
        points.push_back({at + left, {time, 1}, color});
        points.push_back({at - left, {time, 0}, color});
    }
    void Point(const End& end, Vector2 offset, float time) {
        // Caps and corners take the middle of the texture's height, while the rows of a segment
        // span it from 0 to 1.
        points.push_back({end.at + offset * HalfWidth(time), {time, 0.5f}, m_Color * m_Line.m_Gradient.Evaluate(time)});
    }
    const LineRenderer& m_Line;
    Color m_Color;
};

// Returns the points without repetitions, each with its distance from the start.
std::vector<Ribbon::End> Measured(const std::vector<Vector3>& points) {
    std::vector<Ribbon::End> ends;
    for (Vector3 point : points) {
        // Only x and y count, so points that differ just in z are treated as repetitions.
        float way = ends.empty() ? 0 : Distance(ends.back().at, point.XY());
        if (ends.empty() || way > 1e-5f) ends.push_back({point.XY(), {}, ends.empty() ? 0 : ends.back().time + way});
    }
    // Until here `time` holds a distance. The last end is also the divisor, and works because it
    // is divided last: distances 0, 3 and 4 become 0, 0.75 and 1. The lower limit avoids dividing
    // by 0 for a single point.
    for (auto& end : ends) end.time /= std::max(ends.back().time, 1e-5f);
    return ends;
}

// Builds the line with round caps. Sharp corners are rounded on the outside only.
void Follow(std::vector<Ribbon::End> ends, Ribbon& ribbon) {
    // Needs at least two ends, which `Draw` checks.
    Vector2 left = Leftwards((ends[1].at - ends[0].at).Normalized());
    ends[0].left = left;
    // Half a turn anticlockwise from the left edge passes behind the start.
    ribbon.Fan(ends[0], Pi);
    for (size_t i = 0; i + 1 < ends.size(); i++) {
        Ribbon::End from = ends[i], to = ends[i + 1];
        bool last = i + 2 == ends.size();
        // The last segment has no successor; using its own direction gives a turn of 1 and leaves
        // its end square for the cap.
        Vector2 next = last ? left : Leftwards((ends[i + 2].at - to.at).Normalized());
        // The cosine of the angle between the segments, as both vectors have length 1.
        float turn = Dot(left, next);
        bool smooth = turn > SharpTurn;
        // The edge along the bisector, lengthened so that the ribbon keeps its width through the
        // corner. For a turn of 0.6 its length is 1.118. `SharpTurn` keeps the divisor well above
        // 0 and the length below 1.25.
        to.left = smooth ? (left + next) / (1 + turn) : left;
        ribbon.Stretch(from, to);
        // The next segment starts on the shared edge, or square to its own direction if a fan
        // fills the gap.
        ends[i + 1].left = smooth ? to.left : next;
        if (!smooth) {
            float angle = std::atan2(left.x * next.y - left.y * next.x, turn);
            // The gap is on the outside: on the right when the line turns left. From (1, 0) to (0,
            // 1) the angle is a quarter turn, and the fan goes from (0, -1) to (1, 0), the right
            // edge of the next segment.
            to.left = angle > 0 ? -left : left;
            ribbon.Fan(to, angle);
        }
        left = next;
    }
    // Starting at the right edge makes the same half turn pass in front of the end.
    ends.back().left = -left;
    ribbon.Fan(ends.back(), Pi);
}

} // namespace

Matrix LineRenderer::Place() const { return m_InWorld ? Matrix{} : Host().ToWorld(); }
float LineRenderer::Depth() const { return WorldBounds().center.z; }

Bounds LineRenderer::WorldBounds() const {
    Matrix place = Place();
    if (m_Points.empty()) return Around(Bounds{}, Host().ToWorld());
    // Starts at the first point rather than at an empty box, so that no other place is included.
    Bounds all{place.Point(m_Points[0]), {}};
    for (Vector3 point : m_Points) all = all.Joined({place.Point(point), {}});
    // Half of the larger width, enlarged by the stronger of the two axis scales, since the matrix
    // scales the ribbon's width too.
    float width = std::max(m_StartWidth, m_EndWidth) / 2 * std::max(place.x.XY().Length(), place.y.XY().Length());
    all.extents += {width, width, 0};
    return all;
}

void LineRenderer::Draw(DrawList& list) const {
    std::vector<Ribbon::End> ends = Measured(m_Points);
    // A line whose points all coincide has no direction, so nothing is drawn.
    if (ends.size() < 2) return;
    Ribbon ribbon(*this, ShownColor());
    Follow(std::move(ends), ribbon);
    const Material* material = ShownMaterial();
    Vector2 offset = material ? material->m_Offset : Vector2();
    for (DrawPoint& point : ribbon.points) point.uv += offset;
    list.Triangles(material ? material->m_MainTex.Get() : nullptr, ribbon.points, ribbon.corners, Place());
}

COMPONENTS(LineRenderer)

} // namespace engine
