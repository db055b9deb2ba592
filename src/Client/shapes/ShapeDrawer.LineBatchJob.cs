using System.Numerics;
using FleetEngine;

namespace XPlay;

public static partial class ShapeDrawer
{
    /// <summary>Lines with the same material, drawn in one batch.</summary>
    public readonly struct LineBatchJob(List<LineBatchJob.Line> list, Material material)
    {
        public readonly List<Line> list = list;
        public readonly Material material = material;

        public void AddLine(Vector3 a, Vector3 b, Color32 color, float duration) =>
            list.Add(new Line { a = a, b = b, color = color, remainingDuration = duration });

        /// <summary>Does nothing, because lines are queued when they are added.</summary>
        public void Submit()
        {
        }

        public struct Line
        {
            public Vector3 a;
            public Vector3 b;
            public Color32 color;

            /// <summary>Seconds until the line disappears.</summary>
            public float remainingDuration;
        }
    }
}
