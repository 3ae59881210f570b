/*
 * Measures a curve as a table of cumulative lengths and uses it to turn a share of the whole
 * length into a point, which keeps the speed even. Begin must run before Move, because it reads
 * the start position and fills the points and lengths that Move and the waypoint reports rely on.
 */
using System.Numerics;

namespace Vorna.Engine;

/// <summary>A Catmull-Rom curve through points, followed at constant speed.</summary>
internal sealed class TweenPath(IReadOnlyList<Vector3> points, Action<int>? reached, bool local)
{
    private const int Pieces = 10;   // straight segments between two points, for measuring the length

    private readonly Vector3[] _given = [.. points];
    private Vector3[] _points = [];
    private float[] _lengths = [];   // cumulative, up to the end of each segment
    /// <summary>
    /// The next waypoint to report. It only grows, so a waypoint isn't reported again when an ease
    /// swings back.
    /// </summary>
    private int _next;

    public void Begin(Transform transform)
    {
        var start = local ? transform.LocalPosition : transform.Position;
        // A first point within 0.0001 of the start serves as waypoint 0 itself, which avoids a
        // segment of no length.
        _points = _given.Length > 0 && Vector3.DistanceSquared(_given[0], start) < 1e-8f ? _given : [start, .. _given];
        _lengths = new float[(_points.Length - 1) * Pieces];
        float length = 0;
        var last = _points[0];
        for (int i = 0; i < _lengths.Length; i++)
        {
            var at = At(i / Pieces, (i % Pieces + 1) / (float)Pieces);
            _lengths[i] = length += Vector3.Distance(last, at);
            last = at;
        }
    }

    public void Move(Transform transform, float t)
    {
        if (_lengths.Length == 0) { ReportWaypoints(0); return; }
        float way = t * _lengths[^1];
        // If there is no exact match, the complement is the index of the first larger length,
        // which is the piece that contains the distance.
        int piece = Array.BinarySearch(_lengths, way);
        piece = Math.Min(piece < 0 ? ~piece : piece, _lengths.Length - 1);
        float before = piece > 0 ? _lengths[piece - 1] : 0, length = _lengths[piece] - before;
        float part = length > 0 ? (way - before) / length : 1;
        var at = t >= 1 ? _points[^1] : At(piece / Pieces, (piece % Pieces + part) / Pieces);
        if (local) transform.LocalPosition = at;
        else transform.Position = at;
        // The small addition lets the last waypoint be reached despite rounding.
        ReportWaypoints(way + 1e-4f);
    }

    private void ReportWaypoints(float way)
    {
        if (reached == null) return;
        while (_next < _points.Length && (_next == 0 || way >= _lengths[_next * Pieces - 1])) reached(_next++);
    }

    private Vector3 At(int from, float t)
    {
        // A missing neighbour at either end of the path is replaced by mirroring the other point
        // of the segment.
        Vector3 a = _points[from], b = _points[from + 1];
        var before = from > 0 ? _points[from - 1] : a + a - b;
        var after = from + 2 < _points.Length ? _points[from + 2] : b + b - a;
        return 0.5f * (2 * a + (b - before) * t + (2 * before - 5 * a + 4 * b - after) * t * t
            + (3 * a - before - 3 * b + after) * t * t * t);
    }
}
