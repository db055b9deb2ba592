using System.Numerics;

namespace FleetClient;

/// <summary>Prepares the points of a path for drawing. All methods change the given list.</summary>
internal static class PathSpacing
{
    /// <summary>Sets the start of the path: replaces the first point if it is near, otherwise inserts one.</summary>
    public static void StartAt(List<Vector3> points, Vector3 pos, float minDistance)
    {
        if (Vector3.Distance(points[0], pos) > minDistance)
        {
            points.Insert(0, pos);
        }
        else
        {
            points[0] = pos;
        }
    }

    public static void TrimEnd(List<Vector3> points, float length)
    {
        while (points.Count > 1)
        {
            var (last, previous) = (points[^1], points[^2]);
            var distance = Vector3.Distance(last, previous);
            if (distance >= length)
            {
                points[^1] = distance > 0f ? Vector3.Lerp(last, previous, length / distance) : last;
                return;
            }

            length -= distance;
            points.RemoveAt(points.Count - 1);
        }
    }

    /// <summary>Removes points that are too close together, and inserts points between those too far apart.</summary>
    public static void AdjustSpacing(List<Vector3> points, float minDistance, float maxDistance)
    {
        for (var i = 1; i < points.Count; i++)
        {
            var (from, to) = (points[i - 1], points[i]);
            var distance = Vector3.Distance(from, to);
            if (distance < minDistance)
            {
                points.RemoveAt(i--);
                continue;
            }

            var segmentCount = (int)(distance / maxDistance);
            for (var segment = 1; segment < segmentCount; segment++)
            {
                points.Insert(i++, Vector3.Lerp(from, to, segment / (float)segmentCount));
            }
        }
    }
}
